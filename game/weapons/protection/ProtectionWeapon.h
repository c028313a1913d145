#pragma once

#include "Tank.h"
#include "WeaponGeneral.h"

// Doesn't fly: the shot puts something on its own tank that protects it, and is over.
class ProtectionWeapon : public WeaponGeneral {
protected:
    void StartMovingAction() override;
    virtual void SetDefenseProtocolOnTank() = 0;

    // The one that the tank has already, or a new one round its middle.
    template <class T>
    T& Protection(Ref<T>& current, const Ref<T>& original) const {
        if (!current) {
            const Vector3 place = TankOwner->centerPoint->GetTransform().Position();
            current = Clone(original.Get(), &TankOwner->GetTransform(), &place);
        }
        return *current;
    }
};

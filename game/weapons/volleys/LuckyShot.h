#pragma once

#include "WeaponGeneral.h"

// Nobody knows what is in it until it is on the barrel: it draws a weapon, and lets that out in flight.
class LuckyShot : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    std::vector<WeaponType> possibleWeapons;

    std::string WeaponName() const override { return weaponName; }
    void AfterInstantiateAction() override { weaponType = currentWeaponType; }
    void TakeSpawnObjects(const std::vector<WeaponSpawnObjects>& spawnObjects) override;

protected:
    void Awake() override;

private:
    WeaponGeneral* Drawn() const;

    WeaponType currentWeaponType{};
    std::string weaponName;
};

#pragma once

#include "WeaponGeneral.h"

// A bolt that is there at once, through hills and everybody behind them.
class RailGun : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    // Where it met each tank, and the tanks; before they are hurt.
    static inline Event<const std::vector<Vector3>&, const std::vector<Ref<Tank>>&> OnRailgunCollision;

    float railGunTime = 0;  // weapon seconds that it stays after its hits

protected:
    void StartMovingAction() override;
    void PhysicActivity() override;

private:
    Routine PhysicRoutine();
    // Tells those who listen, too.
    std::vector<Ref<Tank>> FindTanks() const;
    void DrawBeam();
    void HitTanks(const std::vector<Ref<Tank>>& tanks);
};

/*
 * Fires weapons over level ground and moves them until they end. Fire clones a template and hands
 * it to Launch, which arms it, starts it and enters it in the battle's list. Run then alternates a
 * step of the world with StepWeapons, which updates that list, removes what has ended and takes in
 * newly made weapons.
 */
#pragma once

#include "WeaponDamage.h"
#include "WeaponGeneral.h"
#include "game/field/tank/BattleFixture.h"

// Level ground, a tank to fire from, and weapons that fly as in a match until they end.
class FiringRange : public BattleFixture {
protected:
    void SetUp() override {
        BattleFixture::SetUp();
        owner = AddTank(-5000);
    }

    WeaponGeneral* Fire(const std::string& name, int level, Vector3 position, float angle, float speed) {
        return Launch(Clone(Resources::Load<SceneObject>("templates/weapons/" + name), &battle->GetTransform()), level,
                      position, angle, speed);
    }
    WeaponGeneral* Launch(SceneObject* object, int level, Vector3 position, float angle, float speed) {
        WeaponGeneral* const weapon = object->Get<WeaponGeneral>();
        weapon->SetPosition(position);
        weapon->Arm(*owner, level, "driver");
        if (weapon->MovementsPhysics()) {
            weapon->MovementsPhysics()->isCheckingFromTank = false;
        }
        weapon->SetStartMoveParametrs(angle, 0, speed, 0);
        battle->weapons.push_back(weapon);
        return weapon;
    }

    // Until all have ended, or that many seconds are over. Says whether they have.
    bool Run(float seconds) {
        for (float time = 0; time < seconds && !battle->weapons.empty(); time += STEP) {
            world.Step(STEP);
            StepWeapons();
        }
        return battle->weapons.empty();
    }
    void StepWeapons(float step = STEP) {
        std::vector<Ref<WeaponGeneral>>& weapons = battle->weapons;
        // Goes backwards so that erasing an entry does not shift those still to be visited.
        for (size_t i = weapons.size(); i-- > 0;) {
            const Ref<WeaponGeneral> weapon = weapons[i];
            if (weapon) {
                weapon->UpdateWeapon(step);
            }
            // Asked again because the update itself may have destroyed the weapon, which empties
            // the reference.
            if (weapon && !weapon->IsNeedDestroy()) {
                continue;
            }
            if (weapon) {
                Destroy(&weapon->Owner());
            }
            weapons.erase(weapons.begin() + static_cast<std::ptrdiff_t>(i));
        }
        // New weapons join after the loop and first move in the next step. They are added in
        // reverse because the loop starts at the back: of a and b, a is still updated first.
        weapons.insert(weapons.end(), battle->newWeapons.rbegin(), battle->newWeapons.rend());
        battle->newWeapons.clear();
    }

    static constexpr float STEP = 0.02f;
    Tank* owner = nullptr;
};

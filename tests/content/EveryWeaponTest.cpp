/*
 * Fires every weapon template in a set of typical and extreme shots and checks that each comes to
 * an end at a finite place. The parameters give ground, start, direction, speed and level, and one
 * test run goes through all weapons with one of them. Ground and weapon list are renewed between
 * weapons, so that one shot has no effect on the next.
 */
#include <cmath>

#include "game/weapons/FiringRange.h"

namespace {

struct Shot {
    const char* what;
    // Height of a sine wave added to the ground; 0 leaves it flat.
    float hills;  // how high they are
    float x, angle, speed;
    int level;
};

class EveryWeaponTest : public FiringRange, public testing::WithParamInterface<Shot> {
protected:
    // The names come from the project's own folder, the templates from the loaded content.
    // Subfolders and templates without a WeaponGeneral are skipped. Sorting is needed because a
    // directory is listed in no certain order.
    static std::vector<std::string> Names() {
        std::vector<std::string> names;
        for (const auto& file : std::filesystem::directory_iterator(ProjectFolder() / "content/templates/weapons")) {
            const std::string name = file.path().stem().string();
            const SceneObject* const weapon =
                file.is_regular_file() ? Resources::Load<SceneObject>("templates/weapons/" + name) : nullptr;
            if (weapon && weapon->Get<WeaponGeneral>()) {
                names.push_back(name);
            }
        }
        std::sort(names.begin(), names.end());
        return names;
    }

    // Until all has ended; false when something is nowhere, or stays for ever.
    bool EndsSoundly() {
        constexpr float LONGEST_SHOT = 45;  // the match ends it after that
        for (float time = 0; time < LONGEST_SHOT; time += STEP) {
            if (Run(STEP)) {
                return true;
            }
            for (const Ref<WeaponGeneral>& weapon : battle->weapons) {
                const Vector3 place = weapon ? weapon->Position() : Vector3(0.0f);
                // One sum is enough for three numbers: an infinite or undefined coordinate makes
                // it non-finite too, even if two infinities cancel out.
                if (!std::isfinite(place.x + place.y + place.z)) {
                    return false;
                }
                if (weapon && (std::abs(place.x) > 10'000 || place.y < -2900 || place.y > 20'000)) {
                    weapon->SetIsNeedDestroy(true);  // as a match does with what leaves the field
                }
            }
        }
        return false;
    }
};

TEST_P(EveryWeaponTest, EndsWhereverItIsFired) {
    const Shot& shot = GetParam();
    const auto ground = [&](float x) { return GROUND + shot.hills * std::sin(x / 700); };
    AddTank(3000, true);
    for (const std::string& name : Names()) {
        Shape(ground);
        // The shot starts 400 above the ground at its own x. For IntoHills the sine at -3000 is
        // about 0.91, so the hill there is about 455 high and the start lies about 855 above
        // GROUND.
        Fire(name, shot.level, {shot.x, ground(shot.x) + 400, 200}, shot.angle, shot.speed);
        EXPECT_TRUE(EndsSoundly()) << name << ", level " << shot.level;
        // The list is emptied before its weapons are destroyed, so the loop walks over its own
        // copy and the next weapon finds an empty list.
        for (const Ref<WeaponGeneral>& weapon : std::exchange(battle->weapons, {})) {
            if (weapon) {
                Destroy(&weapon->Owner());
            }
        }
    }
}

INSTANTIATE_TEST_SUITE_P(
    Shots, EveryWeaponTest,
    testing::Values(Shot{"OverFlatGround", 0, -3000, 60, 5500, 1}, Shot{"AtATank", 0, 1500, 20, 4000, 3},
                    Shot{"IntoHills", 500, -3000, 50, 5500, 6}, Shot{"DownASlope", 500, 0, -30, 3000, 1},
                    Shot{"OffTheLeft", 0, -7000, 135, 7000, 3}, Shot{"OffTheRight", 0, 7000, 45, 7000, 6},
                    Shot{"StraightUp", 0, 0, 90, 6000, 6}),
    [](const auto& test) { return std::string(test.param.what); });

}  // namespace

#include <cmath>

#include "game/weapons/FiringRange.h"

namespace {

class EveryWeaponTest : public FiringRange {
protected:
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

TEST_F(EveryWeaponTest, EndsWhereverItIsFired) {
    AddTank(3000, true);
    const auto flat = [](float) { return GROUND; };
    const auto hilly = [](float x) { return GROUND + 500 * std::sin(x / 700); };
    const struct {
        const char* what;
        bool isHilly;
        float x, angle, speed;
        int level;
    } shots[] = {
        {"over flat ground", false, -3000, 60, 5500, 1}, {"at a tank", false, 1500, 20, 4000, 3},
        {"into hills", true, -3000, 50, 5500, 6},        {"down a slope", true, 0, -30, 3000, 1},
        {"off the left", false, -7000, 135, 7000, 3},    {"off the right", false, 7000, 45, 7000, 6},
        {"straight up", false, 0, 90, 6000, 6},
    };
    for (const std::string& name : Names()) {
        for (const auto& shot : shots) {
            shot.isHilly ? Shape(hilly) : Shape(flat);
            Fire(name, shot.level, {shot.x, (shot.isHilly ? hilly(shot.x) : GROUND) + 400, 200}, shot.angle,
                 shot.speed);
            EXPECT_TRUE(EndsSoundly()) << name << " " << shot.what << ", level " << shot.level;
            for (const Ref<WeaponGeneral>& weapon : std::exchange(battle->weapons, {})) {
                if (weapon) {
                    Destroy(&weapon->Owner());
                }
            }
        }
    }
}

}  // namespace

/*
 * Presents both sides before a battle and then starts it. Start scales the picture to the window
 * and fills in tanks, names and weapons from the level manager's current session, which must be
 * set by then. BeginShow sets the timer that switches to the game.
 */
#include "VersusScreen.h"

#include "ContentManager.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "LocalisationManager.h"
#include "Scheduler.h"
#include "ScreenDimensions.h"

COMPONENT(VersusScreen);

static constexpr float DELAY_BEFORE_GAME = 0.6f;

void VersusScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(fillingParts, wholeParts, leftTank, rightTank, leftName, rightName, leftWeapons, rightWeapons,
           weaponCellTemplate);
}

void VersusScreen::ShowWeapons(const WeaponBar& weapons, Transform& row) const {
    constexpr float INTERVAL = 132;
    float x = 0;
    for (const auto& info : weapons) {
        // The position moves on only for weapons that were found, so an unknown one leaves no gap:
        // of three with the second unknown, the cells stand at 0 and 132.
        if (const GUIWeapon* const weapon = ContentManager::Instance()->GetWeaponByType(info->type)) {
            Sprite* const cell = Clone(&*weaponCellTemplate, &row);
            cell->SetSprite(weapon->weaponIconName);
            cell->GetTransform().SetLocalPosition({x, 0, 0});
            x += INTERVAL;
        }
    }
}

// A rival has the other side's colour.
static void ShowTank(SkeletonRenderer& picture, TankType type, bool isRival = false) {
    const std::string path = fmt::format("skeletons/{}/{}", isRival ? "rivals" : "tanks", EnumToText(type));
    // Without an asset the picture keeps the one it has.
    if (auto* const asset = Resources::Load<SkeletonDataAsset>(path)) {
        picture.SetAsset(asset);
    }
}

static std::string TankName(TankType type) {
    const GUITank* const tank = ContentManager::Instance()->GetTankByType(type);
    return tank ? tank->tankName : "";
}

static std::string PlayerName(int number) {
    return fmt::format("{} {}", LocalisationManager::LocalizedStringOrSource("ui.popup.invite.label.first"), number);
}

static void ScaleAll(const std::vector<Ref<Transform>>& parts, float scale) {
    for (Transform* part : parts) {
        if (part) {
            part->SetLocalScale(Vector3(scale));
        }
    }
}

void VersusScreen::Start() {
    const Vector2 window(ScreenDimensions::Width(), ScreenDimensions::Height());
    const Vector2 share = window / ScreenDimensions::ANDROID_REFERENCE_SCREEN;
    // The larger ratio covers the window and the smaller one fits inside it. In a window twice as
    // wide as the reference and equally high, filling parts grow to 2 and whole parts stay at 1.
    ScaleAll(fillingParts, std::max(share.x, share.y));
    ScaleAll(wholeParts, std::min(share.x, share.y));

    const LevelManager& levels = *LevelManager::Instance();
    const bool isOneVsOne = levels.currentLevelType == LevelType::OneVsOneLevel;
    ShowTank(*leftTank, levels.currentSessionTankTypeLeftPlayer);
    // In a duel both sides are people at one device, so they are numbered instead of named after
    // their tanks.
    leftName->text = isOneVsOne ? PlayerName(1) : TankName(levels.currentSessionTankTypeLeftPlayer);
    ShowWeapons(levels.currentSessionWeaponLeftPlayer, *leftWeapons);
    // The right tank takes the rival's look only if both sides drive the same type and could be
    // mixed up.
    ShowTank(*rightTank, levels.currentSessionTankTypeRightPlayer,
             levels.currentSessionTankTypeRightPlayer == levels.currentSessionTankTypeLeftPlayer);
    rightName->text = isOneVsOne ? PlayerName(2) : TankName(levels.currentSessionTankTypeRightPlayer);
    ShowWeapons(levels.currentSessionWeaponRightPlayer, *rightWeapons);
}

void VersusScreen::BeginShow(Callback onFinished, bool immediately, float delay) {
    GUIScreen::BeginShow(std::move(onFinished), immediately, delay);
    // The time counts from the beginning of the show, not from its end, so a longer animation
    // doesn't put off the game.
    Scheduler::CallMethodWithDelay(
        this, [] { GameManager::Instance()->SetCurrentGameState(GameState::Game); }, DELAY_BEFORE_GAME);
}

/*
 * Presents the two tanks of the session and then starts the battle by switching to
 * GameState::Game. The tank types must be in LevelManager before Start reads them.
 */
#include "VersusScreen.h"

#include "ContentManager.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "Scheduler.h"
#include "ScreenDimensions.h"

COMPONENT(VersusScreen);

static constexpr float DELAY_BEFORE_GAME = 0.6f;

void VersusScreen::Describe(Fields<VersusScreen>& fields) {
    GUIScreen::Describe(fields);
    fields.Add("picture", &VersusScreen::picture);
    fields.Add("leftTank", &VersusScreen::leftTank);
    fields.Add("rightTank", &VersusScreen::rightTank);
    fields.Add("leftName", &VersusScreen::leftName);
    fields.Add("rightName", &VersusScreen::rightName);
}

static void Present(TankType type, GarageTank& picture, SpriteTextMesh& name) {
    picture.InitTank(type);
    if (const GUITank* const tank = ContentManager::Instance()->GetTankByType(type)) {
        // A type without content leaves the label's text as it is.
        name.text = tank->tankName;
    }
}

void VersusScreen::Start() {
    const Vector2 window(ScreenDimensions::Width(), ScreenDimensions::Height());
    const Vector2 share = window / ScreenDimensions::ANDROID_REFERENCE_SCREEN;
    // The larger ratio wins, so the picture covers both directions: a window 1.2 times the
    // reference width and 0.9 times its height gives a scale of 1.2.
    picture->SetLocalScale(Vector3(std::max(share.x, share.y)));

    const LevelManager& levels = *LevelManager::Instance();
    Present(levels.currentSessionTankTypeLeftPlayer, *leftTank, *leftName);
    Present(levels.currentSessionTankTypeRightPlayer, *rightTank, *rightName);
}

void VersusScreen::BeginShow(Callback onFinished, bool immediately, float delay) {
    GUIScreen::BeginShow(std::move(onFinished), immediately, delay);
    // The 0.6 seconds run from this call; neither delay nor the end of the showing moves them.
    Scheduler::CallMethodWithDelay(
        this, [] { GameManager::Instance()->SetCurrentGameState(GameState::Game); }, DELAY_BEFORE_GAME);
}

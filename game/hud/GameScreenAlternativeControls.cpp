/*
 * Fires when an aiming finger is lifted, turns an arrow towards the player's tank, flies the
 * camera there on a click and shares found weapons among the players. Stick and aim themselves are
 * left to SlingScreen.
 */
#include "GameScreenAlternativeControls.h"

#include "CameraController.h"
#include "Level.h"
#include "Tank.h"

COMPONENT(GameScreenAlternativeControls);

void GameScreenAlternativeControls::Describe(Fields& fields) {
    SlingScreen::Describe(fields);
    FIELDS(tankLocationButtons, tankLocationArrowHorizontal);
}

void GameScreenAlternativeControls::OnEnable() {
    SlingScreen::OnEnable();
    for (const Ref<SpriteUIItem>& button : tankLocationButtons) {
        Listen(button->OnClick, &GameScreenAlternativeControls::TankLocationButton_OnClick);
    }
}

void GameScreenAlternativeControls::LateUpdate() {
    SlingScreen::LateUpdate();
    if (const Tank* const tank = PlayerTank()) {
        // The tank's position is first brought to the screen, where the arrow lives, since the
        // difference has a meaning only within one coordinate system.
        const Vector2 way = PlaceInBattle(tank->Position()) - PlaceOf(*tankLocationArrowHorizontal);
        tankLocationArrowHorizontal->SetLocalAngle(AngleOf(way));
    }
}

void GameScreenAlternativeControls::TankLocationButton_OnClick() {
    CameraController* const camera = CameraController::InstanceIfExist();
    if (camera && PlayerTank()) {
        camera->FlyToTank(*PlayerTank(), 1);
    }
}

// Not when the system has taken the touches away.
void GameScreenAlternativeControls::EndTouch() {
    SlingScreen::EndTouch();
    // This relies on touchType still telling the kind of the touch after the base class has ended
    // it.
    if (touchType == TouchType::Target && pressedBackground->LastTouch().phase != Touch::Phase::Canceled) {
        Fire();
    }
}

// Whoever finds a weapon here finds it for all players.
void GameScreenAlternativeControls::BonusBox_OnBonusReceived(const std::string& driverId, const WeaponBar& weapons,
                                                             BonusType bonusType) {
    // AI tanks get nothing, and the finder is left to the base call below. Copying the pointers
    // alone would leave the tanks with the same WeaponBarInfo objects, so a shot of one would
    // count for the others.
    for (Tank* const tank : CurrentLevel()->Tanks()) {
        if (!tank->IsAI() && tank->DriverID != driverId) {
            WeaponBar own;  // each tank counts its shots
            std::ranges::transform(weapons, std::back_inserter(own),
                                   [](const auto& found) { return std::make_shared<WeaponBarInfo>(*found); });
            tank->SetAvailableWeapons(own, -1);
        }
    }
    SlingScreen::BonusBox_OnBonusReceived(driverId, weapons, bonusType);
}

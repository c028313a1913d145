/*
 * Keeps the labels and aiming aids of a battle in place over the tanks. SetActiveGUIObjects
 * decides by the state of the match which of them are on, and Place moves them. PlaceOver does the
 * conversion: from the world to a pixel of the window through the battle camera, then from that
 * pixel to the interface through its own camera. Positions hold only for the moment of the call,
 * so Place has to run again after the camera or a tank has moved.
 */
#include "BattleDisplays.h"

#include "AimCircle.h"
#include "Camera.h"
#include "GUIManager.h"
#include "IBattleCamera.h"
#include "IGameScreen.h"
#include "Screen.h"
#include "Tank.h"
#include "TankInfo.h"
#include "TargetInfo.h"
#include "TrajectoryDrawer.h"

void BattleDisplays::PlaceOver(Component* display, Vector3 position, Vector2 offset, float margin) {
    const IBattleCamera* const camera = IBattleCamera::Current();
    const Camera* const interfaceCamera = GUIManager::Instance()->guiCamera;
    if (display && camera && interfaceCamera) {
        const Vector3 shown = camera->GetCamera().WorldToScreen(position);
        const float width = static_cast<float>(Screen::Width());
        // Offsets come in reference pixels, so they are divided by the scale: 96 at a scale of 2
        // becomes 48 window pixels.
        Vector3 pixel = shown + WithZ(offset / GUIManager::GuiScale());
        // A point beyond the sides takes its display out of the window with it. The default margin
        // of minus infinity makes both limits infinite, so nothing is moved.
        if (shown.x > 0 && shown.x < width) {
            margin /= GUIManager::GuiScale();
            const float place = std::clamp(pixel.x, margin, width - margin);
            // Needs the old pixel.x, so it comes before the assignment. With a margin of 84 and a
            // pixel at 40, the display moves 44 aside and 44 up.
            pixel.y += offset.x == 0 ? 0.0f : std::abs(place - pixel.x);
            pixel.x = place;
        }
        display->SetPosition(WithZ(XY(interfaceCamera->ScreenToWorld(pixel)), display->Position().z));
    }
}

void BattleDisplays::Place(const std::vector<Tank*>& tanks) {
    for (Tank* tank : tanks) {
        PlaceOver(tank->AimCircle(), tank->barrel->GetTransform().Position(), Vector2(0.0f));
        if (TankInfo* const info = tank->TankInfo()) {
            constexpr float MARGIN = 96;
            PlaceOver(info, tank->Position(), {0, info->OffSetY()}, MARGIN);
        }
        if (TargetInfo* const info = tank->TargetInfo()) {
            // Behind the barrel, where it covers neither that nor the way of the shot.
            const float side = std::cos(tank->BarrelAngle() * DEGREES_TO_RADIANS) < -1e-3f ? -1.0f : 1.0f;
            constexpr float MARGIN = 84;
            // At 45 degrees the cosine is positive and a slide of 100 goes to -100; at 135 it goes
            // to +100. The small negative threshold keeps a vertical barrel, whose cosine may
            // round to just below zero, on the first side.
            PlaceOver(info, tank->Position(), {info->SlideX() * -side, info->OffSetY()}, MARGIN);
        }
        if (TrajectoryDrawer* const drawer = tank->TrajectoryDrawer()) {
            drawer->SetPosition(tank->Position());
        }
    }
}

void BattleDisplays::SetActiveGUIObjects(IBattle& battle, LevelState state) {
    const IGameScreen* const screen = IGameScreen::Current();
    const bool isHealthElsewhere =
        battle.GetLevelType() != LevelType::LevelTournament && (!screen || screen->HasHealthBars());
    for (Tank* tank : battle.Tanks()) {
        TankInfo* const health = tank->TankInfo();
        TargetInfo* const target = tank->TargetInfo();
        TrajectoryDrawer* const drawer = tank->TrajectoryDrawer();
        if (!health || !target || !drawer) {
            continue;
        }
        const bool isPlayer = tank == battle.PlayerTank();
        health->GetTransform().SetLocalScale(isPlayer ? Vector3(2.1f, 2.1f, 1) : Vector3(1.7f, 1.7f, 1));
        health->SetHealthBarColor(tank->IsOnPlayersSide());
        if (isPlayer) {
            target->GetTransform().SetLocalScale(Vector3(0.9f));
        }
        const bool isAiming = isPlayer && tank->IsAlive() && state == battle.PlayerTargetingState();
        drawer->Owner().SetActive(isAiming && tank->MovingState() == MovingState::None);
        target->Owner().SetActive(isAiming);
        // The name tells whose tank it is; health has its place there only where many fight, or nowhere else.
        health->Owner().SetActive(tank->IsAlive() && (isPlayer || !tank->IsInSmoke()));
        health->SetActiveHealthBar(tank->IsAlive() && !isHealthElsewhere);
    }
}

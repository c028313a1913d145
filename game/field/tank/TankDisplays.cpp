/*
 * Makes the displays of a tank when they are first needed, and shows or hides them. The getters
 * clone their template once and keep the piece; those on the battle screen share MakeOnScreen for
 * it. ShowMarkers chooses between the pointer and the waiting sign for each state of the battle.
 * Hiding and destroying read the kept pieces directly, so that nothing is made just to be hidden.
 */
#include "TankDisplays.h"

#include "AimCircle.h"
#include "GUIDamageInfo.h"
#include "GUIWeaponShootInfo.h"
#include "IBattle.h"
#include "IBattleCamera.h"
#include "IGameScreen.h"
#include "LocalisationManager.h"
#include "Random.h"
#include "Retina.h"
#include "Tank.h"
#include "TankInfo.h"
#include "TankPointer.h"
#include "TargetInfo.h"
#include "TrajectoryDrawer.h"

void TankDisplays::Describe(Fields& fields) {
    FIELDS(tankInfoTemplate, targetInfoTemplate, aimCircleTemplate, trajectoryDrawerTemplate, tankPointerTemplate,
           waitAnimationTemplate, damageInfoTemplate, weaponShootInfo);
}

static Transform* Screen() {
    // Gives null without a game screen or without its parent for these displays, and then nothing
    // is cloned.
    IGameScreen* const screen = IGameScreen::Current();
    SceneObject* const parent = screen ? screen->ParentForTankUI() : nullptr;
    return parent ? &parent->GetTransform() : nullptr;
}

template <class T>
static T* MakeOnScreen(Ref<T>& piece, const Ref<T>& original, bool isShown, const Vector3& place = Vector3(0.0f)) {
    // The screen is looked up only if the piece is still to be made and has a template. Without a
    // screen the result is null and the piece stays empty, so a later call tries again.
    Transform* const screen = piece || !original ? nullptr : Screen();
    if (screen) {
        piece = Clone(original, screen);
        piece->GetTransform().SetLocalPosition(place);
        piece->GetTransform().SetLocalScale(Vector3(1.0f));
        piece->Owner().SetActive(isShown);
    }
    return piece;
}

::TankInfo* TankDisplays::TankInfo() {
    // Noted before the call that fills `tankInfo`; the name is then set once, on the new piece.
    const bool isNew = !tankInfo;
    ::TankInfo* const info = MakeOnScreen(tankInfo, tankInfoTemplate, true, {0, 15 * Retina::Multiplier(), 0});
    if (isNew && info) {
        info->SetNickName(tank.Nickname());
    }
    return info;
}

::TargetInfo* TankDisplays::TargetInfo() { return MakeOnScreen(targetInfo, targetInfoTemplate, true); }

::AimCircle* TankDisplays::AimCircle() { return MakeOnScreen(aimCircle, aimCircleTemplate, false); }

::TankPointer* TankDisplays::TankPointer() {
    ::TankPointer* const pointer = MakeOnScreen(tankPointer, tankPointerTemplate, false);
    if (pointer) {
        pointer->Tank = &tank;
    }
    return pointer;
}

::WaitAnimation* TankDisplays::WaitAnimation() {
    ::WaitAnimation* const animation = MakeOnScreen(waitAnimation, waitAnimationTemplate, false);
    if (animation) {
        animation->Tank = &tank;
    }
    return animation;
}

::TrajectoryDrawer* TankDisplays::TrajectoryDrawer() {
    if (!trajectoryDrawer && trajectoryDrawerTemplate) {
        const Vector3 place = tank.Position();
        // Hangs beside the tank in the field and not on the screen, so it can be made without a
        // battle screen.
        trajectoryDrawer = Clone(trajectoryDrawerTemplate.Get(), tank.GetTransform().Parent(), &place);
        trajectoryDrawer->SetParentTank(&tank);
        trajectoryDrawer->Owner().SetActive(false);
    }
    return trajectoryDrawer;
}

std::array<::TankPointer*, 2> TankDisplays::Markers() const { return {tankPointer.Get(), waitAnimation.Get()}; }

void TankDisplays::ShowMarkers(LevelState state) {
    // Both go dark first, and the two conditions below exclude each other, so at most one is lit.
    for (const ::TankPointer* marker : Markers()) {
        if (marker) {
            marker->Owner().SetActive(false);
        }
    }
    const IBattle& battle = *IBattle::Current();
    // The right tank belongs to the second team, so its own turn is SecondTeamTargeting.
    const bool isOwnTurn =
        state == (tank.IsRightTank ? LevelState::SecondTeamTargeting : LevelState::FirstTeamTargeting);
    // In a one versus one level each targeting state counts as aimed on this device, whichever
    // team has the turn.
    const bool isAimedHere = state == battle.PlayerTargetingState() ||
                             (IsTargetingState(state) && battle.GetLevelType() == LevelType::OneVsOneLevel);
    // The getter comes last, so the pointer is made only for a living tank that is a target now.
    if (isAimedHere && !isOwnTurn && tank.IsAlive() && TankPointer()) {
        TankPointer()->Owner().SetActive(true);
    }
    if (isOwnTurn && !isAimedHere && WaitAnimation()) {
        const IBattleCamera* const camera = IBattleCamera::Current();
        // The sign waits until the camera has flown to the team, or comes at once if there is no
        // camera.
        WaitAnimation()->ShowWithDelay(camera ? camera->FlyToTeamDuration() : 0.0f);
    }
}

void TankDisplays::DestroyMarkers() {
    for (const ::TankPointer* marker : Markers()) {
        if (marker) {
            // The whole scene object goes, not just the component on it.
            Destroy(&marker->Owner());
        }
    }
}

void TankDisplays::HideDisplays() {
    for (const Component* display : std::initializer_list<const Component*>{aimCircle.Get(), targetInfo.Get(),
                                                                            tankInfo.Get(), trajectoryDrawer.Get()}) {
        if (display) {
            display->Owner().SetActive(false);
        }
    }
}

void TankDisplays::ShowDamage(int points, bool isLoss, bool isLarge) {
    // Scattered by up to 200 sideways and 100 up or down, so that numbers of quick hits don't
    // cover each other.
    const Vector3 place = tank.Position() + Vector3(Random::Range(-200.0f, 200.0f), Random::Range(-100.0f, 100.0f), 0);
    if (GUIDamageInfo* const number = Clone(damageInfoTemplate.Get(), tank.GetTransform().Parent(), &place)) {
        const float scale = isLarge ? 7.5f : 2.5f;
        // A large number gets 7.5 on a Retina screen and 15 elsewhere, a small one 2.5 and 5.
        number->GetTransform().SetLocalScale(Vector3(Retina::IsOn() ? scale : 2 * scale));
        number->ShowDamage(static_cast<float>(points), isLoss);
    }
}

void TankDisplays::ShowWeaponName(const std::string& key) {
    Transform* const screen = Screen();
    // Makes the aim circle if there is none yet, since the label takes its place from it. The
    // circle needn't be visible for that.
    if (screen && AimCircle()) {
        const Vector3 place = AimCircle()->Position() + Vector3(0, 30 * Retina::Multiplier(), 0);
        if (GUIWeaponShootInfo* const label = Clone(weaponShootInfo.Get(), screen, &place)) {
            label->Show(LocalisationManager::Instance()->GetTextByKey(key));
        }
    }
}

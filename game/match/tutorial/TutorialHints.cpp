/*
 * Turns a step of the lesson into what the battle screen shows. ShowStep looks the step up in a
 * table, sets sticks, buttons and hand from it and puts out the old light; the lesson then steers
 * light, words and arrow while the step lasts. The light and the arrow are clones that belong to
 * this component and go when it is disabled. Screen and banner are asked for anew at each use, and
 * if one is missing nothing is shown on it.
 */
#include "TutorialHints.h"

#include "CopyPosition.h"
#include "GUILayoutCell.h"
#include "IBattle.h"
#include "IGameScreen.h"
#include "LocalisationManager.h"
#include "PositiveFeedback.h"
#include "SkeletonAnimation.h"
#include "Tweener.h"

COMPONENT(TutorialHints);

namespace {

// Hidden and Locked both switch the fire buttons off; Hidden switches off the disabled ones as
// well.
enum class Fire { Hidden, Locked, Ready };
enum class Hand { None, Drive, Aim, WeaponChoose };

// What is there of the controls. Steps that aren't listed have none.
struct Controls {
    TutorialState state = TutorialState::None;
    bool hasMoveStick = false, hasAimStick = false, hasWeaponButton = false;
    Fire fire = Fire::Hidden;
    Hand hand = Hand::None;
    const char* text = nullptr;
};

// One row for a step, in any order, since the search goes by state. It takes the first match, so a
// second row for the same step would have no effect.
constexpr Controls CONTROLS[] = {
    {.state = TutorialState::FirstTutorialPopup, .fire = Fire::Ready},
    {.state = TutorialState::FirstTutorialFirstTargeting, .hasAimStick = true, .fire = Fire::Ready, .hand = Hand::Aim},
    {.state = TutorialState::FirstTutorialSecondTargeting, .hasAimStick = true, .fire = Fire::Ready},
    {.state = TutorialState::SecondTutorialPopup, .hasMoveStick = true, .fire = Fire::Locked},
    {.state = TutorialState::SecondTutorialTargeting,
     .hasMoveStick = true,
     .fire = Fire::Locked,
     .hand = Hand::Drive,
     .text = TutorialHints::PICK_UP_CRATE_KEY},
    {.state = TutorialState::SecondTutorialChooseWeapon,
     .hasWeaponButton = true,
     .fire = Fire::Locked,
     .hand = Hand::WeaponChoose,
     .text = TutorialHints::CHANGE_WEAPON_KEY},
    {.state = TutorialState::SecondTutorialWeaponBeforeFire,
     .hasAimStick = true,
     .fire = Fire::Ready,
     .hand = Hand::Aim},
    {.state = TutorialState::SecondTutorialTargetingAgain, .hasAimStick = true, .fire = Fire::Ready},
};

void SetActive(const SkeletonAnimation* hand, bool isActive) {
    if (hand) {
        hand->Owner().SetActive(isActive);
    }
}

// Comparing with each value leaves at most one hand moving, and Hand::None stops all three.
void ShowHand(IGameScreen& screen, Hand hand) {
    SetActive(screen.ControlTankTutorialAnimation(), hand == Hand::Drive);
    SetActive(screen.ControlWeaponTutorialAnimation(), hand == Hand::Aim);
    SetActive(screen.WeaponChooseTutorialAnimation(), hand == Hand::WeaponChoose);
}

Transform* PlaceOf(TutorialHints::Light light, IGameScreen& screen) {
    using enum TutorialHints::Light;
    switch (light) {
        case Fuel:
            return screen.FuelTransform();
        case Fire:
            return screen.FireButtonTransform();
        case MoveStick:
            return screen.ControlTankStickTransform();
        case TargetStick:
            return screen.ControlWeaponStickTransform();
        case WeaponChoose:
            return screen.WeaponChooseTransform();
        default:
            return nullptr;
    }
}

// With all that moves in it.
SceneObject* Place(const SceneObject* original, Transform& parent) {
    SceneObject* const object = Clone(original, &parent);
    // If the clone is null the list is empty, so nothing is played and the caller gets the null.
    for (Tweener* tween : object ? object->GetAllInChildren<Tweener>() : std::vector<Tweener*>()) {
        tween->Play(true);
    }
    return object;
}

}  // namespace

void TutorialHints::Describe(Fields& fields) {
    FIELDS(fuelLightLink, fireLightLink, moveStickLightLink, targetStickLightLink, weaponChooseLightLink,
           boxArrowTemplate);
}

void TutorialHints::OnDisable() {
    // Going through ShowLight also resets shownLight. If the effect alone were destroyed, asking
    // for the same light after enabling would return early and show nothing.
    ShowLight(Light::None);
    HideArrow();
}

void TutorialHints::ShowStep(TutorialState state) {
    IGameScreen* const screen = IGameScreen::Current();
    if (!screen) {
        return;
    }
    const auto* const found = std::ranges::find(CONTROLS, state, &Controls::state);
    const Controls controls = found == std::end(CONTROLS) ? Controls() : *found;
    IGameScreen::SetShown(screen->ControlTankStickCell(), controls.hasMoveStick);
    IGameScreen::SetShown(screen->ControlWeaponStickCell(), controls.hasAimStick);
    IGameScreen::SetShown(screen->WeaponChooseCell(), controls.hasWeaponButton);
    screen->EnableFireButtons(controls.fire == Fire::Ready);
    if (controls.fire == Fire::Hidden) {
        screen->EnableDisabledFireButtons(false);
    }
    ShowHand(*screen, controls.hand);
    // A step begins unlit, so a light for it has to be asked for after ShowStep, as the lesson
    // does for the weapon choice.
    ShowLight(Light::None);
    // A step without a text leaves the banner as it is.
    if (controls.text) {
        Say(controls.text);
    }
}

void TutorialHints::HideHands() {
    if (IGameScreen* const screen = IGameScreen::Current()) {
        ShowHand(*screen, Hand::None);
    }
}

AssetLink& TutorialHints::LinkOf(Light light) {
    switch (light) {
        case Light::Fuel:
            return fuelLightLink;
        case Light::Fire:
            return fireLightLink;
        case Light::MoveStick:
            return moveStickLightLink;
        case Light::TargetStick:
            return targetStickLightLink;
        default:
            // Light::None would end up here too, so ShowLight rules it out before it asks for a
            // link.
            return weaponChooseLightLink;
    }
}

void TutorialHints::ShowLight(Light light) {
    // The lesson asks for a light on every physics step of the drive. Without this return the
    // effect would be destroyed and cloned each time, and its tweens would start over.
    if (light == shownLight) {
        return;
    }
    shownLight = light;
    if (lightEffect) {
        Destroy(lightEffect);
    }
    IGameScreen* const screen = IGameScreen::Current();
    if (screen && light != Light::None) {
        lightEffect = Place(LinkOf(light).GetAsset(), *screen->CachedTransform());
    }
    if (lightEffect && screen) {
        // Controls move when the window gets another size.
        lightEffect->GetOrAdd<CopyPosition>()->targetTransform = PlaceOf(light, *screen);
    }
}

void TutorialHints::Say(const char* key) {
    if (PositiveFeedback* const banner = IBattle::Current()->CurrentPositiveFeedback()) {
        banner->StartCustomFeedback(PositiveFeedbackType::Custom, LocalisationManager::Instance()->GetTextByKey(key),
                                    false);
    }
}

Transform* TutorialHints::ShowArrow() {
    IGameScreen* const screen = IGameScreen::Current();
    // Made on the first call and handed back on later ones, since the lesson asks again on each
    // late update. Without a screen or a parent for it the result is null.
    if (!boxArrow && screen && screen->ParentForTankUI()) {
        boxArrow = Place(boxArrowTemplate, screen->ParentForTankUI()->GetTransform());
    }
    return boxArrow ? &boxArrow->GetTransform() : nullptr;
}

void TutorialHints::HideArrow() {
    if (boxArrow) {
        Destroy(boxArrow);
    }
}

#pragma once

#include "AssetLink.h"
#include "TutorialState.h"

class Transform;

// What a lesson shows on the battle screen: the controls of the step, a hand that moves one of them, a light around it,
// and a word or two.
class TutorialHints : public Component {
public:
    void Describe(Fields& fields);

    static constexpr const char* ADJUST_YOUR_AIM_KEY = "ui.tutorial.feedback.adjustaim";
    static constexpr const char* FIRE_KEY = "ui.tutorial.feedback.fire";
    static constexpr const char* PICK_UP_CRATE_KEY = "ui.tutorial.feedback.pickupcrate";
    static constexpr const char* CHANGE_WEAPON_KEY = "ui.tutorial.feedback.changeweapon";

    enum class Light { None, Fuel, Fire, MoveStick, TargetStick, WeaponChoose };

    AssetLink fuelLightLink, fireLightLink, moveStickLightLink, targetStickLightLink, weaponChooseLightLink;
    Ref<SceneObject> boxArrowTemplate;

    void ShowStep(TutorialState state);
    void HideHands();
    // One at a time.
    void ShowLight(Light light);
    void Say(const char* key);
    // Over a crate; it is gone with this component or on request.
    Transform* ShowArrow();
    void HideArrow();

protected:
    void OnDisable() override;

private:
    AssetLink& LinkOf(Light light);

    Light shownLight = Light::None;
    Ref<SceneObject> lightEffect;
    Ref<SceneObject> boxArrow;
};

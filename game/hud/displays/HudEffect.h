#pragma once

#include <map>

#include "GUIControl.h"
#include "IGameScreen.h"

// Shows along the edges of the screen what the ground, or an enemy, does to the player's tank. Each kind fades in and
// out by its own tweens.
class HudEffect : public Component {
public:
    struct HudEffects {
        void Describe(Fields& fields);

        Ref<GUIControl> buttomHudEffecTemplateLink;
        Ref<GUIControl> moveControlHudEffectTemplateLink;
    };

    void Describe(Fields& fields);

    Ref<Transform> buttomHudEffectPosition;
    Ref<Transform> moveControlEffectPositionHorizontal;
    Ref<Transform> leftUpperCornerEffectRoot, rightUpperCornerEffectRoot;
    std::map<WeaponOnTerrainType, HudEffects> hudEffectsTemplates;
    Ref<GUIControl> leftUpperCornerEffectTemplateLink, rightUpperCornerEffectTemplateLink;

    // Along the lower edge: the strongest one that acts on the tank.
    void SetEffectForWeaponOnTerrainType(WeaponOnTerrainType type, bool isActive);
    // There as well, beside the others: the tank is being repaired.
    void SetEffectForHillOnTerrainType(WeaponOnTerrainType type, bool isActive);
    // Round the stick of a tank that is frozen to its place; the second one hides it for a while.
    void SetActiveMoveControlEffectWithType(WeaponOnTerrainType type, bool isActive);
    void SetActiveMoveControlEffect(bool isActive);
    void SetActiveUpperCornerEffectWithType(UpperCornerEffectType type, bool isActive);

    WeaponOnTerrainType ShownType() const { return shownType; }

protected:
    void OnDestroy() override { StopLoop(); }

private:
    void StopLoop() const;
    static void Replace(Ref<GUIControl>& effect, const GUIControl* effectTemplate, Transform* root);
    const HudEffects& TemplatesOf(WeaponOnTerrainType type) const;

    WeaponOnTerrainType shownType = WeaponOnTerrainType::None;
    Ref<GUIControl> buttomEffect, buttomHillEffect, moveControlEffect;
    Ref<GUIControl> leftUpperCornerEffect, rightUpperCornerEffect;
};

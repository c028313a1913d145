/*
 * Keeps one slot for each kind of effect on the screen and changes its content through Replace. Of
 * the hazards on the ground only one is shown: shownType remembers it, HazardOf ranks it, and its
 * looping sound is found again through it. That is why StopLoop must run before shownType changes.
 * The other slots use their own content as the sign that they are active.
 */
#include "HudEffect.h"

#include "AudioManager.h"

COMPONENT(HudEffect);

namespace {

struct Hazard {
    int strength = 0;  // replaces what is weaker; 0 isn't shown here
    std::string loop = {};
    std::string start = {};
};

Hazard HazardOf(WeaponOnTerrainType type) {
    switch (type) {
        case WeaponOnTerrainType::Acid:
            return {1, "TankMove_ACID_GROUND"};
        case WeaponOnTerrainType::Radiation:
            return {2, "TankMove_GEIGER"};
        case WeaponOnTerrainType::Flame:
            return {3, "TankMove_FIRE_LOOP", "tank_burning"};
        case WeaponOnTerrainType::Ice:
            // Ice outranks the rest but has no sound, so both keys stay empty.
            return {4};
        default:
            return {};
    }
}

}  // namespace

void HudEffect::HudEffects::Describe(Fields& fields) {
    FIELDS(buttomHudEffecTemplateLink, moveControlHudEffectTemplateLink);
}

void HudEffect::Describe(Fields& fields) {
    FIELDS(buttomHudEffectPosition, moveControlEffectPositionHorizontal, leftUpperCornerEffectRoot,
           rightUpperCornerEffectRoot, hudEffectsTemplates, leftUpperCornerEffectTemplateLink,
           rightUpperCornerEffectTemplateLink);
}

// The former one leaves by itself.
void HudEffect::Replace(Ref<GUIControl>& effect, const GUIControl* effectTemplate, Transform* root) {
    if (effect) {
        // The callback holds its own copy of the reference, because the slot is overwritten right
        // away while the old control is still hiding.
        effect->Hide([former = effect] { Destroy(&former->Owner()); });
    }
    effect = Clone(effectTemplate, root);
    // Callers pass no template to clear a slot, so there may be nothing to show.
    if (effect) {
        effect->Show();
    }
}

const HudEffect::HudEffects& HudEffect::TemplatesOf(WeaponOnTerrainType type) const {
    // Static, because a reference to it is returned. Types without an entry get empty links, yet
    // can still become the shown type.
    static const HudEffects NONE;
    const auto found = hudEffectsTemplates.find(type);
    return found == hudEffectsTemplates.end() ? NONE : found->second;
}

void HudEffect::SetEffectForWeaponOnTerrainType(WeaponOnTerrainType type, bool isActive) {
    if (!isActive) {
        // The end of a hazard that isn't the shown one changes nothing; None clears whichever is
        // shown.
        if (type == shownType || type == WeaponOnTerrainType::None) {
            Replace(buttomEffect, nullptr, nullptr);
            StopLoop();
            shownType = WeaponOnTerrainType::None;
        }
        return;
    }
    const Hazard former = HazardOf(shownType);
    const Hazard hazard = HazardOf(type);
    // Equal strength is refused too, so a repeated call doesn't restart the effect or its sound.
    // Radiation (2) during flame (3) is dropped, not queued: it takes another call to appear after
    // the flame.
    if (hazard.strength <= former.strength) {
        return;
    }
    StopLoop();
    Replace(buttomEffect, TemplatesOf(type).buttomHudEffecTemplateLink, buttomHudEffectPosition);
    shownType = type;
    // The start sound comes before the loop; flame has both, acid and radiation only the loop.
    for (const std::string& key : {hazard.start, hazard.loop}) {
        if (!key.empty()) {
            AudioManager::Instance()->PlaySingleAudioWithKey(key);
        }
    }
}

void HudEffect::StopLoop() const {
    const std::string loop = HazardOf(shownType).loop;
    // This also runs from OnDestroy, when the audio manager may be gone already, so it is only
    // asked for if it exists.
    if (AudioManager* const audio = loop.empty() ? nullptr : AudioManager::InstanceIfExist()) {
        audio->StopAudioWithKey(loop);
    }
}

void HudEffect::SetEffectForHillOnTerrainType(WeaponOnTerrainType type, bool isActive) {
    // Switching off ignores the type; switching on takes only the repair zone, and only into an
    // empty slot.
    if (!isActive) {
        Replace(buttomHillEffect, nullptr, nullptr);
    } else if (type == WeaponOnTerrainType::RepairZone && !buttomHillEffect) {
        Replace(buttomHillEffect, TemplatesOf(type).buttomHudEffecTemplateLink, buttomHudEffectPosition);
    }
}

void HudEffect::SetActiveMoveControlEffectWithType(WeaponOnTerrainType type, bool isActive) {
    const bool hasStick = moveControlEffectPositionHorizontal;
    // Acts only when the wanted state differs from the present one, so repeated calls don't make
    // the effect fade in again.
    if (hasStick && type == WeaponOnTerrainType::Ice && isActive != static_cast<bool>(moveControlEffect)) {
        Replace(moveControlEffect, isActive ? TemplatesOf(type).moveControlHudEffectTemplateLink.Get() : nullptr,
                moveControlEffectPositionHorizontal);
    }
}

void HudEffect::SetActiveMoveControlEffect(bool isActive) {
    if (moveControlEffect) {
        // The slot stays filled while its object is inactive, so the effect can be brought back or
        // replaced later.
        moveControlEffect->Owner().SetActive(isActive);
    }
}

void HudEffect::SetActiveUpperCornerEffectWithType(UpperCornerEffectType type, bool isActive) {
    // Anything but an active shield counts as no shield and removes both corners.
    const bool isShield = isActive && type == UpperCornerEffectType::ShieldBarrier;
    // The left corner answers for both, as they are always replaced together.
    if (isShield != static_cast<bool>(leftUpperCornerEffect)) {
        Replace(leftUpperCornerEffect, isShield ? leftUpperCornerEffectTemplateLink.Get() : nullptr,
                leftUpperCornerEffectRoot);
        Replace(rightUpperCornerEffect, isShield ? rightUpperCornerEffectTemplateLink.Get() : nullptr,
                rightUpperCornerEffectRoot);
    }
}

/*
 * Shows a post's idle effect while it is active, replaces it with an explosion when disabled, and
 * replays a tween on each pulse.
 */
#include "ZapperBorder.h"

#include "TweenScale.h"

COMPONENT(ZapperBorder);

void ZapperBorder::Describe(Fields& fields) { FIELDS(effectRoot); }

void ZapperBorder::Start() {
    WeaponEffect* const effect = Get<WeaponEffect>();
    if (effect && effectRoot) {
        Transform& root = effectRoot->GetTransform();
        idleEffect = effect->PlayWeaponEffect(WeaponEffectType::IdleEffect, &root, root.Position());
    }
}

void ZapperBorder::OnDisable() {
    if (WeaponEffect* const effect = Get<WeaponEffect>()) {
        effect->LetGo(idleEffect);
        effect->PlayOnTerrain(WeaponEffectType::OnExplosion, Position());
    }
}

void ZapperBorder::Pulse() {
    if (TweenScale* const pulse = Get<TweenScale>()) {
        // Rewound before it is enabled, so a pulse during an earlier one starts over.
        pulse->ResetTween();
        pulse->SetEnabled(true);
    }
}

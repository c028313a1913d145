/*
 * Starts the position tween found among its children, if any, and gives out the arrow's sprite and
 * its offset scaled by the Retina multiplier.
 */
#include "GUITankArrow.h"

#include "Retina.h"
#include "Sprite.h"
#include "TweenPosition.h"

COMPONENT(GUITankArrow);

void GUITankArrow::Describe(Fields& fields) { FIELDS(offsetY); }

void GUITankArrow::Start() {
    if (TweenPosition* const bounce = GetInChildren<TweenPosition>()) {
        bounce->SetEnabled(true);
    }
}

Sprite* GUITankArrow::ArrowSprite() const { return GetInChildren<Sprite>(); }

float GUITankArrow::OffsetY() const { return offsetY * Retina::Multiplier(); }

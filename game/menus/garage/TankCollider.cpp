/*
 * Passes a press on the item of its own object on to the menu's shared event, as soon as the
 * finger goes down.
 */
#include "TankCollider.h"

#include "MenuEvents.h"
#include "SpriteUIItem.h"

COMPONENT(TankCollider);

void TankCollider::OnEnable() { Listen(Ref(Get<SpriteUIItem>())->OnDown, &TankCollider::Item_OnDown); }

void TankCollider::Item_OnDown() { MenuEvents::TankColliderClick(); }

/*
 * Decides what a stone does when it touches something, by the collideObjectType of the other side
 * and by IsStartStone. Triggers take the same path as solid contacts.
 */
#include "Stone.h"

#include "Body.h"
#include "Collider.h"
#include "Contact.h"
#include "LevelObject.h"
#include "PoolManager.h"
#include "Tank.h"

COMPONENT(Stone);

void Stone::Describe(Fields& fields) { FIELDS(decomposeEffectTemplate, tankPushStone); }

void Stone::OnContactBegin(const Contact& contact) {
    const LevelObject* const other = contact.other->Get<LevelObject>();
    const CollideObjectType type = other ? other->collideObjectType : CollideObjectType::None;
    if (!IsStartStone && type == CollideObjectType::Terrain) {
        PlayDecomposeEffect();
    } else if (IsStartStone && type == CollideObjectType::Tank) {
        const Tank* const tank = contact.other->GetInParents<Tank>();
        Body* const body = Get<Body>();
        if (tank && body && tank->MovingState() != MovingState::None) {
            // Up plus the unit vector of the relative velocity, so the push always leans upwards.
            // A purely sideways (1, 0) gives (1, 1), whose length of about 1.41 makes an impulse
            // of about 1556 with the default of 1100.
            const Vector2 direction = Vector2(0, 1) + Normalized(contact.relativeVelocity);
            body->AddForce(direction * tankPushStone, Body::ForceMode::Impulse);
        }
    }
}

void Stone::PlayDecomposeEffect() {
    constexpr float LIFE_TIME = 1.5f;
    // The effect hangs on the stone's parent and not on the stone, so it can outlast it.
    ObjectPoolHelper::ShowFor(LIFE_TIME, decomposeEffectTemplate, GetTransform().Parent(), Position());
    Owner().SetActive(false);  // nothing touches it any more
    Destroy(&Owner());
}

/*
 * Animates a large reward card and counts its cards down. Initialize puts it small at the start
 * position, MoveCell brings it to its parent's origin slightly too large, and BounceCell then
 * settles it at normal size.
 */
#include "GUITankNewWeaponCell.h"

#include "ContentManager.h"
#include "TweenPosition.h"
#include "TweenScale.h"

COMPONENT(GUITankNewWeaponCell);

static constexpr float OVERSHOOT = 1.15f;

void GUITankNewWeaponCell::Describe(Fields& fields) {
    GUIRouletteScrollCell::Describe(fields);
    FIELDS(cardSprites, tankCardSprite, mainStartScale);
}

void GUITankNewWeaponCell::Initialize(const RouletteReward& reward, const Vector3& startPosition) {
    Init(reward);
    count = reward.count;
    const GUIWeapon* const weapon = ContentManager::Instance()->GetWeaponByType(reward.weapon);
    // The weapon's priority is the index, so cardSprites needs an entry for each value in use;
    // at() throws otherwise.
    cardBackground->SetSprite(weapon ? cardSprites.at(static_cast<size_t>(weapon->priority)) : tankCardSprite);
    GetTransform().SetPosition(startPosition);
    GetTransform().SetLocalScale({mainStartScale, mainStartScale, 1});
}

void GUITankNewWeaponCell::MoveCell(float duration) {
    TweenPosition::SetPosition(Owner(), Vector3(0.0f), duration);
    TweenScale::SetScale(Owner(), {OVERSHOOT, OVERSHOOT, 1}, duration);
}

void GUITankNewWeaponCell::BounceCell(float duration) { TweenScale::SetScale(Owner(), Vector3(1), duration); }

void GUITankNewWeaponCell::RemoveCards(int cards) {
    count -= cards;
    rewardLabel->text = fmt::format("x {}", count);
    // Only an exact zero shrinks the label: 5 cards less 2 shows "x 3", and 3 more end it.
    if (count == 0) {
        TweenScale::SetScale(rewardLabel->Owner(), {0, 0, 1}, 0.3f);
    }
}

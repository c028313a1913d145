/*
 * Shows a prize in a slot, hides its picture and label unless it is marked the winner, and plays
 * an effect that suits the prize. InitSlot comes before StartEffect, which reads the reward kept
 * there.
 */
#include "GUIRouletteSlot.h"

#include "EffectManager.h"
#include "PoolManager.h"
#include "Retina.h"

COMPONENT(GUIRouletteSlot);

void GUIRouletteSlot::Describe(Fields& fields) {
    GUIRouletteScrollCell::Describe(fields);
    FIELDS(showIconControl, showLabelControl);
}

void GUIRouletteSlot::InitSlot(const RouletteReward& newReward) {
    reward = newReward;
    Init(reward);
    // Undoes the hiding from an earlier PrepareSlot, so the slot can be filled again.
    showIconControl->ShowImmediately();
    showLabelControl->ShowImmediately();
}

void GUIRouletteSlot::DeinitSlot() {
    if (effect) {
        // The field is emptied as the effect goes back, so a second call does nothing.
        ObjectPoolHelper::ReturnToPool(std::exchange(effect, nullptr));
    }
}

void GUIRouletteSlot::PrepareSlot() {
    if (!IsWinnerSlot) {
        showIconControl->Hide();
        showLabelControl->Hide();
    }
}

void GUIRouletteSlot::StartEffect() {
    static const std::map<RewardItem, EffectType> EFFECTS{{RewardItem::Coins, EffectType::ChooseCoinsRoulette},
                                                          {RewardItem::Gems, EffectType::BuyGems},
                                                          {RewardItem::WeaponCards, EffectType::ChooseWeaponRoulette},
                                                          {RewardItem::TankCards, EffectType::ChooseWeaponRoulette}};
    // An effect from an earlier start goes back to the pool before its reference is overwritten.
    DeinitSlot();
    effect = EffectManager::Instance()->PlayEffectWith(EFFECTS.at(reward.Item()), &rewardSprite->GetTransform(), false);
    if (effect) {
        effect->GetTransform().SetLocalScale(Vector3(Retina::Multiplier()));
    }
}

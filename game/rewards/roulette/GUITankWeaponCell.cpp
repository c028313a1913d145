/*
 * Fills a cell with a weapon and answers each arrival of cards with movement, sound and vibration.
 * Initialize must come first: it leaves the cell at the begin of its entry tween, from where
 * ShowCell brings it in.
 */
#include "GUITankWeaponCell.h"

#include "AudioManager.h"
#include "EffectManager.h"
#include "VibrationManager.h"

COMPONENT(GUITankWeaponCell);

void GUITankWeaponCell::Describe(Fields& fields) {
    FIELDS(weaponIcon, tweenMainScale, tweenIconScale, cardsBar, rewardScale);
}

void GUITankWeaponCell::Initialize(const GUIWeapon& weapon, bool isRewardWeapon) {
    weaponIcon->SetSprite(weapon.weaponIconName);
    cardsBar->Owner().SetActive(isRewardWeapon);
    if (isRewardWeapon) {
        cardsBar->Show(weapon);
        // The factor goes onto the end scale that the tween already has, so a second Initialize of
        // the same cell would enlarge it again: a rewardScale of 1.2 would give 1.44.
        tweenMainScale->endScale *= Vector3(rewardScale, rewardScale, 1);
    }
    tweenMainScale->SetBeginStateImmediately();
}

void GUITankWeaponCell::AddCards(int count) {
    cardsBar->Add(count);
    tweenIconScale->SetBeginStateImmediately();
    tweenIconScale->Play(true);
    AudioManager::Instance()->PlayAudioWithKey("FLY_CARD_IN_ROULETTE");
    VibrationManager::PlayVibration(VibrationType::ImpactHeavy);
}

void GUITankWeaponCell::Celebrate() {
    EffectManager::Instance()->PlayEffectWith(EffectType::SelectWeapon, &weaponIcon->GetTransform(), true);
    AudioManager::Instance()->PlayAudioWithKey("ROULETTE_CARD_READY_TO_UP");
    VibrationManager::PlayVibration(VibrationType::ImpactHeavy);
}

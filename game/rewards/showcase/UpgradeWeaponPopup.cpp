/*
 * Runs one timed celebration at a time. CelebrateWeapon and CelebrateTank fill in their half of
 * the popup, have Begin clear what an earlier celebration left, and start a routine that waits,
 * plays tweens, effects and sounds, and finally hides the popup. The level is read from the
 * player's progress, so the upgrade must already be booked there. Disabling the popup stops the
 * sounds and removes the tank.
 */
#include "UpgradeWeaponPopup.h"

#include "AudioManager.h"
#include "CharacterManager.h"
#include "ContentManager.h"
#include "EffectManager.h"
#include "ProgressManager.h"
#include "Tank.h"

COMPONENT(UpgradeWeaponPopup);

static const char* const STAR_AUDIO_KEY = "STAR_THREE";

void UpgradeWeaponPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(backgroundButton, lightAnimation, delayForStarEffect, delayBetweenTweens, delayForHide, weaponUpgradeObject,
           weaponNameLabel, weaponIconSprite, starTweens, tankUpgradeObject, garageTankObject, tankIconSprite,
           tankIconSpriteScale, hpLabel, hpLabelScale);
}

void UpgradeWeaponPopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(backgroundButton->OnClick, &UpgradeWeaponPopup::BackgroundButton_OnClick);
}

void UpgradeWeaponPopup::OnDisable() {
    // The audio manager may already be gone when the popup is disabled, so it is asked for only if
    // it exists.
    if (AudioManager* const audio = playedAudioKey.empty() ? nullptr : AudioManager::InstanceIfExist()) {
        audio->StopAudioWithKey(playedAudioKey);
        audio->StopAudioWithKey(STAR_AUDIO_KEY);
    }
    RemoveTank();
}

void UpgradeWeaponPopup::RemoveTank() {
    if (garageTank) {
        Destroy(&garageTank->Owner());
    }
}

// Perhaps it was still closing after the last upgrade.
void UpgradeWeaponPopup::Begin(bool isTank, const std::string& animation, const std::string& audioKey) {
    RemoveTank();
    weaponUpgradeObject->SetActive(!isTank);
    tankUpgradeObject->SetActive(isTank);
    lightAnimation->SetAnimation(0, animation, false);
    AudioManager::Instance()->PlayAudioWithKey(audioKey);
    playedAudioKey = audioKey;
    // A routine left over from the last celebration would otherwise reach its own Hide and close
    // the popup in the middle of the new one.
    StopRoutine(sequence);
}

void UpgradeWeaponPopup::CelebrateWeapon(WeaponType type) {
    const GUIWeapon* const weapon = ContentManager::Instance()->GetWeaponByType(type);
    weaponNameLabel->text = weapon->weaponName;
    weaponIconSprite->SetSprite(weapon->weaponIconName);
    Begin(false, "appear", "WEAPON_UPGRADE_SEQUENCE");
    sequence = StartRoutine(WeaponSequence(ProgressManager::Instance()->GetWeaponLevel(type)));
}

// The first level has no star.
Routine UpgradeWeaponPopup::WeaponSequence(int level) {
    // Index of the star just won: level 2 gives 0 and level 4 gives 2. The clamp keeps level 1 on
    // the first star and levels beyond the row on the last.
    const int newStar = std::clamp(level - 2, 0, static_cast<int>(starTweens.size()) - 1);
    for (int i = 0; i < static_cast<int>(starTweens.size()); ++i) {
        TweenScale& star = *starTweens[static_cast<size_t>(i)];
        star.SetEnabled(false);
        // Stars won earlier are lit from the outset; the new one and those after it wait in their
        // begin state.
        i < newStar ? star.SetEndStateImmediately() : star.SetBeginStateImmediately();
    }
    co_await Seconds(delayForStarEffect);

    TweenScale& star = *starTweens[static_cast<size_t>(newStar)];
    star.Play(true);
    EffectManager& effects = *EffectManager::Instance();
    effects.PlayEffectWith(EffectType::UpgradeWeaponStar, star.GetTransform().Parent(), 1, true);
    effects.PlayEffectWith(EffectType::UpgradeWeaponArrows, &lightAnimation->GetTransform(), 1.5f, true);
    AudioManager::Instance()->PlayAudioWithKey(STAR_AUDIO_KEY);
    // With the default delays the popup hides 1.6 + 1.4 = 3 seconds after the routine starts.
    co_await Seconds(delayForHide);
    lightAnimation->SetAnimation(0, "disappear", false);
    Hide();
}

void UpgradeWeaponPopup::CelebrateTank(TankType type) {
    // Has to precede the creation of the tank, since Begin destroys whichever tank garageTank
    // holds.
    Begin(true, "idle", "TANK_UPGRADE_SEQUENCE");
    garageTank = GarageTank::CreateInPopup(type, garageTankObject);
    sequence = StartRoutine(TankSequence(type, ProgressManager::Instance()->GetTankLevel(type)));
}

Routine UpgradeWeaponPopup::TankSequence(TankType type, int level) {
    // Both lists are held by reference across the waits, so they must not be replaced or resized
    // while the routine runs.
    const std::vector<std::string>& badges = ContentManager::Instance()->allTanksLevels;
    const std::vector<int>& health = CharacterManager::Instance()->TankByType(type)->Get<Tank>()->healthPointsByLevel;
    const size_t newLevel = static_cast<size_t>(level);
    // The old values come first and the new ones after the wait: for level 3 the badge goes from
    // entry 2 to entry 3, and health likewise. The level must be at least 1 and a valid index in
    // both lists.
    tankIconSprite->SetSprite(badges[newLevel - 1]);
    hpLabel->text = std::to_string(health[newLevel - 1]);
    tankIconSpriteScale->SetBeginStateImmediately();
    hpLabelScale->SetBeginStateImmediately();
    co_await Seconds(delayForStarEffect);

    EffectManager& effects = *EffectManager::Instance();
    tankIconSprite->SetSprite(badges[newLevel]);
    tankIconSpriteScale->Play(true);
    effects.PlayEffectWith(EffectType::UpgradeTankIcon, &tankIconSprite->GetTransform(), 1, true);
    effects.PlayEffectWith(EffectType::UpgradeWeaponArrows, &lightAnimation->GetTransform(), 1.5f, true);
    // Health follows half a second after the badge by default, so that the two changes are seen
    // one after the other.
    co_await Seconds(delayBetweenTweens);
    hpLabel->text = std::to_string(health[newLevel]);
    hpLabelScale->SetBeginStateImmediately();
    hpLabelScale->Play(true);
    effects.PlayEffectWith(EffectType::TankHpUpdate, &hpLabel->GetTransform(), 1, true);
    co_await Seconds(delayForHide);
    Hide();
}

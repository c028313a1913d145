/*
 * Shows which weapon got cards, pays them, and lets the picture fly to its cell in the grid.
 * BeginShow puts all tweens at their begin and starts two timelines: ShowGrid comes through the
 * Scheduler, the rest through MainSequence. The reward is paid before the first wait of
 * MainSequence, so what follows is only show. The two timelines meet in FlyTo, which needs a grid
 * that is already set up.
 */
#include "OpenWeaponPopup.h"

#include "AudioManager.h"
#include "ContentManager.h"
#include "EffectManager.h"
#include "OwedRewards.h"
#include "PoolManager.h"
#include "ProgressManager.h"
#include "Scheduler.h"
#include "VibrationManager.h"

COMPONENT(OpenWeaponPopup);

static constexpr float GRID_DELAY = 1;  // seconds until all weapons gather
static constexpr float WAVE_DURATION = 0.4f;

void OpenWeaponPopup::Describe(Fields& fields) {
    CardsPopup::Describe(fields);
    FIELDS(weaponSprite, spriteTween, weaponNameLabel, weaponNameTweenColor, starSprites, matrixWeapon, tweenTransform,
           tweenScale, delayForUpgdadeStars, delayBeforStartArriveIcon, delayForClosePopup);
}

void OpenWeaponPopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    CardsPopup::BeginShow(std::move(onFinished), immediately, delay);
    const GUIWeapon* const weapon = ContentManager::Instance()->GetWeaponByType(reward.weapon);
    // There is no picture to show for an unknown weapon, so the reward is paid directly and the
    // popup closes, which lets the flow go on.
    if (!weapon) {
        OwedRewards::Pay(reward);
        HideBehindCurtain();
        return;
    }
    weaponSprite->Owner().SetActive(true);
    weaponSprite->SetSprite(weapon->weaponIconName);
    weaponNameLabel->text = weapon->weaponName;
    tweenTransform->SetBeginStateImmediately();
    tweenScale->SetBeginStateImmediately();
    spriteTween->SetBeginStateImmediately();
    spriteTween->Play(true);
    matrixWeapon->HideImmediatelyWeapons();
    // Must be over before MainSequence asks the grid for a cell. With the default delays that
    // happens after 0.2 + 1 = 1.2 seconds, later than the 1 second here. Shorter delays would look
    // for the cell before SetupWeapons has run.
    Scheduler::CallMethodWithDelay(this, &OpenWeaponPopup::ShowGrid, GRID_DELAY);
    StartRoutine(MainSequence());
}

void OpenWeaponPopup::ShowGrid() {
    matrixWeapon->SetupWeapons();
    matrixWeapon->ShowWeapons();
}

Routine OpenWeaponPopup::MainSequence() {
    // Read before the payment, so the stars start from the level that the player had until now.
    const int level = ProgressManager::Instance()->GetWeaponLevel(reward.weapon);
    fxGo = EffectManager::Instance()->PlayEffectWith(EffectType::ChooseWeaponRoulette, &weaponSprite->GetTransform(),
                                                     false);
    SetStars(level);
    Fade(true);
    OwedRewards::Pay(reward);
    co_await Seconds(delayForUpgdadeStars);
    // The level is also the index of the first unlit star: at level 2 the stars 0 and 1 are lit,
    // and star 2 lights up. At level 0 star 0 is lit already, and at the highest level no star is
    // left, so nothing happens in either case.
    if (level > 0 && static_cast<size_t>(level) < starSprites.size()) {
        UpgradeWeponLevel(static_cast<size_t>(level));
    }
    co_await Seconds(delayBeforStartArriveIcon);
    Fade(false);
    // If the grid has no cell for the weapon, the picture stays where it is, and the popup still
    // closes after its delay.
    if (MatrixWeaponCell* const cell = matrixWeapon->GetWeapon(reward.weapon)) {
        co_await FlyTo(*cell);
    }
    co_await Seconds(delayForClosePopup);
    VibrationManager::PlayVibration(VibrationType::ImpactHeavy);
    HideBehindCurtain();
}

// The first star belongs to everybody.
void OpenWeaponPopup::SetStars(int level) {
    for (size_t i = 0; i < starSprites.size(); ++i) {
        starSprites[i]->SetSprite(i == 0 || static_cast<int>(i) < level ? "star-lit" : "star-unlit");
    }
}

void OpenWeaponPopup::UpgradeWeponLevel(size_t star) {
    Sprite& sprite = *starSprites[star];
    sprite.SetSprite("star-lit");
    auto* const tween = sprite.Get<TweenScale>();
    tween->SetBeginStateImmediately();
    tween->Play(true);
    EffectManager::Instance()->PlayEffectWith(EffectType::UpgradeWeaponStar, &sprite.GetTransform(), 1, true);
}

// Name and stars.
void OpenWeaponPopup::Fade(bool isVisible) {
    weaponNameTweenColor->Play(isVisible);
    for (const Ref<Sprite>& star : starSprites) {
        star->Get<TweenColor>()->Play(isVisible);
    }
}

Routine OpenWeaponPopup::FlyTo(MatrixWeaponCell& cell) {
    AudioManager::Instance()->PlayAudioWithKey("doorButtonAppear");
    // The goal must be known before the tween is sent to its end.
    tweenTransform->endTransform = &cell.GetTransform();
    tweenTransform->SetEndState();
    tweenScale->SetEndState();
    // The cell opens only when the time of the flight is over, so that the picture is there first.
    co_await RealSeconds(tweenTransform->duration);
    matrixWeapon->OpenWeapon(&cell);
    EffectManager::Instance()->PlayEffectWith(EffectType::SelectWeapon, &tweenTransform->GetTransform(), 1, true);
    co_await Seconds(WAVE_DURATION);
    // BeginShow turns the picture on again for the next reward.
    weaponSprite->Owner().SetActive(false);
}

void OpenWeaponPopup::BeginHide(Callback onFinished, bool immediately, float delay) {
    CardsPopup::BeginHide(std::move(onFinished), immediately, delay);
    ObjectPoolHelper::ReturnToPool(fxGo);
}

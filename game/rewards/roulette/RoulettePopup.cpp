/*
 * Shows a chest's reward, already decided, on a wheel and then has it paid; nothing here draws a
 * prize. PrepareWheel fills the slots from RouletteManager, BeginShow starts the spin once the
 * popup is up, and from there the notices of the animation lead on: fading, celebrating and at
 * last EndAction. That either goes straight to HandOver or offers the player's other chests of the
 * kind, whose rewards join the queue and are seen in a row before HandOver. The queue belongs to
 * RouletteManager, and its front must still be there whenever CurrentReward is asked for.
 */
#include "RoulettePopup.h"

#include "AudioManager.h"
#include "BoneFollower.h"
#include "EffectManager.h"
#include "GUIManager.h"
#include "LocalisationManager.h"
#include "ProgressManager.h"
#include "Scheduler.h"
#include "VibrationManager.h"

COMPONENT(RoulettePopup);

static constexpr const char* SPIN_ANIMATION_NAME = "spin";
static constexpr float FADE_DELAY = 0.5f;
static constexpr float ROW_DELAY = 0.5f;  // the splash covers the change
static constexpr float EFFECT_SECONDS = 2;

void RoulettePopup::Describe(Fields& fields) {
    RewardPopup::Describe(fields);
    FIELDS(rouletteAnimation, slotTemplate, wedgeSprites, hideControl, chestLooks, chestNames, chestSprite,
           timeCloseDelay, getRewardCreateCoinsEffectDelay, coinsTransforms, gemsTransforms, multipleClaimLayouter,
           claimMultipleButton, skipMultipleButton, skipMultipleLabel, wheelSceneObject, scrollSceneObject, rewardRow,
           scrollCellTemplate, scrollClaimButton);
}

void RoulettePopup::Awake() {
    for (int i = 0; i < Roulette::TOTAL_SLOTS; ++i) {
        GUIRouletteSlot* const slot = Clone(slotTemplate, &rouletteAnimation->GetTransform());
        Ref(slot->Get<BoneFollower>())->bone = fmt::format("slot_{}", i);
        // The winner is a fixed index: what is won depends on the reward that lies there, not on
        // where the wheel stops.
        slot->IsWinnerSlot = i == Roulette::WINNER_SLOR_NUMBER;
        cachedSlots.emplace_back(slot);
    }
}

void RoulettePopup::OnEnable() {
    RewardPopup::OnEnable();
    Listen(rouletteAnimation->OnNotice, &RoulettePopup::RouletteAnimation_OnNotice);
    Listen(ProgressManager::CoinsUpdate, &RoulettePopup::ProgressManager_CoinsUpdate);
    Listen(ProgressManager::GemsUpdate, &RoulettePopup::ProgressManager_GemsUpdate);
    Listen(claimMultipleButton->OnClick, &RoulettePopup::ClaimMultipleButton_OnClick);
    Listen(skipMultipleButton->OnClick, &RoulettePopup::SkipMultipleButton_OnClick);
    Listen(scrollClaimButton->OnClick, &RoulettePopup::ScrollClaimButton_OnClick);
    multipleClaimLayouter->SetActive(false);
}

void RoulettePopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    PrepareWheel();
    RewardPopup::BeginShow(
        [this, onFinished] {
            if (onFinished) {
                onFinished();
            }
            // The spin waits until the popup is shown and the caller's callback, which may be
            // empty, has run.
            rouletteAnimation->SetAnimation(0, SPIN_ANIMATION_NAME, false);
        },
        immediately, delay);
}

void RoulettePopup::PrepareWheel() {
    const RouletteManager& roulette = *RouletteManager::Instance();
    wheelSceneObject->SetActive(true);
    scrollSceneObject->SetActive(false);
    hideControl->HideImmediately();
    // An earlier chest may have been shown here, so the track and pose of its spin go first.
    rouletteAnimation->ClearTracks();
    rouletteAnimation->SetToSetupPose();
    for (int i = 0; i < Roulette::TOTAL_SLOTS; ++i) {
        const RouletteReward& reward = roulette.CurrentRewards()[static_cast<size_t>(i)];
        cachedSlots[static_cast<size_t>(i)]->InitSlot(reward);
        // Items without a sprite in the map are skipped, and their wedge isn't touched.
        if (const auto wedge = wedgeSprites.find(reward.Item()); wedge != wedgeSprites.end()) {
            rouletteAnimation->SetSprite(rouletteAnimation->skeleton->FindSlot(fmt::format("wedge_{}", i)),
                                         wedge->second);
        }
    }
    if (const auto look = chestLooks.find(roulette.ChestType()); look != chestLooks.end()) {
        for (const Ref<SpriteTextMesh>& chestName : chestNames) {
            chestName->text = look->second.name;
        }
        chestSprite->SetSprite(look->second.sprite);
    }
}

// Spin_End is the only way from the wheel to EndAction: an animation without that notice would
// never get to the payout.
void RoulettePopup::RouletteAnimation_OnNotice(TrackEntry&, const std::string& notice) {
    if (notice == "Switch_Sound") {
        AudioManager::Instance()->PlayAudioWithKey("rouletteSpin");
        VibrationManager::PlayVibration(VibrationType::ImpactLight);
    } else if (notice == "Fade_Start") {
        Scheduler::CallMethodWithDelay(this, &RoulettePopup::FadeLosers, FADE_DELAY);
    } else if (notice == "Effects_Start") {
        CelebrateWinner();
    } else if (notice == "Spin_End") {
        EndAction();
    }
}

void RoulettePopup::FadeLosers() {
    hideControl->Show();
    for (const Ref<GUIRouletteSlot>& slot : cachedSlots) {
        slot->PrepareSlot();
    }
}

void RoulettePopup::CelebrateWinner() {
    static const std::map<RouletteRewardType, const char*> SOUNDS{
        {RouletteRewardType::Coins1, "rouletteWinFewCoins"},
        {RouletteRewardType::Coins2, "rouletteWinMediumCoins"},
        {RouletteRewardType::Coins3, "rouletteWinManyCoins"},
        {RouletteRewardType::Coins4, "rouletteWinManyCoins"},
    };
    cachedSlots[Roulette::WINNER_SLOR_NUMBER]->StartEffect();
    const RewardRequest& reward = RouletteManager::Instance()->CurrentReward();
    // Gems fit neither branch and get no sound here; weapon and tank cards share one.
    if (const auto sound = SOUNDS.find(reward.type); sound != SOUNDS.end()) {
        AudioManager::Instance()->PlayAudioWithKey(sound->second);
    } else if (reward.IsCards()) {
        AudioManager::Instance()->PlayAudioWithKey("rouletteWinWeapon");
    }
    VibrationManager::PlayVibration(VibrationType::ImpactHeavy);
}

// Of the same kind, besides this one.
int RoulettePopup::OtherChests() const {
    const ChestsType chest = RouletteManager::Instance()->CurrentReward().chest;
    // The opened chest counts as stock until its reward is paid, hence one less. With 12 chests 11
    // are left, cut to 9; with 1 it is 0, and EndAction claims without asking. A reward that came
    // from no stocked chest gives 0 whatever the count.
    const int count = ProgressManager::Instance()->GetChestsCountByType(chest) - 1;
    return chest == ChestsType::None ? 0 : std::min(count, MAX_CHESTS_ONE_TIME_OPENING);
}

void RoulettePopup::EndAction() {
    const int others = OtherChests();
    if (others < MIN_CHESTS_ONE_TIME_OPENING) {
        ClaimMultipleButton_OnClick();
        return;
    }
    skipMultipleLabel->text = fmt::format(
        "{} {}", others, LocalisationManager::LocalizedStringOrSource("ui.popup.roulette.button.claim.multiple"));
    multipleClaimLayouter->SetActive(true);
}

// Cards leave from the winner's place.
void RoulettePopup::ClaimMultipleButton_OnClick() {
    // Hidden first, so that a second press can't start another HandOver.
    multipleClaimLayouter->SetActive(false);
    StartRoutine(HandOver(cachedSlots[Roulette::WINNER_SLOR_NUMBER]->Position()));
}

// The position comes by value because the routine goes on after its caller has returned, when a
// reference could dangle. With coins and then cards in the queue, GetMoney pays the coins, the
// wait is 1 + 0.5 seconds by default, and GetRewards takes the cards. With cards in front there is
// no wait.
Routine RoulettePopup::HandOver(Vector3 startPosition) {
    RouletteManager& roulette = *RouletteManager::Instance();
    if (roulette.GetMoney()) {
        co_await RealSeconds(timeCloseDelay + getRewardCreateCoinsEffectDelay);  // the player sees it arrive
    }
    if (roulette.CurrentForGetRewards().empty()) {
        HideBehindCurtain();
    } else {
        // GetRewards tells the opener once the cards are through, so the popup's own callback is
        // emptied before it hides.
        onHandedOver = {};
        HideImmediately();
        roulette.GetRewards(startPosition);
    }
}

void RoulettePopup::SkipMultipleButton_OnClick() {
    multipleClaimLayouter->SetActive(false);
    // Worked out anew by the same rule as the label, while the first reward is still at the front
    // of the queue.
    RouletteManager::Instance()->AddChests(OtherChests());
    EffectManager::Instance()->PlayEffectWith(EffectType::FullSplash, &GetTransform(), EFFECT_SECONDS, true);
    Scheduler::CallMethodWithDelay(this, &RoulettePopup::ShowRow, ROW_DELAY);
}

void RoulettePopup::ShowRow() {
    wheelSceneObject->SetActive(false);
    scrollSceneObject->SetActive(true);
    scrollClaimButton->Owner().SetActive(true);
    // This popup has paid nothing yet, so the first chest's reward stands in the row with the
    // added ones.
    for (const RewardRequest& reward : RouletteManager::Instance()->CurrentForGetRewards()) {
        rewardRow->Add(scrollCellTemplate)->Init(reward);
    }
}

void RoulettePopup::ScrollClaimButton_OnClick() {
    // Keeps HandOver from being started twice; ShowRow brings the button back for the next batch.
    scrollClaimButton->Owner().SetActive(false);
    StartRoutine(HandOver(Position()));
}

void RoulettePopup::BeginHide(Callback onFinished, bool immediately, float delay) {
    rouletteAnimation->ClearTracks();
    for (const Ref<GUIRouletteSlot>& slot : cachedSlots) {
        slot->DeinitSlot();
    }
    // Otherwise the cells of this batch would still be there when ShowRow adds those of the next.
    rewardRow->Clear();
    RewardPopup::BeginHide(std::move(onFinished), immediately, delay);
}

void RoulettePopup::ProgressManager_CoinsUpdate(bool) {
    EffectManager::Instance()->PlayEffectWith(EffectType::DailyChooseCoins, coinsTransforms, EFFECT_SECONDS, true);
}

void RoulettePopup::ProgressManager_GemsUpdate(int) {
    EffectManager::Instance()->PlayEffectWith(EffectType::RouletteWinGems, gemsTransforms, EFFECT_SECONDS, true);
}

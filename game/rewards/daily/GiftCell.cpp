/*
 * Draws one day of the gift calendar and lets the player take today's gift. ShowPast, ShowFuture
 * and ShowToday each start with ShowGift, which fills the header, picture and amount, and then add
 * their own look. A tap claims through GiftManager; after that either the chest opens, or effects
 * play and the menu follows after a delay.
 */
#include "GiftCell.h"

#include "AudioManager.h"
#include "CustomPrefs.h"
#include "EffectManager.h"
#include "GameManager.h"
#include "LocalisationManager.h"
#include "PoolManager.h"
#include "Scheduler.h"
#include "SpriteDefinition.h"
#include "VibrationManager.h"

COMPONENT(GiftCell);

static const char* const HEADER_EVERY_DAY_TEXT = "ui.daily.gift.header.label.available";
static const char* const HEADER_CLAIMED_TEXT = "ui.daily.gift.header.label.claimed";
static constexpr float EFFECT_DURATION = 3;
static constexpr float MENU_DELAY = 1;

void GiftCell::Describe(Fields& fields) {
    FIELDS(backgroundSprite, headerLabel, giftSprite, giftSize, giftRewardLabel, claimedObject, claimedColor,
           shinePlace, claimButton, chest);
}

void GiftCell::OnEnable() {
    // Cells of other days have no button to listen to.
    if (claimButton) {
        Listen(claimButton->OnClick, &GiftCell::ClaimButton_OnClick);
    }
}

static std::string DayText(int day) {
    // Days count from 0 in the code and from 1 for the player.
    return fmt::format("{} {}", LocalisationManager::LocalizedStringOrSource(HEADER_EVERY_DAY_TEXT), day + 1);
}

const GiftInfo& GiftCell::ShowGift(int day, const std::string& header) {
    // A day outside the sequence throws here. The result refers into GiftManager's own list, so it
    // costs no copy.
    const GiftInfo& gift = GiftManager::Instance()->GiftSequence().info.at(static_cast<size_t>(day));
    headerLabel->text = header;
    giftRewardLabel->text = gift.isVisibleRewardText ? fmt::format("x{}", gift.rewardValue) : "";
    if (giftSprite->SetSprite(gift.spriteName)) {
        const Vector2 size = giftSprite->CurrentSprite()->size;
        // The smaller ratio fits the whole picture in the box without stretching it. In a box of
        // 250 by 120, a picture of 500 by 200 gets min(0.5, 0.6) = 0.5 and becomes 250 by 100.
        giftSprite->scale = Vector3(std::min(giftSize.x / size.x, giftSize.y / size.y));
    }
    return gift;
}

void GiftCell::ShowPast(int day, bool hasArrow) {
    ShowGift(day, HEADER_CLAIMED_TEXT);
    backgroundSprite->SetSprite(hasArrow ? "day-past-arrow" : "day-past");
    giftSprite->SetColor(claimedColor);
    giftRewardLabel->SetColor(claimedColor);
    claimedObject->SetActive(true);
}

void GiftCell::ShowFuture(int day, bool hasArrow) {
    const GiftInfo& gift = ShowGift(day, DayText(day));
    const bool isSpecial = gift.headerType == GiftHeaderType::Orange;
    // A special day keeps its own background even where an arrow would be due.
    backgroundSprite->SetSprite(isSpecial ? "day-special" : hasArrow ? "day-next-arrow" : "day-next");
    // Goes by the gift's type alone; whether a chest is paid in coins is settled on the day
    // itself, in ShowToday.
    if (gift.giftType == GiftType::Chest) {
        EffectManager::Instance()->PlayEffectWith(EffectType::DailyChestEffect, shinePlace, false);
    }
}

void GiftCell::ShowToday(int day) {
    const bool isChest = GiftManager::Instance()->IsChest(ShowGift(day, DayText(day)));
    giftSprite->Owner().SetActive(!isChest);
    chest->Owner().SetActive(isChest);
    // Kept so that the claim can give it back to the pool.
    shine = EffectManager::Instance()->PlayEffectWith(EffectType::DailyStars, shinePlace, false);
}

static void GoToMenu() { GameManager::Instance()->SetCurrentGameState(GameState::Menu); }

void GiftCell::ClaimButton_OnClick() {
    const CustomPrefs::Together together;
    // Hidden before anything else, so a second tap can't come in while the menu is still on its
    // way.
    claimButton->Owner().SetActive(false);
    if (!GiftManager::Instance()->ClaimGift()) {
        GoToMenu();  // the clock was put back meanwhile
        return;
    }
    ObjectPoolHelper::ReturnToPool(shine);
    // ClaimGift has moved on to the next day by now, so GiftManager would answer for the wrong
    // gift. What ShowToday made visible still tells which one this was.
    if (chest->Owner().IsActive()) {
        AudioManager::Instance()->PlayAudioWithKey("dailyGiftChest");
        chest->OpenProposal();
        return;
    }
    claimedObject->SetActive(true);
    EffectManager::Instance()->PlayEffectWith(EffectType::DailyChooseCoins, &giftSprite->GetTransform(),
                                              EFFECT_DURATION, true);
    AudioManager::Instance()->PlayAudioWithKey("dailyGiftCoins");
    VibrationManager::PlayVibration(VibrationType::ImpactLight);
    Scheduler::CallMethodWithDelay(this, GoToMenu, MENU_DELAY);
}

/*
 * Runs the calendar of daily gifts: which one is next, how long it takes and what it pays. The
 * position, the date and the choice of sequence are kept in ProgressManager, and the answers here
 * are worked out from them on each call. A rule handed to ProposalManager lets the menu offer the
 * gift.
 */
#include "GiftManager.h"

#include "AnalyticsManager.h"
#include "NotificationManager.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "RouletteManager.h"

COMPONENT(GiftManager);

// The lambdas look the manager up when they are called, so it needn't exist yet at this point.
static const BeforeFirstScene CONNECT([] {
    ProposalManager::rules[ProposalType::DailyGift] = {[] { return GiftManager::Instance()->IsGiftAvailable(); },
                                                       [] { return GiftManager::Instance()->GiftTimeNeed(); }};
});

void GiftInfo::Describe(Fields& fields) { FIELDS(giftType, headerType, isVisibleRewardText, spriteName, rewardValue); }

void SequenceFields::Describe(Fields& fields) { FIELDS(info, columnsNum); }

void GiftManager::Describe(Fields& fields) { FIELDS(giftSequence); }

// The first gift lets a newcomer wait for some hours only.
void GiftManager::Start() {
    ProgressManager& progress = *ProgressManager::Instance();
    if (progress.LastGiftDate() == DateTime::Min()) {
        // The date is set back so that 360 minutes of the wait remain: a start on Monday at 12:00
        // stores Sunday 18:00, and the gift is ready on Monday at 18:00.
        progress.SetLastGiftDate(ProposalManager::DateTimeNowWithOffSet() + TimeSpan::FromMinutes(MINUT_FIRST_GIFT) -
                                 TimeSpan::FromDays(DAYS_BETWEEN_GIFT));
    }
}

const SequenceFields& GiftManager::GiftSequence() const {
    return giftSequence.at(static_cast<size_t>(ProgressManager::Instance()->LastGiftStruct()));
}

int GiftManager::CurrentGiftNumber() const {
    const auto count = static_cast<int>(GiftSequence().info.size());
    // Keeps a saved number inside a sequence that is shorter than it: 9 of 7 gifts becomes 6. The
    // sequence must not be empty, as clamp needs an upper bound of at least 0.
    return std::clamp(ProgressManager::Instance()->LastGiftNumber(), 0, count - 1);
}

TimeSpan GiftManager::GiftTimeNeed() const {
    return ProposalManager::TimeNeed(TimeSpan::FromDays(DAYS_BETWEEN_GIFT),
                                     ProgressManager::Instance()->LastGiftDate());
}

bool GiftManager::IsChest(const GiftInfo& gift) const {
    return gift.giftType == GiftType::Chest && !RouletteManager::Instance()->IsNoWeaponsForUpgrade();
}

bool GiftManager::ClaimGift() {
    if (!IsGiftAvailable()) {
        return false;
    }
    const CustomPrefs::Together together;
    // Read before the number moves on, since payment and analytics are about this day.
    const int day = CurrentGiftNumber();
    const SequenceFields& sequence = GiftSequence();
    const GiftInfo& gift = sequence.info[static_cast<size_t>(day)];
    ProgressManager& progress = *ProgressManager::Instance();
    progress.SetLastGiftNumber((day + 1) % static_cast<int>(sequence.info.size()));
    progress.SetLastGiftDate(ProposalManager::DateTimeNowWithOffSet());
    progress.SetIsFirstGiftReceived(true);
    // Comes after the new date, from which the reminders are planned.
    NotificationManager::Instance()->UpdateNotifications();
    if (gift.giftType == GiftType::Gems) {
        progress.AddGems(gift.rewardValue);
    } else if (!IsChest(gift)) {
        progress.AddCoins(gift.rewardValue);
    }
    AnalyticsManager::SendEvent(AnalyticsKeys::DAILY_GIFT_CLAIMED, {{AnalyticsKeys::ParametersKeys::DAY, day}});
    return true;
}

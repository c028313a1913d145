/*
 * Decides which offers, popups and advertisements the player may see now, and how long the others
 * take. Each type of offer has a rule for its availability and its wait; the rules are set before
 * the first scene, here and by other managers. GetProposalType takes the first available offer by
 * priority, and Update announces it with its time about once a second. The other checks compare
 * counts and dates from ProgressManager with the limits in the fields. Waits are worked out by
 * TimeNeed, where zero means it is over.
 */
#include "ProposalManager.h"

#include "AdvertisingManager.h"
#include "ContentManager.h"
#include "LevelManager.h"
#include "LocalisationManager.h"
#include "ProgressManager.h"
#include "ProposalBase.h"
#include "Time.h"

COMPONENT(ProposalManager);

static const BeforeFirstScene CONNECT([] {
    // Hands over the clock used here, so that both sides count by the same time.
    ProgressServices::dateTimeNowWithOffSet = &ProposalManager::DateTimeNowWithOffSet;
    // Available with either chest, so this can hold while the wait of the timer chest is still
    // above zero.
    ProposalManager::rules[ProposalType::TimerChest] = {
        [] {
            return ProposalManager::Instance()->IsTimerChestAvailable() ||
                   ProgressManager::Instance()->IsVideoChestThere();
        },
        [] { return ProposalManager::Instance()->TimerChestTimeNeed(); }};
    ProposalManager::rules[ProposalType::VideoChest] = {[] {
        return ProgressManager::Instance()->IsNeedShowVideoChest() && !ProgressServices::isSubscriptionActive();
    }};
    // Steps back while the timer chest is ready, so the two aren't on offer together.
    ProposalManager::rules[ProposalType::AvailableChests] = {[] {
        return !ProposalManager::Instance()->IsTimerChestAvailable() &&
               std::ranges::any_of(ContentManager::Instance()->allChestsInfo,
                                   [](const ChestInfo& chest) { return chest.CountAvailable() > 0; });
    }};
    // What remains when none of the others can be shown. It asks their rules, so none of those may
    // ask for ChestShop in turn, or the calls would never end. A type without a rule counts as not
    // available.
    ProposalManager::rules[ProposalType::ChestShop] = {[] {
        return !ProposalManager::Instance()->IsAnyAvailable({ProposalType::TimerChest, ProposalType::VideoChest,
                                                             ProposalType::AvailableChests, ProposalType::StarterPack});
    }};
});

void ProposalManager::Describe(Fields& fields) {
    FIELDS(proposalsTemplates, proposalsPriority, minMatchesForTimerChest, battlesForChestShopButton,
           battleCountForDailyMissionShow, sessionCountForDailyMissionShow, battlesForUpgradeButton,
           sessionsForUpgradeButton, hoursToShowUpgradeButton, battlesForDiamondMembershipButton,
           sessionsForDiamondMembershipButton, hoursToShowDiamondMembershipButton, minMatchesForStarterPack,
           hoursNextPopupStarterPack, battlesForSubscription, battlesForCrossPromo, hoursNextPopup, minMatchesForRateUs,
           minMatchesForNoAds, hoursNextPopupNoAds, battlesForFirstInstagram, battlesForSecondInstagram,
           battlesForInvite, invitesCountForReward, startSessionNumber, hoursToShowOfferWall,
           hoursToShowNextOfferWallProposal, settingsPopupViewCountForInterstitial, matchesForInterstitialAfterSettings,
           arsenalScreenViewCountForInterstitial, matchesForInterstitialAfterArsenal, resultCountForInterstitial,
           matchesForInterstialAfterResult, inviteGemsReward, inviteCoinsReward, minutesFirstTimerChest,
           minutesSecondTimerChest, minutesThirdTimerChest, minutesNextTimerChest);
}

TimeSpan ProposalManager::TimeNeed(TimeSpan wait, const DateTime& since) {
    // What is left of the wait, and never less than zero: 24 hours begun 20 hours ago leave 4,
    // begun 30 hours ago they leave 0. Callers compare with an empty TimeSpan to see whether it is
    // over, which works only because of this lower limit. A start that lies ahead makes the wait
    // longer.
    return std::max(wait - (DateTimeNowWithOffSet() - since), TimeSpan());
}

// Which offer

bool ProposalManager::ProposalMenuConditionByType(ProposalType type) const {
    const auto rule = rules.find(type);
    // The end is checked first, so a type nobody has set a rule for is simply not available.
    return rule != rules.end() && rule->second.isAvailable();
}

bool ProposalManager::IsAnyAvailable(const std::vector<ProposalType>& types) const {
    return std::ranges::any_of(types, [this](ProposalType type) { return ProposalMenuConditionByType(type); });
}

// The free chest is the one worth waiting for.
ProposalType ProposalManager::GetProposalType() const {
    // The order of the list is the priority, and the search stops at the first offer whose rule
    // agrees.
    const auto offer = std::ranges::find_if(proposalsPriority,
                                            [this](ProposalType type) { return ProposalMenuConditionByType(type); });
    if (offer != proposalsPriority.end()) {
        return *offer;
    }
    // With nothing available, the timer chest is still named once enough battles are played, so
    // that its countdown can be shown. Before that there is no offer at all.
    return ProgressManager::Instance()->BattleCount() >= minMatchesForTimerChest ? ProposalType::TimerChest
                                                                                 : ProposalType::None;
}

ProposalBase* ProposalManager::GetProposalTemplateWithType(ProposalType type) const {
    // Empty entries in the list are skipped. The caller gets null when no template has this type,
    // and otherwise a plain pointer to an object that the list refers to.
    const auto found = std::ranges::find_if(
        proposalsTemplates, [type](const Ref<ProposalBase>& proposal) { return proposal && proposal->type == type; });
    return found == proposalsTemplates.end() ? nullptr : found->Get();
}

bool ProposalManager::IsChestShopButtonAvailable() const {
    return ProgressManager::Instance()->BattleCount() >= battlesForChestShopButton;
}

bool ProposalManager::ShouldDailyMissionButtonShow() const {
    const ProgressManager& progress = *ProgressManager::Instance();
    // The limit for sessions is a float, so the count is converted to match: a limit of 2.5 is
    // reached with the third session.
    return progress.BattleCount() >= battleCountForDailyMissionShow &&
           static_cast<float>(progress.TotalSessionsCount()) >= sessionCountForDailyMissionShow;
}

static bool HavePassed(int32_t hours, const DateTime& since) {
    return ProposalManager::TimeNeed(TimeSpan::FromHours(hours), since) == TimeSpan();
}

static bool IsButtonAvailable(int32_t battles, int32_t sessions, int32_t hours, const DateTime& since) {
    const ProgressManager& progress = *ProgressManager::Instance();
    // All three limits must be reached, and a count equal to its limit is enough.
    return HavePassed(hours, since) && progress.TotalSessionsCount() >= sessions && progress.BattleCount() >= battles;
}

bool ProposalManager::IsUpgradeButtonAvailable() const {
    return IsButtonAvailable(battlesForUpgradeButton, sessionsForUpgradeButton, hoursToShowUpgradeButton,
                             ProgressManager::Instance()->UpgradeButtonDate());
}

bool ProposalManager::IsDiamondMemvershipButtonAvailable() const {
    return IsButtonAvailable(battlesForDiamondMembershipButton, sessionsForDiamondMembershipButton,
                             hoursToShowDiamondMembershipButton, ProgressManager::Instance()->DiamondMembershipDate());
}

// For what the player hasn't done yet, and wasn't asked for lately.
static bool IsTimeToAsk(bool isDone, int32_t fromBattle, int32_t hours, const DateTime& lastTime) {
    // The wait begins at the last time of asking, so whoever shows the popup has to save that
    // date, or this stays true.
    return !isDone && ProgressManager::Instance()->BattleCount() >= fromBattle && HavePassed(hours, lastTime);
}

bool ProposalManager::IsStarterPackPopupAvailable() const {
    const ProgressManager& progress = *ProgressManager::Instance();
    return IsTimeToAsk(progress.StarterPackBought(), minMatchesForStarterPack, hoursNextPopupStarterPack,
                       progress.LastPopupStarterPackDate());
}

TimeSpan ProposalManager::PopupStarterPackTimer() {
    // A wait of zero turns TimeNeed into a countdown to a date ahead: 0 - (now - end) is end -
    // now. An end 3 hours ahead gives 3 hours, and one in the past gives zero.
    return TimeNeed(TimeSpan(), ProgressManager::Instance()->PopupStarterPackTimerEnd());
}

bool ProposalManager::IsStarterPackProposalAvailable() const {
    // The second part keeps the offer up while its countdown runs, even when the popup itself
    // isn't due again yet. A purchase ends both.
    return IsStarterPackPopupAvailable() ||
           (PopupStarterPackTimer() > TimeSpan() && !ProgressManager::Instance()->StarterPackBought());
}

void ProposalManager::BeginStarterPackProposal() {
    // A countdown that is already running is left alone, so opening the offer again doesn't make
    // it last longer.
    if (PopupStarterPackTimer() == TimeSpan()) {
        ProgressManager::Instance()->SetPopupStarterPackTimerEnd(DateTimeNowWithOffSet() +
                                                                 TimeSpan::FromHours(STARTERPACK_COUNTDOWN_TIMER));
    }
}

void ProposalManager::EndStarterPackProposal() {
    ProgressManager& progress = *ProgressManager::Instance();
    // Two things happen at once: the wait for the next popup begins, and the countdown is over
    // because its end is set to now. Without the second, the offer would stay up until its old
    // end.
    progress.SetLastPopupStarterPackDate(DateTimeNowWithOffSet());
    progress.SetPopupStarterPackTimerEnd(DateTimeNowWithOffSet());
}

// Who has bought something is left in peace.
bool ProposalManager::IsOfferWallAvailable() const {
    const ProgressManager& progress = *ProgressManager::Instance();
    return AdvertisingManager::Instance()->IsOfferwallAvailable() && !progress.IsAnyPurchaseAccomplish() &&
           HavePassed(hoursToShowOfferWall, progress.OfferWallFirstDate());
}

bool ProposalManager::IsOfferWallProposalAvailable() const {
    // Two waits have to be over, one since the first date of the offer wall and one since it was
    // last proposed.
    return IsOfferWallAvailable() &&
           HavePassed(hoursToShowNextOfferWallProposal, ProgressManager::Instance()->LastOfferWallProposalDate());
}

bool ProposalManager::IsRateUsAvailable() const {
    const ProgressManager& progress = *ProgressManager::Instance();
    // Asked only after a win. The wait of hoursNextPopup also serves both Instagram questions and
    // the invitation, each with a date of its own, so a change to it moves all four.
    return LevelManager::Instance()->LastLevelResultType == ResultScreenType::Win &&
           IsTimeToAsk(progress.WasPlayerRate(), minMatchesForRateUs, hoursNextPopup, progress.LastPopupRateUsDate());
}

bool ProposalManager::IsNoAdsPopupAvailable() const {
    const ProgressManager& progress = *ProgressManager::Instance();
    return IsTimeToAsk(progress.NoAdsBought(), minMatchesForNoAds, hoursNextPopupNoAds, progress.LastPopupNoAdsDate());
}

bool ProposalManager::IsNotifyPopupAvailable() const {
    // The flag is raised by NotificationManager after a gift or a chest, and the saved answer
    // outweighs it.
    return IsNotificationPopupNeedShow && !ProgressManager::Instance()->IsNotificationsPurchased();
}

bool ProposalManager::IsFirstInstagramAvailable() const {
    const ProgressManager& progress = *ProgressManager::Instance();
    return IsTimeToAsk(progress.IsSubscribedFirstInstagram(), battlesForFirstInstagram, hoursNextPopup,
                       progress.LastInstagramDate());
}

bool ProposalManager::IsSecondInstagramAvailable() const {
    const ProgressManager& progress = *ProgressManager::Instance();
    return IsTimeToAsk(progress.IsSubscribedSecondInstagram(), battlesForSecondInstagram, hoursNextPopup,
                       progress.LastSecondInstagramDate());
}

bool ProposalManager::IsInviteAvailable() const {
    const ProgressManager& progress = *ProgressManager::Instance();
    // Counts the matches of this session, where the other checks take all battles. The invitations
    // stop once the number needed for the reward is reached.
    return progress.CurrentSessionMatchesCount >= battlesForInvite && progress.InvitesCount() < invitesCountForReward &&
           progress.TotalSessionsCount() >= startSessionNumber && HavePassed(hoursNextPopup, progress.LastInviteDate());
}

// Free chests

int32_t ProposalManager::MinutesBetweenTimerChest() const {
    // Chooses the wait by the saved number of the last chest: 0, 1 and 2 have their own, and from
    // 3 on it stays the same. A negative number is treated as 0.
    switch (std::max(ProgressManager::Instance()->LastTimerChestNumber(), 0)) {
        case 0:
            return minutesFirstTimerChest;
        case 1:
            return minutesSecondTimerChest;
        case 2:
            return minutesThirdTimerChest;
        default:
            return minutesNextTimerChest;
    }
}

TimeSpan ProposalManager::TimerChestTimeNeed() const {
    return TimeNeed(TimeSpan::FromMinutes(MinutesBetweenTimerChest()),
                    ProgressManager::Instance()->LastTimerChestDate());
}

bool ProposalManager::IsTimerChestAvailable() const {
    // Both parts matter: with too few battles the wait may be over and the chest still not
    // available.
    return TimerChestTimeNeed() == TimeSpan() && ProgressManager::Instance()->BattleCount() >= minMatchesForTimerChest;
}

// Advertisements

static bool IsInterstitialAvailable(int32_t views, int32_t everyViews, int32_t fromBattle) {
    const ProgressManager& progress = *ProgressManager::Instance();
    // A limit of -1 means each time and 0 only while there are no views yet; a limit of 3 means 0,
    // 3, 6 and so on. Zero has to be sorted out before the modulo, which would divide by it.
    const bool isItsTurn = everyViews == -1 || (everyViews == 0 ? views == 0 : views % everyViews == 0);
    return isItsTurn && !progress.NoAdsBought() && progress.BattleCount() >= fromBattle;
}

bool ProposalManager::IsAvailableInterstitialAfterSettings() const {
    return IsInterstitialAvailable(ProgressManager::Instance()->SettinsViewCount(),
                                   settingsPopupViewCountForInterstitial, matchesForInterstitialAfterSettings);
}

bool ProposalManager::IsAvailableInterstitialAfterArsenal() const {
    return IsInterstitialAvailable(ProgressManager::Instance()->ArsenalViewCount(),
                                   arsenalScreenViewCountForInterstitial, matchesForInterstitialAfterArsenal);
}

bool ProposalManager::IsAvailableInterstitialAfterResult() const {
    // The battle count serves twice here, for the turn and for the lower limit: each 3rd result
    // from battle 5 on gives 6, 9, 12.
    return IsInterstitialAvailable(ProgressManager::Instance()->BattleCount(), resultCountForInterstitial,
                                   matchesForInterstialAfterResult);
}

// How long it takes

TimeSpan ProposalManager::ProposalTimeNeedWithType(ProposalType type) const {
    const auto rule = rules.find(type);
    // No rule gives zero, the same as an offer that is ready. Whoever needs to tell them apart
    // must also ask ProposalMenuConditionByType, as the badge of ProposalBase does.
    return rule != rules.end() ? rule->second.timeNeed() : TimeSpan();
}

std::string ProposalManager::GetProposalTimeString(TimeSpan time) const {
    if (time <= TimeSpan()) {
        // When the wait is over there is a text in place of the digits. If no battle has been
        // played and the timer chest is the offer, it is the one about playing a battle.
        const bool isBattleMissing =
            ProgressManager::Instance()->BattleCount() == 0 && GetProposalType() == ProposalType::TimerChest;
        return LocalisationManager::LocalizedStringOrSource(isBattleMissing ? "ui.proposals.free.chest.play.battle"
                                                                            : "ui.proposals.available");
    }
    // Parts of a second are dropped: 3725.9 seconds become 3725 and read 01 : 02 : 05.
    const int64_t seconds = time.ticks / TimeSpan::TICKS_PER_SECOND;
    return fmt::format("{:02} : {:02} : {:02}", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
}

void ProposalManager::Update() {
    // Unscaled time, so the countdown keeps its pace when the game runs slower or stands still.
    deltaUnscalledTime += Time::UnscaledDelta();
    if (deltaUnscalledTime < 1) {
        return;
    }
    // The fraction is kept, so the beat doesn't drift: 1.02 leaves 0.02 for the next round. A long
    // frame of 3.4 leaves 0.4 and gives one announcement, not three.
    deltaUnscalledTime -= std::floor(deltaUnscalledTime);
    // Finding the offer runs through the rules one by one, so that is spared when nobody listens.
    // Nothing is announced in the Open state either.
    if (ProposalTimeChange.HasSubscribers() && CurrentState != ProposalState::Open) {
        // Looked up once, so the time and the type in the event belong to the same offer.
        const ProposalType type = GetProposalType();
        ProposalTimeChange(GetProposalTimeString(ProposalTimeNeedWithType(type)), type);
    }
}

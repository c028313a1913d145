#pragma once

#include <map>

#include "DateTime.h"
#include "ProposalType.h"
#include "SingletonComponent.h"

class ProposalBase;

// What one kind of offer waits for. The rooms above hand theirs over before the game starts.
struct ProposalRule {
    std::function<bool()> isAvailable;
    std::function<TimeSpan()> timeNeed = [] { return TimeSpan(); };
};

// Decides which offer the main menu shows, and has the clock of all that comes back after some hours or days.
class ProposalManager : public SingletonComponent<ProposalManager> {
public:
    void Describe(Fields& fields);

    static constexpr double STARTERPACK_COUNTDOWN_TIMER = 1.5;  // hours in which it is offered

    static inline std::map<ProposalType, ProposalRule> rules;
    // Once a second, while nothing is being opened: the text of the menu's timer, and its offer.
    static inline Event<const std::string&, ProposalType> ProposalTimeChange;

    std::vector<Ref<ProposalBase>> proposalsTemplates;  // one of each type
    std::vector<ProposalType> proposalsPriority;        // the first one that is available is shown

    // From which battle or session on.
    int32_t minMatchesForTimerChest = 1;
    int32_t battlesForChestShopButton = 5;
    int32_t battleCountForDailyMissionShow = 3;
    float sessionCountForDailyMissionShow = 3;
    int32_t battlesForUpgradeButton = 5;
    int32_t sessionsForUpgradeButton = 5;
    int32_t hoursToShowUpgradeButton = 5;  // after the menu first asked for it
    int32_t battlesForDiamondMembershipButton = 5;
    int32_t sessionsForDiamondMembershipButton = 5;
    int32_t hoursToShowDiamondMembershipButton = 5;
    int32_t minMatchesForStarterPack = 6;
    int32_t hoursNextPopupStarterPack = 24;
    int32_t battlesForSubscription = 4;
    int32_t hoursNextPopup = 24;  // until the player is asked for the same favour again
    int32_t minMatchesForRateUs = 3;
    int32_t minMatchesForNoAds = 3;
    int32_t hoursNextPopupNoAds = 60;
    int32_t battlesForFirstInstagram = 5;
    int32_t battlesForSecondInstagram = 5;
    int32_t battlesForInvite = 5;  // of this run
    int32_t invitesCountForReward = 3;
    int32_t startSessionNumber = 2;     // for invitations
    int32_t battlesForCrossPromo = 5;   // the maker's other games
    int32_t hoursToShowOfferWall = 48;  // after the menu first asked for it
    int32_t hoursToShowNextOfferWallProposal = 72;

    // Advertisements come after every so many views, from some battle on. 0 is only before the first view, -1 is each
    // time.
    int32_t settingsPopupViewCountForInterstitial = 0;
    int32_t matchesForInterstitialAfterSettings = 0;
    int32_t arsenalScreenViewCountForInterstitial = 0;
    int32_t matchesForInterstitialAfterArsenal = 0;
    int32_t resultCountForInterstitial = 0;
    int32_t matchesForInterstialAfterResult = 0;

    // For an invitation to a friend.
    int32_t inviteGemsReward = 20;
    int32_t inviteCoinsReward = 3000;

    // Between two free chests: the first ones come sooner.
    int32_t minutesFirstTimerChest = 0;
    int32_t minutesSecondTimerChest = 10;
    int32_t minutesThirdTimerChest = 30;
    int32_t minutesNextTimerChest = 240;

    ProposalState CurrentState = ProposalState::None;
    bool IsNotificationPopupNeedShow = false;  // the player has got something that comes again

    static DateTime DateTimeNowWithOffSet() { return Clock::Now() + timeSpanOffset; }
    static TimeSpan TimeSpanOffset() { return timeSpanOffset; }
    static void SetTimeSpanOffset(TimeSpan value) { timeSpanOffset = value; }
    // What is left of a wait that began at a moment; never negative.
    static TimeSpan TimeNeed(TimeSpan wait, const DateTime& since);

    bool ProposalMenuConditionByType(ProposalType type) const;
    bool IsAnyAvailable(const std::vector<ProposalType>& types) const;
    ProposalType GetProposalType() const;
    ProposalBase* GetProposalTemplateWithType(ProposalType type) const;
    TimeSpan ProposalTimeNeedWithType(ProposalType type) const;
    // "04 : 59 : 07", or that it is ready.
    std::string GetProposalTimeString(TimeSpan time) const;

    bool IsChestShopButtonAvailable() const;
    bool ShouldDailyMissionButtonShow() const;
    bool IsUpgradeButtonAvailable() const;
    bool IsDiamondMemvershipButtonAvailable() const;
    bool IsStarterPackPopupAvailable() const;
    // Also while the time runs that its last offer has left.
    bool IsStarterPackProposalAvailable() const;
    // When to ask for which favour. Nothing asks yet: the popups for it come with their entries in
    // ProposalPopups::rules.
    bool IsRateUsAvailable() const;
    bool IsNoAdsPopupAvailable() const;
    bool IsNotifyPopupAvailable() const;
    bool IsFirstInstagramAvailable() const;
    bool IsSecondInstagramAvailable() const;
    bool IsInviteAvailable() const;
    static TimeSpan PopupStarterPackTimer();
    // Its time begins, unless it runs already.
    static void BeginStarterPackProposal();
    // The next one comes some hours later.
    static void EndStarterPackProposal();
    bool IsOfferWallAvailable() const;
    bool IsOfferWallProposalAvailable() const;
    bool IsTimerChestAvailable() const;
    TimeSpan TimerChestTimeNeed() const;

    bool IsAvailableInterstitialAfterSettings() const;
    bool IsAvailableInterstitialAfterArsenal() const;
    bool IsAvailableInterstitialAfterResult() const;

protected:
    void Update() override;

private:
    int32_t MinutesBetweenTimerChest() const;

    static inline TimeSpan timeSpanOffset;
    float deltaUnscalledTime = 0;
};

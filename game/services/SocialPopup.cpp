/*
 * Runs one popup that serves several purposes. InitPopup() switches on the content for a type and
 * sets handler, the one function behind all four content buttons; while it is empty, a press does
 * nothing. An invitation is rewarded when it is reported as sent, a subscription is recorded when
 * its page is opened, and the Instagram type takes its content from the active promo unit. The
 * close button notes a skip instead. Hiding empties the handler and gives back the effect.
 */
#include "SocialPopup.h"

#include "AnalyticsKeys.h"
#include "AnalyticsManager.h"
#include "Browser.h"
#include "EffectManager.h"
#include "InviteManager.h"
#include "KxPromoFetchManager.h"
#include "PoolManager.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "RouletteManager.h"
#include "Scheduler.h"
#include "WebRequest.h"
#include "WhileAlive.h"

using Keys = AnalyticsKeys::ParametersKeys;

COMPONENT(SocialPopup);

static constexpr float REWARD_DELAY = 0.2f;
static const std::string PROMO_PLACEMENT = "periodical_show";

// Puts the minutes played before an event's own parameters, so every event sent from here carries
// them.
static void SendEvent(std::string_view name, const Value::Members& parameters = {}) {
    Value::Members all{{Keys::MINUTES_GAME, ProgressManager::Instance()->TotalGameMinutes()}};
    all.insert(all.end(), parameters.begin(), parameters.end());
    AnalyticsManager::SendEvent(name, all);
}

void SocialPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(invite, like, comment, subscribe, inviteCoinsTextMesh, inviteGemsTextMesh, effectRoot, photoNetwork,
           firstAccount, secondAccount);
}

void SocialPopup::OnEnable() {
    GUIPopup::OnEnable();
    // One listener will do for all of them, since SetPopupState() leaves at most one content
    // active.
    for (const Content* const content : {&invite, &like, &comment, &subscribe}) {
        Listen(content->button->OnClick, &SocialPopup::ProcessOnClick);
    }
}

void SocialPopup::ProcessOnClick() {
    // A copy is run, because the handler may hide the popup, and BeginHide() empties the member
    // while its function would still be running.
    if (const std::function<void()> due = handler) {
        due();
    }
}

void SocialPopup::InitPopup(SocialPopupType type) {
    // What the last purpose left has to go first, its effect and its handler. Like and Comment set
    // no handler of their own, so without this they would run the old one.
    ReturnEffect();
    currentPopuptType = type;
    handler = {};
    SetPopupState(type);
    if (type == SocialPopupType::Invite) {
        InitInvitePopup();
    } else if (type == SocialPopupType::Instagram) {
        InitInstagramPopup();
    } else if (subscribe.cell->IsActive()) {
        // SetPopupState() has just switched this cell on for Subscribe, InstagramFirst and
        // InstagramSecond, so the cell stands for all three types.
        InitSubscribePopup();
    }
}

// Instagram matches none of the four, so everything is off until InitInstagramPopup() calls this
// again with the content it chose.
void SocialPopup::SetPopupState(SocialPopupType type) {
    invite.cell->SetActive(type == SocialPopupType::Invite);
    like.cell->SetActive(type == SocialPopupType::Like);
    comment.cell->SetActive(type == SocialPopupType::Comment);
    subscribe.cell->SetActive(type == SocialPopupType::Subscribe || type == SocialPopupType::InstagramFirst ||
                              type == SocialPopupType::InstagramSecond);
}

// Friends

void SocialPopup::InitInvitePopup() {
    const ProposalManager& proposals = *ProposalManager::Instance();
    inviteCoinsTextMesh->text = fmt::format("+{}", proposals.inviteCoinsReward);
    inviteGemsTextMesh->text = fmt::format("+{}", proposals.inviteGemsReward);
    handler = [this] { Invite(); };
    SendEvent(AnalyticsKeys::INVITE_SHOW);
}

void SocialPopup::Invite() {
    SendEvent(AnalyticsKeys::INVITE_TRY);
    // The try is counted even without a network. The popup then stays open with its handler, as it
    // does when the invitation isn't sent, so the player can press again.
    if (WebRequest::IsNetworkReachable()) {
        InviteManager::Instance()->Invite(WhileAlive(this, [this](bool isSent) {
            if (isSent) {
                RewardInvitation();
            }
        }));
    }
}

void SocialPopup::RewardInvitation() {
    // Lives until the end of the function, and so spans the count, the date and both rewards.
    const CustomPrefs::Together together;
    ProgressManager& progress = *ProgressManager::Instance();
    const ProposalManager& proposals = *ProposalManager::Instance();
    progress.SetInvitesCount(progress.InvitesCount() + 1);
    progress.SetLastInviteDate(ProposalManager::DateTimeNowWithOffSet());
    progress.AddGems(proposals.inviteGemsReward);
    progress.AddCoins(proposals.inviteCoinsReward);
    // Sent after the count went up, so the player's third invitation reports 3.
    SendEvent(AnalyticsKeys::INVITE_COMPLETED, {{Keys::IVITES_COUNT, progress.InvitesCount()}});
    Hide();
}

// Social networks

void SocialPopup::InitInstagramPopup() {
    const KxPromoFetcherUnit unit = KxPromoFetchManager::PromoFetcherActiveUnit(PROMO_PLACEMENT);
    if (unit.promoType == KxPromoType::Subscription) {
        SetPopupState(SocialPopupType::Like);
        return;
    }
    // Only the content changes here. currentPopuptType stays Instagram, and CloseButton_OnClick()
    // goes by that.
    SetPopupState(unit.promoType == KxPromoType::Comment ? SocialPopupType::Comment : SocialPopupType::Like);
    // The address is copied when the popup is set up, so a press opens the one that was active
    // then. An empty address just hides the popup.
    handler = [this, address = unit.promoURL] {
        if (!address.empty()) {
            KxPromoFetchManager::VisitActiveUnit(KxPromoVisitType::Opened, PROMO_PLACEMENT);
            OpenInBrowser(address);
        }
        Hide();
    };
}

void SocialPopup::InitSubscribePopup() {
    // Kept in a field, because ReturnEffect() must give it back when the popup hides or gets
    // another purpose.
    effect = EffectManager::Instance()->PlayEffectWith(EffectType::ChestNormalIdleBlue, effectRoot, false);
    handler = [this] { Subscribe(); };
    SendEvent(AnalyticsKeys::INSTAGRAM_SHOW);
}

void SocialPopup::Subscribe() {
    SendEvent(AnalyticsKeys::INSTAGRAM_TRY);
    const bool isFirst = currentPopuptType == SocialPopupType::InstagramFirst;
    const std::string& account = isFirst ? firstAccount : secondAccount;
    // The parts are joined as they are, so photoNetwork must bring whatever stands between it and
    // the name.
    OpenInBrowser(photoNetwork + account + "/");
    const CustomPrefs::Together together;
    ProgressManager& progress = *ProgressManager::Instance();
    // Recorded as soon as the page is opened; no answer from the network is awaited. A plain
    // Subscribe uses the second account but marks neither.
    if (isFirst) {
        progress.SetIsSubscribedFirstInstagram(true);
    } else if (currentPopuptType == SocialPopupType::InstagramSecond) {
        progress.SetIsSubscribedSecondInstagram(true);
    }
    if (RouletteManager::Instance()->DecideChest(RouletteChestType::Simple)) {
        // Given the progress manager and not this popup, which begins to hide right below; the
        // function uses nothing of the popup either.
        Scheduler::CallMethodWithDelay(
            &progress, [] { RouletteManager::Instance()->ShowChest(); }, REWARD_DELAY);
    }
    SendEvent(AnalyticsKeys::INSTAGRAM_COMPLETED, {{Keys::INSTAGRAM_TYPE, account}});
    Hide();
}

// The end

void SocialPopup::CloseButton_OnClick() {
    ProgressManager& progress = *ProgressManager::Instance();
    const DateTime now = ProposalManager::DateTimeNowWithOffSet();
    switch (currentPopuptType) {
        case SocialPopupType::Invite:
            // RewardInvitation() writes the same date, so skipping and inviting both move it.
            progress.SetLastInviteDate(now);
            SendEvent(AnalyticsKeys::INVITE_SKIP);
            break;
        case SocialPopupType::InstagramFirst:
            progress.SetLastInstagramDate(now);
            SendEvent(AnalyticsKeys::INSTAGRAM_SKIP);
            break;
        case SocialPopupType::InstagramSecond:
            progress.SetLastSecondInstagramDate(now);
            SendEvent(AnalyticsKeys::INSTAGRAM_SKIP);
            break;
        case SocialPopupType::Instagram:
            SendEvent(AnalyticsKeys::INSTAGRAM_SKIP);
            break;
        default:
            break;
    }
    KxPromoFetchManager::VisitActiveUnit(KxPromoVisitType::Skipped, PROMO_PLACEMENT);
    GUIPopup::CloseButton_OnClick();
}

// Afterwards the buttons stay without effect until InitPopup() is called again; showing the popup
// alone brings no handler back.
void SocialPopup::BeginHide(Callback onFinished, bool immediately, float delay) {
    handler = {};  // its button can still be touched
    ReturnEffect();
    GUIPopup::BeginHide(std::move(onFinished), immediately, delay);
}

// It has no end of its own.
void SocialPopup::ReturnEffect() {
    if (effect) {
        // The field is emptied before the effect is handed over, so a further call, such as
        // InitPopup() after a hide, returns nothing twice.
        ObjectPoolHelper::ReturnToPool(std::exchange(effect, nullptr));
    }
}

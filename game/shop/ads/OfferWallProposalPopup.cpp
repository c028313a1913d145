/*
 * Proposes the offerwall in a popup when ProposalManager finds it due. The popup notes when it was
 * shown and hides once its button has opened the wall.
 */
#include "OfferWallProposalPopup.h"

#include "AnalyticsManager.h"
#include "GUIManager.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "ProposalPopups.h"

COMPONENT(OfferWallProposalPopup);

static const BeforeFirstScene CONNECT([] {
    // Availability first, then the way to open it.
    ProposalPopups::rules[ProposalPopupType::OfferWall] = {
        [] { return ProposalManager::Instance()->IsOfferWallProposalAvailable(); },
        [] { GUIManager::ShowPopup(PopupType::OfferWallProposal); }};
});

void OfferWallProposalPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(offerWallButton);
}

void OfferWallProposalPopup::OnEnable() {
    GUIPopup::OnEnable();
    // The button raises this only after its network check, so offline the popup stays open.
    Listen(offerWallButton->OnOpened, &OfferWallProposalPopup::OfferWallButton_OnOpened);
}

void OfferWallProposalPopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    // Noted at showing, so a proposal counts however it is closed.
    ProgressManager::Instance()->SetLastOfferWallProposalDate(ProposalManager::DateTimeNowWithOffSet());
    AnalyticsManager::SendEvent(AnalyticsKeys::OFFERWALL_POPUP_SHOW);
    GUIPopup::BeginShow(std::move(onFinished), immediately, delay);
}

void OfferWallProposalPopup::CloseButton_OnClick() {
    GUIPopup::CloseButton_OnClick();
    // Only the close button counts as a skip; opening the wall calls Hide directly.
    AnalyticsManager::SendEvent(AnalyticsKeys::OFFERWALL_POPUP_SKIP);
}

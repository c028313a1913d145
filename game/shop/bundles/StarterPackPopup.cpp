/*
 * Registers the starter pack's popup with ProposalPopups and runs it while it is open. BeginShow
 * marks the first showing and begins the period before the base class shows the popup, LateUpdate
 * keeps the timer current, a sale sets off a flash, and BeginHide stores the date.
 */
#include "StarterPackPopup.h"

#include "EffectManager.h"
#include "GUIManager.h"
#include "KxStoreManager.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "ProposalPopups.h"

COMPONENT(StarterPackPopup);

// This rule doesn't ask for a store, unlike the chest shop item, so the popup can open without
// one.
static const BeforeFirstScene CONNECT([] {
    ProposalPopups::rules[ProposalPopupType::Starter] = {
        [] { return ProposalManager::Instance()->IsStarterPackPopupAvailable(); },
        [] { GUIManager::ShowPopup(PopupType::StarterPack); }};
});

void StarterPackPopup::Describe(Fields& fields) {
    GUIShopPopup::Describe(fields);
    FIELDS(timer, timerText, rootCell, leftRoot, rightRoot);
}

void StarterPackPopup::OnEnable() {
    GUIShopPopup::OnEnable();
    Listen(counter->OnSold, &StarterPackPopup::ShopCounter_OnSold);
}

void StarterPackPopup::ShopCounter_OnSold(const StoreItem&, bool) {
    constexpr float FLASH_DURATION = 1, FLASH_SCALE = 15;
    // The effect may be null, so only one that exists is scaled.
    if (SceneObject* const flash = EffectManager::Instance()->PlayEffectWith(EffectType::BackgroundStarterPack,
                                                                             rootCell, FLASH_DURATION, true)) {
        flash->GetTransform().SetLocalScale(Vector3(FLASH_SCALE));
    }
}

void StarterPackPopup::Start() {
    EffectManager::Instance()->PlayEffectWith(EffectType::LeftStarterPack, leftRoot, false);
    EffectManager::Instance()->PlayEffectWith(EffectType::RightStarterPack, rightRoot, false);
}

void StarterPackPopup::LateUpdate() {
    const TimeSpan left = ProposalManager::PopupStarterPackTimer();
    // At exactly zero the timer is already hidden, though its text is still written.
    timer->SetActive(left > TimeSpan());
    timerText->text = ProposalManager::Instance()->GetProposalTimeString(left);
}

void StarterPackPopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    ProgressManager& progress = *ProgressManager::Instance();
    if (!progress.IsShowFirstPopupStarterPack()) {
        // The flag is set before the event goes out, so a listener that reads it finds it true,
        // and the next showing raises no event.
        progress.SetIsShowFirstPopupStarterPack(true);
        ShowFirstStarterPackPopup();
    }
    // Who closes it finds the pack in the chest shop for a while, where there is a store.
    if (KxStoreManager::store) {
        ProposalManager::BeginStarterPackProposal();
    }
    GUIShopPopup::BeginShow(std::move(onFinished), immediately, delay);
}

void StarterPackPopup::BeginHide(Callback onFinished, bool immediately, float delay) {
    // The time of closing counts, not that of opening, and each later closing overwrites it.
    ProgressManager::Instance()->SetLastPopupStarterPackDate(ProposalManager::DateTimeNowWithOffSet());
    GUIShopPopup::BeginHide(std::move(onFinished), immediately, delay);
}

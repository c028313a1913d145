/*
 * Fills and runs the popup that sells the bundle for the last tank on offer. BeginShow points the
 * button at the bundle, draws the tank, its parts and the discount, and records the tank as shown,
 * so that TankOfferRules doesn't choose it again. While the popup is open, items received from the
 * store renew the discount, Update rewrites the time, and the purchase of this bundle starts the
 * celebration.
 */
#include "TankOfferProposalPopup.h"

#include "AnalyticsManager.h"
#include "ContentManager.h"
#include "GUIManager.h"
#include "GarageTank.h"
#include "LocalisationManager.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "SceneObjectExtension.h"
#include "ShopManager.h"
#include "TankOfferManager.h"
#include "TankType.h"

COMPONENT(TankOfferProposalPopup);

void TankOfferProposalPopup::Describe(Fields& fields) {
    GUIShopPopup::Describe(fields);
    FIELDS(tankNameLabel, tankRoot, tankOfferItemTemplate, offerItemsTop, offerItemsBottom, offerItemWidth, timer,
           tankOfferTimerLabel, sale, saleLabel, buySalesLabel);
}

void TankOfferProposalPopup::OnEnable() {
    GUIShopPopup::OnEnable();
    // Prices can arrive after the popup has opened, so the discount is worked out again whenever
    // items come in.
    Listen(ShopManager::OnItemsRecieved, &TankOfferProposalPopup::ShowSale);
    Listen(ShopManager::OnPurchaseSuccessful, &TankOfferProposalPopup::ShopManager_OnPurchaseSuccessful);
}

// Each tank is offered once.
static void RememberOffer(TankType tank) {
    // Works on a copy, which counts only once it goes back through the setter. A tank that is
    // already listed causes no write.
    std::vector<TankType> showed = ProgressManager::Instance()->ShowedOfferTanks();
    if (!Contains(showed, tank)) {
        showed.push_back(tank);
        ProgressManager::Instance()->SetShowedOfferTanks(showed);
    }
}

void TankOfferProposalPopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    const TankOfferStoreItem* const offer = TankOfferManager::LastTankOfferStoreItem();
    if (offer) {
        // The ID has to be in place before the base class shows the popup, or the button would
        // start out with its previous product. The counter needs at least one item for this.
        counter->items.front()->button->currentShopItemID = offer->ShopItemID();
    }
    GUIShopPopup::BeginShow(std::move(onFinished), immediately, delay);
    // Without a bundle or a known tank the popup still opens, but its contents stay as they were
    // and no tank is recorded.
    if (const GUITank* const tank = offer ? ContentManager::Instance()->GetTankByType(offer->tankType) : nullptr) {
        ShowTank(*tank);
        ShowItems(*tank, *offer);
        ShowSale();
        RememberOffer(tank->type);
    }
    timer->SetActive(TankOfferManager::HasTimer());
    AnalyticsManager::SendEvent(AnalyticsKeys::POPUP_UPGRADE_PACK_SHOW);
}

void TankOfferProposalPopup::ShowTank(const GUITank& tank) {
    tankNameLabel->text =
        fmt::format("{} {}", LocalisationManager::LocalizedStringOrSource("ui.popup.tankofferproposal.name.label"),
                    LocalisationManager::LocalizedStringOrSource(tank.tankName));
    // The popup can be shown again, and an earlier tank would otherwise stay beside the new one.
    DestroyAllChildren(*tankRoot);
    GarageTank::CreateInPopup(tank.type, tankRoot);
}

void TankOfferProposalPopup::ShowItems(const GUITank& tank, const TankOfferStoreItem& offer) {
    const std::vector<WeaponOfferInfo> weapons = offer.WeaponOfferInfos();
    const std::vector<ChestOfferInfo> chests = offer.ChestOfferInfos();
    // The 3 stands for the tank, the coins and the gems, whether or not the bundle has the last
    // two. The division rounds down, so an odd card goes to the bottom: 2 weapons and 2 chests
    // give 7 / 2 = 3 cards on top and 4 below.
    const size_t topCount = (weapons.size() + chests.size() + 3) / 2;
    size_t count = 0;
    const auto add = [&]() -> TankOfferItem& {
        const bool isOnTop = count < topCount;
        // The count runs on through both rows: with 3 cards on top, the fourth has count 3 and
        // lands in column 0 of the bottom row.
        const size_t column = isOnTop ? count : count - topCount;
        ++count;
        TankOfferItem* const item = Clone(tankOfferItemTemplate, isOnTop ? offerItemsTop : offerItemsBottom);
        item->GetTransform().SetLocalPosition({offerItemWidth * static_cast<float>(column), 0, 0});
        return *item;
    };
    // Both rows are emptied before the first card is added, or those of an earlier showing would
    // remain.
    DestroyAllChildren(*offerItemsTop);
    DestroyAllChildren(*offerItemsBottom);
    add().InitTankLayouter(tank, offer.tankCardsCount);
    for (const auto& [weapon, cards] : weapons) {
        add().InitWeaponLayouter(*ContentManager::Instance()->GetWeaponByType(weapon), cards);
    }
    for (const auto& [chest, chestCount] : chests) {
        add().InitChestLayouter(chest, chestCount);
    }
    if (offer.coinsCount > 0) {
        add().InitCoinsLayouter(offer.coinsCount);
    }
    if (offer.gemsCount > 0) {
        add().InitGemsLayouter(offer.gemsCount);
    }
}

void TankOfferProposalPopup::ShowSale() {
    const TankOfferStoreItem* const offer = TankOfferManager::LastTankOfferStoreItem();
    TankOfferStoreItem* const usual = TankOfferManager::LastTankOfferStoreSalesItem();
    // An empty price means that there is no item to compare with or that its price isn't known,
    // and either hides the whole discount.
    const std::string price = usual ? usual->LocalizePrice() : "";
    sale->SetActive(!price.empty());
    buySalesLabel->Owner().SetActive(!price.empty());
    if (offer && !price.empty()) {
        buySalesLabel->text = price;
        // Reckoned from the tiers, as the localized prices are only text: tier 5 against a usual
        // 10 gives 100 * (1 - 0.5), shown as "-50%". A price that isn't empty proves that the
        // usual item exists.
        saleLabel->text = fmt::format("-{:.0f}%", 100 * (1 - offer->PriceTier() / usual->PriceTier()));
    }
}

void TankOfferProposalPopup::Update() {
    tankOfferTimerLabel->text = TankOfferManager::Instance()->TankOfferTimeString();
}

void TankOfferProposalPopup::ShopManager_OnPurchaseSuccessful(StoreItem* item, bool) {
    // Other purchases can succeed while the popup listens. Items are compared by address, so the
    // shop has to return the same object for the same tank.
    if (item == TankOfferManager::LastTankOfferStoreItem()) {
        TankOfferManager::Instance()->CelebratePurchase();
    }
}

// Who has no time limit is asked once whether he means it.
void TankOfferProposalPopup::CloseButton_OnClick() {
    Hide([] {
        // The exchange sets the flag while reading it, so a second closing doesn't ask again. The
        // timer is tested first, which leaves the flag untouched for players who have one.
        if (!TankOfferManager::HasTimer() &&
            !std::exchange(ProgressManager::Instance()->IsTankOfferAlertPopupShowed, true)) {
            GUIManager::ShowPopup(PopupType::TankOfferAlert);
        }
    });
}

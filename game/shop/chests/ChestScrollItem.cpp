/*
 * Runs a shop cell for one kind of chest, which can be bought singly or as a pack for gems and
 * opened when the player has some. Init fills in the chest and its prices, and
 * RefreshCountOfAvailableChests then derives from the count what the cell shows. The refresh runs
 * again after a purchase, after chests were opened, and when the shop screen asks for it.
 */
#include "ChestScrollItem.h"

#include "AnalyticsKeys.h"
#include "AudioManager.h"
#include "MoneyShop.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "RouletteManager.h"
#include "SceneObjectExtension.h"

COMPONENT(ChestScrollItem);

static constexpr float EFFECT_SECONDS = 0.5f;

void ChestScrollItem::Describe(Fields& fields) {
    ChestShopScrollItem::Describe(fields);
    FIELDS(cellSprites, cellSprite, buyForGemsLayouter, buyOneByGemsButton, buyManyByGemsButton,
           buyOneByGemsBtnTextMesh, buyManyByGemsBtnTextMesh, buyByGemsTextMesh, activateObjectWhenDisable,
           deactivateObjectWhenDisable);
}

void ChestScrollItem::OnEnable() {
    ChestShopScrollItem::OnEnable();
    // The names cross on purpose of the layout: the button called "One" sells the pack and "Many"
    // sells a single chest. The handlers, the price labels in Init and the effect positions all
    // follow this crossing, so change them together.
    Listen(buyOneByGemsButton->OnClick, &ChestScrollItem::BuyManyByGemsButton_OnClick);
    Listen(buyManyByGemsButton->OnClick, &ChestScrollItem::BuyOneByGemsButton_OnClick);
    Listen(RouletteManager::OnMultipleChestsOpened, &ChestScrollItem::RefreshCountOfAvailableChests);
}

void ChestScrollItem::Init(const ChestInfo& chest) {
    currentChest = chest;
    // A type without an entry keeps the sprite that the cell already has.
    if (const auto look = cellSprites.find(chest.type); look != cellSprites.end()) {
        cellSprite->SetSprite(look->second);
    }
    // Has to come before the refresh below, which plays the animation that is created here.
    PlaceChest(chest.name, chest.type);
    buyOneByGemsBtnTextMesh->text = std::to_string(chest.gemPriceForMany);
    buyManyByGemsBtnTextMesh->text = std::to_string(chest.gemPriceForOne);
    // Entry 0 belongs to the pack and entry 1 to the single chest. at() throws if fewer than two
    // labels are set.
    buyByGemsTextMesh.at(0)->text = fmt::format("x{}", chest.countInPack);
    buyByGemsTextMesh.at(1)->text = "x1";
    RefreshCountOfAvailableChests();
}

// Opening needs a chest that is of use, while buying is shown only at a count of 0. With 3 crystal
// chests and nothing left to upgrade, neither part is shown, and the objects for the disabled
// state appear instead.
void ChestScrollItem::RefreshCountOfAvailableChests() {
    const int count = currentChest.CountAvailable();
    const bool isOfNoUse = IsOfNoUse();
    ShowCount(count);
    openLayouter->SetActive(count > 0 && !isOfNoUse);
    buyForGemsLayouter->SetActive(count <= 0);
    SwitchChestBackgroundEffect(count > 0 && !isOfNoUse);
    if (count > 0 && chestAnimation) {
        chestAnimation->PlayChestAppearAnimation();
    }
    SetAllActive(activateObjectWhenDisable, isOfNoUse);
    SetAllActive(deactivateObjectWhenDisable, !isOfNoUse);
}

// A crystal chest holds nothing but cards.
bool ChestScrollItem::IsOfNoUse() const {
    const RouletteManager& roulette = *RouletteManager::Instance();
    return currentChest.type == ChestsType::Crystal && roulette.IsNoTanksForUpgrade() &&
           roulette.IsNoWeaponsForUpgrade();
}

void ChestScrollItem::BuyManyByGemsButton_OnClick() {
    BuyChest(currentChest.gemPriceForMany, currentChest.countInPack, buyOneByGemsButton->GetTransform());
}

void ChestScrollItem::BuyOneByGemsButton_OnClick() {
    BuyChest(currentChest.gemPriceForOne, 1, buyManyByGemsButton->GetTransform());
}

// Exactly the price is enough; with less, the gem shop is proposed and nothing changes. Payment
// and chests belong to one Together scope, and the refresh comes last so that it counts the new
// chests.
void ChestScrollItem::BuyChest(int price, int count, const Transform& place) {
    ProgressManager& progress = *ProgressManager::Instance();
    if (progress.Gems() < price) {
        MoneyShop::Propose(PopupType::ShopGemsPopup);
        return;
    }
    AudioManager::Instance()->PlayAudioWithKey("buyChestByGemsFirst");
    if (SceneObject* const effect =
            EffectManager::Instance()->PlayEffectWith(EffectType::BuyGems, &GetTransform(), EFFECT_SECONDS, true)) {
        // The effect is started with the transform of the cell, so it is moved to the button that
        // was pressed.
        effect->GetTransform().SetPosition(place.Position());
    }
    const CustomPrefs::Together together;
    progress.AddGems(-price, currentChest.AnalyticsName(), AnalyticsKeys::ParametersKeys::PurchaseType::CHEST);
    currentChest.AddChests(count);
    RefreshCountOfAvailableChests();
}

// Nothing is subtracted here. The cell counts anew when RouletteManager::OnMultipleChestsOpened
// arrives.
void ChestScrollItem::GetButton_OnClick() {
    if (!IsOfNoUse() && currentChest.CountAvailable() > 0 && chestAnimation) {
        chestAnimation->PlayChestAnimation(true);
    }
}

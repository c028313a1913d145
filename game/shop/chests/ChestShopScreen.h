#pragma once

#include "CardShopScrollItem.h"
#include "CellRow.h"
#include "ChestScrollItem.h"
#include "ChestShopOffer.h"
#include "FreeChestScrollItem.h"
#include "GUIScreen.h"
#include "MenuEvents.h"

// The chest shop, in front of the menus: chests on one tab, and the cards of the day on the other.
class ChestShopScreen : public GUIScreen {
public:
    struct Tab {
        void Describe(Fields& fields) { FIELDS(button, sprite, label, content, row); }

        Ref<SpriteUIItem> button;
        Ref<Sprite> sprite;
        Ref<SpriteTextMesh> label;
        Ref<SceneObject> content;
        Ref<CellRow> row;
    };

    void Describe(Fields& fields);

    Tab chests, cards;
    std::string activeSprite, inactiveSprite;  // of the tabs
    Color activeLabelColor, inactiveLabelColor;
    Ref<FreeChestScrollItem> freeChestCellTemplate;
    Ref<ChestScrollItem> chestCellTemplate;
    Ref<CardShopScrollItem> cardScrollItemTemplate;
    std::vector<Ref<ChestShopOffer>> offerTemplates;  // behind the chests, while they hold
    Ref<SpriteTextMesh> cardsTimerLabel;              // until there are new ones
    Ref<SceneObject> notificationGO;                  // marks the tab of the cards
    Ref<SpriteUIItem> backButton;

protected:
    void OnEnable() override;
    void Start() override;
    void Update() override;
    void OnDisable() override { MenuEvents::OnChestShopShowing(false); }

private:
    void ChestsActivityButton_OnClick() { ChangeLayoutersVisibility(true); }
    void CardsActivityButton_OnClick();
    void BackButton_OnClick();
    void CardsManager_OnCardsStatesChanged();
    void ProgressManager_CoinsUpdate(bool isIncrease);
    void ProgressManager_GemsUpdate(int gems);
    void InitializeCardSlots();
    void RemoveOldOffers();
    void ChangeLayoutersVisibility(bool areChestsVisible);
    void ChangeNotificationLayouterVisibility();
    static bool ShouldBeginWithCards();

    std::vector<Ref<ChestShopOffer>> offers;
};

/*
 * Runs the popup of one garage box, from its count-down to the cards. ShowBox stores a box number,
 * and the other methods ask GarageBoxManager for that box again, so its state lives in the manager
 * and not here. Refresh redraws the labels and buttons from it when a box is added or the timer
 * changes. Claim begins the last stage: popupBox plays its opening, and InitializeCards then puts
 * the cards in its place.
 */
#include "BoxPopup.h"

#include "ArrayExtention.h"
#include "ContentManager.h"
#include "GarageBoxManager.h"
#include "LocalisationManager.h"
#include "MoneyShop.h"
#include "PoolManager.h"
#include "PopupType.h"
#include "SceneObjectExtension.h"
#include "StringExtension.h"

COMPONENT(BoxPopup);

// Indexes 0 to 6 come with every claim; 7 and 8 are the additional cards.
static constexpr int CARDS = 7;
static constexpr int ADDITIONAL_CARDS = 2;
static constexpr float CARD_DELAY = 0.1f;  // seconds from one to the next

void BoxPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(popupBoxTransform, openedBoxTransform, boxRoot, cardsCountLabel, timerRoot, timerLabel, roots, openButton,
           skipDiamondsButton, skipDiamondsLabel, skipAdsButton, skipAdsLabel, claimRewardButton,
           claimRewardForAdsButton, cardTemplate, fxTransform, cardsInRow, cardsInterval, cardsRowOffset, plusInterval);
}

void BoxPopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(openButton->OnClick, &BoxPopup::OpenButton_OnClick);
    Listen(skipDiamondsButton->OnClick, &BoxPopup::SkipDiamondsButton_OnClick);
    Listen(skipAdsButton->OnClick, &BoxPopup::SkipAdsButton_OnClick);
    Listen(claimRewardButton->OnClick, &BoxPopup::ClaimRewardButton_OnClick);
    Listen(claimRewardForAdsButton->OnClick, &BoxPopup::ClaimRewardForAdsButton_OnClick);
    Listen(GarageBoxManager::OnBoxAdded, &BoxPopup::GarageBoxManager_OnBoxAdded);
    Listen(GarageBoxManager::Instance()->Timer().OnTimerChanged, &BoxPopup::Timer_OnTimerChanged);
}

void BoxPopup::ShowBox(int number) {
    // The box and cards of an earlier showing must go before popupBox is overwritten, or nothing
    // here could destroy them any more.
    Clear();
    currentBoxNumber = number;
    popupBox =
        Clone(GarageBoxManager::Instance()->InitializeBoxWithNumber(number).info.popupBoxTemplate, popupBoxTransform);
    Refresh();
}

void BoxPopup::Clear() {
    if (popupBox) {
        Destroy(&popupBox->Owner());
    }
    // Exchanging empties the list as it is read, so a second Clear finds no card to destroy again.
    for (const auto& card : std::exchange(cards, {})) {
        Destroy(&card->Owner());
    }
    ObjectPoolHelper::ReturnToPool(std::exchange(fxBack, nullptr));
}

Box BoxPopup::CurrentBox() const { return GarageBoxManager::Instance()->InitializeBoxWithNumber(currentBoxNumber); }

void BoxPopup::Refresh() {
    GarageBoxManager& manager = *GarageBoxManager::Instance();
    const Box box = CurrentBox();
    const ChestInfoMessage& chest = box.info.infoMessage;
    ShowOnly(box.state, roots);
    openButton->Owner().SetActive(manager.IsAbleToOpen());
    boxRoot->SetActive(box.state != GarageBoxState::None);
    cardsCountLabel->text = std::to_string(chest.cards.size());
    const auto& localize = LocalisationManager::LocalizedStringOrSource;
    skipDiamondsLabel->text = localize("ui.popup.box.skip.diamonds.label") + std::to_string(chest.costReduction);
    // Whole minutes within the hour, with two digits: 900 seconds end the label in "15M".
    skipAdsLabel->text =
        localize("ui.popup.box.skip.ads.label") + fmt::format("{:02}M", chest.AdReductionTimeInSeconds() / 60 % 60);
    timerRoot->SetActive(box.state == GarageBoxState::Waiting || box.state == GarageBoxState::Timer);
    // A waiting box has no running timer, so its full opening time is shown instead.
    const int seconds = box.state == GarageBoxState::Waiting ? chest.OpenTimeInSeconds()
                                                             : static_cast<int>(manager.Timer().TimerInSeconds());
    timerLabel->text = GetTimeText(seconds);
}

void BoxPopup::OpenButton_OnClick() { GarageBoxManager::Instance()->StartTimerWithBoxNumber(currentBoxNumber); }

void BoxPopup::SkipDiamondsButton_OnClick() {
    AccountManager& account = *AccountManager::Instance();
    // Having exactly the price is enough; with less, the gem shop is proposed and no request is
    // sent.
    if (account.User().gems_KESTRA < CurrentBox().info.infoMessage.costReduction) {
        MoneyShop::Propose(PopupType::ShopGemsPopup);
        return;
    }
    // The seconds are read at the press: gems skip all the time left at that moment, an ad only
    // its fixed part.
    account.ChestReductionByGems(
        CurrentBox().info.chestUserInfo._id,
        SkipWhenAllowed(skipDiamondsButton, GarageBoxManager::Instance()->Timer().TimerInSeconds()));
}

void BoxPopup::SkipAdsButton_OnClick() {
    const GarageBoxInfo info = CurrentBox().info;
    AccountManager::Instance()->ChestReductionByAds(
        info.chestUserInfo._id,
        SkipWhenAllowed(skipAdsButton, static_cast<float>(info.infoMessage.AdReductionTimeInSeconds())));
}

// The button can't be pressed again until the game server has said something, or nothing.
AccountManager::Answer BoxPopup::SkipWhenAllowed(SpriteUIItem* button, float seconds) {
    button->SetEnabled(false);
    // The button may be gone when the answer comes, so it is held as a Ref and tested. The
    // callback uses nothing else of the popup.
    return [button = Ref(button), seconds](const WebAnswer& answer) {
        if (button) {
            button->SetEnabled(true);
        }
        // A failed answer gives the button back but skips no time.
        if (HTTPRequestManager::CheckStates(answer)) {
            GarageBoxManager::Instance()->SkipTime(seconds);
        }
    };
}

void BoxPopup::Claim(bool isNeedAdditionalCards) {
    // Set before the opening starts: None together with a popupBox is how CloseButton_OnClick
    // knows that the box is still opening.
    GarageBoxManager::Instance()->ChangeStateByBoxNumber(currentBoxNumber, GarageBoxState::None);
    fxBack = EffectManager::Instance()->PlayEffectWith(EffectType::ChestPopupIdle, fxTransform, false);
    popupBox->Open(
        [=, this, box = popupBox] {
            if (box) {
                InitializeCards(isNeedAdditionalCards);
            }
        },
        openedBoxTransform);
}

void BoxPopup::InitializeCards(bool isNeedAdditionalCards) {
    // From here on popupBox is null, which ends the opening stage for CloseButton_OnClick.
    Destroy(&std::exchange(popupBox, nullptr)->Owner());
    const int count = CARDS + (isNeedAdditionalCards ? ADDITIONAL_CARDS : 0);
    for (int i = 0; i < count; ++i) {
        ChestWeaponCard* const card = Clone(cardTemplate, fxTransform);
        // The cards start at the opened box and fly to their places one after another, the ninth
        // 0.8 seconds after the first.
        card->GetTransform().SetPosition(openedBoxTransform->Position());
        card->InitAndShow(RandomObject(ContentManager::Instance()->allWeapons), CardPosition(i, count),
                          CARD_DELAY * static_cast<float>(i), i >= CARDS);
        cards.emplace_back(card);
    }
}

// In rows around the middle; a gap sets the additional cards apart.
Vector3 BoxPopup::CardPosition(int card, int count) const {
    // Integer division finds the first card of the row. With nine cards, five in a row and the
    // default intervals, card 7 belongs to the row starting at 5. That row has four cards and a
    // width of 450 + 40 = 490, so card 7 stands at 300 + 40 - 245 = 95 and card 6 at -95.
    const int first = card / cardsInRow * cardsInRow;
    const int countInRow = std::min(cardsInRow, count - first);
    const bool hasGap = first + countInRow > CARDS;
    const float width = cardsInterval * static_cast<float>(countInRow - 1) + (hasGap ? plusInterval : 0);
    const float x = cardsInterval * static_cast<float>(card - first) + (card >= CARDS ? plusInterval : 0);
    // There are only two heights, so the cards must fit into two rows; the falling z gives each
    // card its own depth.
    return {x - width / 2, first == 0 ? cardsRowOffset : -cardsRowOffset, static_cast<float>(-card)};
}

// Nothing is closed before the player has seen all cards.
void BoxPopup::CloseButton_OnClick() {
    // While the box opens there are no cards yet, and all_of is true for an empty list. Without
    // this test a press would close the popup before the cards arrive.
    const bool isOpening = popupBox && CurrentBox().state == GarageBoxState::None;
    const bool areAllOpen = std::ranges::all_of(cards, [](const auto& card) { return card->IsOpened(); });
    if (!isOpening && areAllOpen) {
        GUIPopup::CloseButton_OnClick();
    }
    // A press with some card still closed only opens them all; the next press closes the popup.
    for (const auto& card : cards) {
        card->Open();
    }
}

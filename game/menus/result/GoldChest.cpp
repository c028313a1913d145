/*
 * Shows how near the player's coins are to the price of the gold chest, and swaps the progress bar
 * for a button once the chest can be had. InitializeGoldchest reads coins, price and owned chests
 * afresh, so it can run at any moment: on both events, when the show begins and when the bar has
 * finished.
 */
#include "GoldChest.h"

#include "EffectManager.h"
#include "ProgressManager.h"
#include "Time.h"
#include "VibrationManager.h"

COMPONENT(GoldChest);

void GoldChest::Describe(Fields& fields) {
    GUIControl::Describe(fields);
    FIELDS(chest, goldchestSprite, goldchestTweenScale, headerText, progressBarCell, progressBar, progressLabel, button,
           buttonText, coinIcon, goldchestBarDecreaseSpeed);
}

void GoldChest::OnEnable() {
    Listen(ProgressManager::CoinsUpdate, &GoldChest::ProgressManager_CoinsUpdate);
    Listen(ChestRecords::OnGoldChestCountChagned, &GoldChest::InitializeGoldchest);
}

void GoldChest::BeginShow(Callback onFinished, bool immediately, float delay) {
    GUIControl::BeginShow(std::move(onFinished), immediately, delay);
    InitializeGoldchest();
    // InitializeGoldchest may just have shown the button; the bar comes back so that it can be
    // seen filling first.
    ShowAvailable(false);  // until the bar is full
    StartRoutine(GoldchestBarRoutine());
}

void GoldChest::ProgressManager_CoinsUpdate(bool) { InitializeGoldchest(); }

void GoldChest::InitializeGoldchest() {
    const int32_t owned = ProgressManager::Instance()->NumberOfGoldChestsPurchased();
    const std::string price = chest->Item()->PriceCoinsString();
    ShowAvailable(owned > 0 || chest->Item()->IsEnoughCoins());
    progressBar->SetFillAmount(Filling());
    ShowCoins(ProgressManager::Instance()->Coins());
    // With a chest in stock the button shows a count such as "x2" instead of a price, so the coin
    // would mislead.
    coinIcon->SetActive(owned == 0);
    buttonText->text = owned > 0 ? fmt::format("x{}", owned) : price;
}

void GoldChest::ShowCoins(int32_t coins) {
    progressLabel->text = fmt::format("{} / {}", coins, chest->Item()->PriceCoinsString());
}

void GoldChest::ShowAvailable(bool isAvailable) {
    goldchestSprite->SetSprite(isAvailable ? "chest-Gold-closed" : "locked_gold_chest");
    headerText->text =
        isAvailable ? "ui.screen.result.goldchest.header.text.ready" : "ui.screen.result.goldchest.header.text.ammo";
    progressBarCell->SetActive(!isAvailable);
    button->Owner().SetActive(isAvailable);
}

float GoldChest::Filling() const {
    const auto price = static_cast<float>(chest->Item()->priceCoins);
    // Capped at a full bar: 50 coins of 200 give 0.25, and 300 of 200 give 1.
    return std::min(static_cast<float>(ProgressManager::Instance()->Coins()) / price, 1.0f);
}

Routine GoldChest::GoldchestBarRoutine() {
    constexpr float UNLOCKED_DURATION = 4;
    // The target is read again in each frame, so coins that arrive meanwhile lengthen the run. At
    // speed 1 a half full bar takes half a second.
    for (float filled = 0; filled < Filling(); filled += goldchestBarDecreaseSpeed * Time::Delta()) {
        progressBar->SetFillAmount(filled);
        ShowCoins(RoundToInt(filled * static_cast<float>(chest->Item()->priceCoins)));
        co_await NextFrame();
    }
    // The loop ends without drawing the exact target, so the true values are set here. This also
    // decides whether the button is active, which the next check relies on.
    InitializeGoldchest();
    if (button->Owner().IsActive()) {
        VibrationManager::PlayVibration(VibrationType::ImpactHeavy);
        goldchestTweenScale->SetBeginStateImmediately();
        goldchestTweenScale->Play(true);
        EffectManager::Instance()->PlayEffectWith(EffectType::UnlockedGoldChest, &goldchestSprite->GetTransform(),
                                                  UNLOCKED_DURATION, true);
    }
}

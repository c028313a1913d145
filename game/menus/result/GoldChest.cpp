#include "GoldChest.h"

#include "ProgressManager.h"
#include "Time.h"

COMPONENT(GoldChest);

void GoldChest::Describe(Fields& fields) {
    GUIControl::Describe(fields);
    FIELDS(chest, goldchestSprite, headerText, progressBarCell, progressBar, progressLabel, button, buttonText,
           coinIcon, goldchestBarDecreaseSpeed);
}

void GoldChest::OnEnable() {
    Listen(ProgressManager::CoinsUpdate, &GoldChest::ProgressManager_CoinsUpdate);
    Listen(ChestRecords::OnGoldChestCountChagned, &GoldChest::InitializeGoldchest);
}

void GoldChest::BeginShow(Callback onFinished, bool immediately, float delay) {
    GUIControl::BeginShow(std::move(onFinished), immediately, delay);
    InitializeGoldchest();
    StartRoutine(GoldchestBarRoutine());
}

void GoldChest::ProgressManager_CoinsUpdate(bool) { InitializeGoldchest(); }

void GoldChest::InitializeGoldchest() {
    const int32_t owned = ProgressManager::Instance()->NumberOfGoldChestsPurchased();
    const bool isAvailable = owned > 0 || chest->Item()->IsEnoughCoins();
    goldchestSprite->SetSprite(isAvailable ? "chest-Gold-closed" : "locked_gold_chest");
    headerText->text =
        isAvailable ? "ui.screen.result.goldchest.header.text.ready" : "ui.screen.result.goldchest.header.text.ammo";
    progressBarCell->SetActive(!isAvailable);
    progressBar->SetFillAmount(Filling());
    progressLabel->text =
        fmt::format("{} / {}", ProgressManager::Instance()->Coins(), chest->Item()->PriceCoinsString());
    button->Owner().SetActive(isAvailable);
    coinIcon->SetActive(owned == 0);
    buttonText->text = owned > 0 ? fmt::format("x{}", owned) : chest->Item()->PriceCoinsString();
}

float GoldChest::Filling() const {
    const auto price = static_cast<float>(chest->Item()->priceCoins);
    return std::min(static_cast<float>(ProgressManager::Instance()->Coins()) / price, 1.0f);
}

Routine GoldChest::GoldchestBarRoutine() {
    for (float filled = 0; filled < Filling(); filled += goldchestBarDecreaseSpeed * Time::Delta()) {
        progressBar->SetFillAmount(filled);
        co_await NextFrame();
    }
    progressBar->SetFillAmount(Filling());
}

#include "MoneyCounter.h"

#include "AudioManager.h"
#include "ProgressManager.h"

COMPONENT(MoneyCounter);

void MoneyCounter::Describe(Fields& fields) { FIELDS(label, isOfGems); }

void MoneyCounter::OnEnable() {
    if (isOfGems) {
        Listen(ProgressManager::GemsUpdate, &MoneyCounter::ProgressManager_GemsUpdate);
    } else {
        Listen(ProgressManager::CoinsUpdate, &MoneyCounter::ProgressManager_CoinsUpdate);
    }
    ShowAmount();
}

void MoneyCounter::ShowChange() {
    AudioManager::Instance()->PlayAudioWithKey("coinCounter");
    ShowAmount();
}

void MoneyCounter::ShowAmount() {
    const ProgressManager& progress = *ProgressManager::Instance();
    label->text = std::to_string(isOfGems ? progress.Gems() : progress.Coins());
}

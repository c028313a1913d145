/*
 * Keeps a counter equal to the coins or gems in ProgressManager. It listens only to the event of
 * its own currency, and each event plays a sound and reads the amount anew.
 */
#include "MoneyCounter.h"

#include "AudioManager.h"
#include "ProgressManager.h"

COMPONENT(MoneyCounter);

void MoneyCounter::Describe(Fields& fields) {
    GUIDynamicCounter::Describe(fields);
    FIELDS(isOfGems);
}

void MoneyCounter::OnEnable() {
    if (isOfGems) {
        Listen(ProgressManager::GemsUpdate, &MoneyCounter::ProgressManager_GemsUpdate);
    } else {
        Listen(ProgressManager::CoinsUpdate, &MoneyCounter::ProgressManager_CoinsUpdate);
    }
    // The first amount is set immediately and without the sound, since nothing has changed yet.
    ShowAmount(true);
}

void MoneyCounter::ShowChange() {
    AudioManager::Instance()->PlayAudioWithKey("coinCounter");
    ShowAmount(false);
}

void MoneyCounter::ShowAmount(bool immediately) {
    const ProgressManager& progress = *ProgressManager::Instance();
    SetValue(isOfGems ? progress.Gems() : progress.Coins(), immediately);
}

/*
 * Plays the sound in any case, then shows the shop only if its popup is found.
 */
#include "MoneyShop.h"

#include "AudioManager.h"
#include "GUIPopupManager.h"

void MoneyShop::Propose(PopupType shop) {
    AudioManager::Instance()->PlayAudioWithKey("noMoneyClick");
    if (GUIPopupManager::Instance()->ReturnPopupWithId(shop)) {
        GUIPopupManager::Instance()->ShowPopup(shop);
    }
}

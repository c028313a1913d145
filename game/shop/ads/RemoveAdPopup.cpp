/*
 * Adds bookkeeping around the base popup: an event goes out before it begins to show, and the
 * current date is stored before it begins to hide.
 */
#include "RemoveAdPopup.h"

#include "ProgressManager.h"

COMPONENT(RemoveAdPopup);

void RemoveAdPopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    ShowFirstPopupRemoveAds();
    GUIShopPopup::BeginShow(std::move(onFinished), immediately, delay);
}

void RemoveAdPopup::BeginHide(Callback onFinished, bool immediately, float delay) {
    ProgressManager::Instance()->SetLastPopupNoAdsDate(ProgressManager::DateTimeNowWithOffSet());
    GUIShopPopup::BeginHide(std::move(onFinished), immediately, delay);
}

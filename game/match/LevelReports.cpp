/*
 * Reports the start of a match to analytics and decides when the banner may be seen during a
 * battle. An interstitial hides the banner when it appears, and its end brings it back through
 * ShowBanner, which is also what the screens call.
 */
#include "AdvertisingManager.h"
#include "AnalyticsManager.h"
#include "ContentManager.h"
#include "CustomDebug.h"
#include "GUIManager.h"
#include "Level.h"
#include "LevelManager.h"
#include "LocalisationManager.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "Tank.h"

using Keys = AnalyticsKeys::ParametersKeys;

// Logs the missing type itself, which is why SendMatchFinishEvent can ignore the answer.
static bool HasType(const Level& level) {
    if (level.levelType == LevelType::None) {
        CustomDebug::LogError("LevelType is None");
    }
    return level.levelType != LevelType::None;
}

// Only the start is counted.
void Level::SendMatchFinishEvent() const { HasType(*this); }

void Level::SendMatchStartEvent() {
    if (!HasType(*this)) {
        return;
    }
    const LevelManager& choices = *LevelManager::Instance();
    const ProgressManager& progress = *ProgressManager::Instance();
    // Without a player's tank the saved choice is reported, and a type that the catalogue doesn't
    // know gets an empty name key.
    const GUITank* const tank =
        ContentManager::Instance()->GetTankByType(PlayerTank() ? PlayerTank()->tankType : choices.CurrentTankType());
    // The stored level counts from 0, the reported one from 1.
    const int level = progress.GetTankLevel(choices.currentSessionTankTypeLeftPlayer) + 1;
    AnalyticsManager::SendEvent(
        AnalyticsKeys::MATCH_START,
        {{Keys::MATCH_TYPE, GetCurrentMatchTypeForEventString()},
         {Keys::MINUTES_GAME, progress.TotalGameMinutes()},
         {Keys::CONTENT_TYPE, LocalisationManager::Instance()->GetTextByKey(tank ? tank->tankName : "")},
         {Keys::CONTENT_TYPE_LEVEL, std::to_string(level)}});
}

void Level::ShowBanner() {
    if (hasBanner && !ProgressManager::Instance()->NoAdsBought()) {
        AdvertisingManager::Instance()->ShowBanner();
    }
}

void Level::KxTapdaqManager_OnTapdaqInterstitialShow(bool isShown) {
    if (isShown) {
        AdvertisingManager::Instance()->HideBanner();
    }
}

// The pause popup brings the banner back itself.
void Level::KxTapdaqManager_OnTapdaqInterstitialFinish() {
    const AdvertisingManager& advertising = *AdvertisingManager::Instance();
    // The banner stays away while another video or interstitial is still on the screen.
    if (GUIManager::AcivePopupType() != PopupType::PausePopup && !advertising.IsVideoShowing() &&
        !advertising.IsInterstitialShowing()) {
        ShowBanner();
    }
}

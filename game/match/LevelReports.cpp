#include "AdvertisingManager.h"
#include "AnalyticsManager.h"
#include "ContentManager.h"
#include "CustomDebug.h"
#include "GUIManager.h"
#include "Level.h"
#include "LevelManager.h"
#include "LocalisationManager.h"
#include "ProgressManager.h"
#include "Tank.h"

// Empty for modes that nobody counts.
static const char* GetCurrentMatchTypeForEventString(LevelType type) {
    switch (type) {
        case LevelType::OneVsOneLevel:
            return "vsFriend";
        case LevelType::VsAILevel:
            return "vsBot";
        case LevelType::Multiplayer:
            return "vsPlayer";
        case LevelType::LevelTutorial:
            return "Tutorial";
        case LevelType::LevelTournament:
            return "Tournament";
        default:
            return "";
    }
}

void Level::SendMatchStartEvent() {
    if (levelType == LevelType::None) {
        CustomDebug::LogError("LevelType is None");
        return;
    }
    const LevelManager& choices = *LevelManager::Instance();
    const ProgressManager& progress = *ProgressManager::Instance();
    const GUITank* const tank =
        ContentManager::Instance()->GetTankByType(PlayerTank() ? PlayerTank()->tankType : choices.CurrentTankType());
    const int level = progress.GetTankLevel(choices.currentSessionTankTypeLeftPlayer) + 1;
    AnalyticsManager::SendEvent(
        "match_start", {{"match_type", GetCurrentMatchTypeForEventString(levelType)},
                        {"minutes_in_game", progress.TotalGameMinutes()},
                        {"content_type", LocalisationManager::Instance()->GetTextByKey(tank ? tank->tankName : "")},
                        {"content_type_lvl", std::to_string(level)}});
}

void Level::ShowBanner() {
    if (levelType != LevelType::LevelTutorial && !ProgressManager::Instance()->NoAdsBought()) {
        AdvertisingManager::Instance()->ShowBanner();
    }
}

void Level::AdvertisingManager_OnInterstitialAdStart() { AdvertisingManager::Instance()->HideBanner(); }

// The pause popup brings the banner back itself.
void Level::AdvertisingManager_OnInterstitialAdFinish(bool) {
    const AdvertisingManager& advertising = *AdvertisingManager::Instance();
    if (GUIManager::AcivePopupType() != PopupType::PausePopup && !advertising.IsVideoShowing() &&
        !advertising.IsInterstitialShowing()) {
        ShowBanner();
    }
}

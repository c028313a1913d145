#pragma once

#include <map>

#include "KxLocalUserGPGS.h"
#include "KxSocialGPGS.h"
#include "SingletonComponent.h"

// Signs the player in at the phone's social platform, and speaks with it about achievements and leaderboards. Nobody
// starts it yet, so the player stays signed out.
class GameCenterManager : public SingletonComponent<GameCenterManager> {
public:
    static constexpr const char* LEADERBOARD_ID = "stars";

    using Answer = KxSocialGPGS::Answer;
    struct Score {
        KxNativeScore score;
        std::string userName;
    };
    // None of a player who has no score, or no name.
    using ScoresAnswer =
        std::function<void(bool isSuccessful, const std::optional<Score>& own, const std::optional<Score>& rival)>;

    static inline Event<bool> OnAuthentication;
    // Those that the player has reached on any of his devices.
    static inline Event<const std::vector<std::string>&> OnAchievementsLoaded;

    static inline bool isAuthenticated = false;

    std::map<std::string, std::string> leaderBoards;  // the platform's names of ours
    float authenticationTimeout = 10;                 // real seconds

    std::string UserID() const { return isAuthenticated ? KxLocalUserGPGS::Instance()->id : ""; }
    std::string UserName() const { return isAuthenticated ? KxLocalUserGPGS::Instance()->userName : ""; }

    // Offline after a while without an answer.
    void Initialize() { StartRoutine(DelayedInitialization()); }
    // Once in a run: a second call does nothing.
    void TryLoginUser(const Answer& callback = {});

    void ReportLeaderboardScore(const std::string& levelID, int64_t score, const Answer& callback);
    void LoadLeaderboardScore(const std::string& levelID, const ScoresAnswer& callback);
    void OpenLeaderboard();

private:
    Routine DelayedInitialization();
    Routine SafeGameCenterInitialization();
    Routine LoadAchievements();
    void SetAuthenticated(bool value);
    // Tries to sign in first, if that wasn't tried before.
    void AfterLogin(const Answer& action);

    bool triedAuthenticate = false;
    bool isInitializing = false;
};

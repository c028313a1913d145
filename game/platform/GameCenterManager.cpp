/*
 * Signs the player in by two ways that share isAuthenticated, and uses the result for achievements
 * and leaderboards. Initialize starts a routine that waits, signs in within a time limit and then
 * loads the achievements. The leaderboard methods go through AfterLogin instead, which signs in on
 * demand, once for each object. Both ways end in SetAuthenticated, so listeners of
 * OnAuthentication hear of a refusal too.
 */
#include "GameCenterManager.h"

#include "CustomDebug.h"
#include "KxLocalUserGPGS.h"
#include "Time.h"
#include "WebRequest.h"
#include "WhileAlive.h"

COMPONENT(GameCenterManager);

// In seconds.
static constexpr float INITIALIZATION_DELAY = 2;
static constexpr float LONGEST_ACHIEVEMENTS_WAIT = 5;

static constexpr int SCORE_COUNT = 25;

// Gives up after some real seconds.
static Routine WaitFor(std::function<bool()> isAnswered, float longestWait) {
    // The wait ends the same way for an answer and for the time limit, so the caller has to look
    // at its answer afterwards.
    const float end = Time::RealNow() + longestWait;
    co_await Until([=] { return isAnswered() || Time::RealNow() >= end; });
}

// Signing in

Routine GameCenterManager::DelayedInitialization() {
    co_await EndOfFrame();
    co_await Seconds(INITIALIZATION_DELAY);
    // Without a network neither isInitializing nor triedAuthenticate is set, so a later
    // leaderboard request can still try to sign in.
    if (WebRequest::IsNetworkReachable()) {
        co_await SafeGameCenterInitialization();
    } else {
        CustomDebug::LogWarning("GameCenterManager: 无网络连接，跳过Game Center初始化");
    }
}

Routine GameCenterManager::SafeGameCenterInitialization() {
    // As long as this is set, TryLoginUser does nothing and AfterLogin answers at once with the
    // present state.
    isInitializing = true;
    CustomDebug::Log("GameCenterManager: 尝试登录Game Center...");
    KxSocialGPGS::Activate();
    // Shared with the callback, which may come after the wait has given up: it then still has a
    // valid place to write to, though nobody reads it.
    const auto answer = std::make_shared<std::optional<bool>>();
    if (KxLocalUserGPGS::Instance()) {
        KxLocalUserGPGS::Instance()->Authenticate([answer](bool isSignedIn) { *answer = isSignedIn; });
        co_await WaitFor([answer] { return answer->has_value(); }, authenticationTimeout);
        // Tests whether there was an answer at all, not what it was: a refusal within the time
        // gives no warning here.
        if (!*answer) {
            CustomDebug::LogWarning("GameCenterManager: 认证超时 ({}秒)", authenticationTimeout);
        }
    }
    // No answer in time counts as a refusal, and so does a platform without a local user.
    SetAuthenticated(answer->value_or(false));
    isInitializing = false;
    if (isAuthenticated) {
        CustomDebug::Log("GameCenterManager: 认证成功，加载成就数据");
        co_await LoadAchievements();
    } else {
        CustomDebug::Log("GameCenterManager: 认证失败，使用离线模式");
    }
}

void GameCenterManager::SetAuthenticated(bool value) {
    isAuthenticated = value;
    OnAuthentication(value);
}

void GameCenterManager::TryLoginUser(const Answer& callback) {
    if (triedAuthenticate || isInitializing) {
        return;
    }
    // Stays set after a refusal, so later requests get false at once instead of asking the player
    // again.
    triedAuthenticate = true;
    const auto finish = WhileAlive(this, [this, callback](bool isSignedIn) {
        SetAuthenticated(isSignedIn);
        if (callback) {
            callback(isSignedIn);
        }
    });
    if (KxLocalUserGPGS::Instance()) {
        KxLocalUserGPGS::Instance()->Authenticate(finish);
    } else {
        finish(false);
    }
}

void GameCenterManager::AfterLogin(const Answer& action) {
    // An attempt that is still running counts as well: the action then gets false immediately and
    // doesn't wait for the outcome.
    if (isAuthenticated || triedAuthenticate || isInitializing) {
        action(isAuthenticated);
    } else {
        TryLoginUser(action);
    }
}

// Achievements and scores

Routine GameCenterManager::LoadAchievements() {
    const auto answer = std::make_shared<std::optional<std::vector<KxNativeAchievement>>>();
    KxSocialGPGS::LoadAchievements([answer](const auto& achievements) { *answer = achievements; });
    co_await WaitFor([answer] { return answer->has_value(); }, LONGEST_ACHIEVEMENTS_WAIT);
    std::vector<std::string> reachedIds;
    // Without an answer in time the list is empty, and OnAchievementsLoaded still fires.
    for (const KxNativeAchievement& achievement : answer->value_or(std::vector<KxNativeAchievement>())) {
        CustomDebug::Log("GameCenterManager: 成就 - {}, 完成: {}, 进度: {}%", achievement.id, achievement.IsCompleted(),
                         achievement.PercentCompleted());
        if (achievement.IsCompleted()) {
            reachedIds.push_back(achievement.id);
        }
    }
    OnAchievementsLoaded(reachedIds);
}

void GameCenterManager::ReportLeaderboardScore(const std::string& levelID, int64_t score, const Answer& callback) {
    // The callback must not be empty: unlike in TryLoginUser, it is called unchecked when the
    // player is signed out or the level has no board.
    AfterLogin([=, this](bool isSignedIn) {
        const auto board = leaderBoards.find(levelID);
        if (isSignedIn && board != leaderBoards.end()) {
            KxSocialGPGS::ReportScore(score, board->second, callback);
        } else {
            callback(false);
        }
    });
}

static std::optional<GameCenterManager::Score> MakeScore(const std::vector<KxNativeScore>& scores,
                                                         const std::string& userName) {
    return scores.empty() || userName.empty() ? std::nullopt
                                              : std::optional(GameCenterManager::Score{scores.front(), userName});
}

void GameCenterManager::LoadLeaderboardScore(const std::string& levelID, const ScoresAnswer& callback) {
    AfterLogin([=, this](bool isSignedIn) {
        const auto found = leaderBoards.find(levelID);
        if (!isSignedIn || found == leaderBoards.end()) {
            callback(false, std::nullopt, std::nullopt);
            return;
        }
        // Copied, because the answers below may come after this function has returned.
        const std::string board = found->second, userName = UserName();
        const auto load = [board](KxLeaderboardType type, const auto& answer) {
            KxSocialGPGS::LoadScores(board, type, KxTimeScope::AllTime, SCORE_COUNT, answer);
        };
        // Three requests in a row, each started by the answer to the one before: the player's own
        // score, the best scores, then the name of the best player. The callback comes after the
        // last.
        load(KxLeaderboardType::CurrentPlayer, [=](const std::vector<KxNativeScore>& own) {
            load(KxLeaderboardType::Top, [=](const std::vector<KxNativeScore>& best) {
                const std::string rival = best.empty() ? "" : best.front().playerId;
                KxSocialGPGS::loadUserName(rival, [=](const std::string& rivalName) {
                    // One score of either kind is enough for success, so a successful answer can
                    // still lack the own score or the rival's.
                    const bool isThere = !own.empty() || !best.empty();
                    callback(isThere, MakeScore(own, userName), MakeScore(best, rivalName));
                });
            });
        });
    });
}

void GameCenterManager::OpenLeaderboard() {
    AfterLogin([](bool isSignedIn) {
        if (isSignedIn) {
            KxSocialGPGS::ShowLeaderboardUI();
        }
    });
}

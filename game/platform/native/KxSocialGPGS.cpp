/*
 * Passes requests about achievements and leaderboards to the phone's library through Phone, each
 * as a static call by name. Results come back through callbacks wrapped by KxAndroidJavaCallback.
 * Lists arrive as JSON text and become records before the caller gets them. No state is kept here
 * between calls.
 */
#include "KxSocialGPGS.h"

#include "Json.h"
#include "KxAndroidJavaCallback.h"
#include "KxAndroidJavaSingletone.h"
#include "KxGPGSSettings.h"

using Phone = KxAndroidJavaSingletone<KxSocialGPGS>;

// What can't be read is an empty list.
template <class Record>
static NativeProxyCallback ListReader(const KxSocialGPGS::ListAnswer<Record>& callback) {
    // The caller's function is copied into the wrapper, so an answer may come after this function
    // has returned.
    return KxAndroidJavaCallback::ProxyCallback([callback](const std::string& answer) {
        callback(Json::Deserialize<std::vector<Record>>(answer).value_or(std::vector<Record>()));
    });
}

void KxSocialGPGS::Activate() {
    CustomDebug::Log("Activate social for Android");
    Phone::CallStatic("KxSocialGPGSInit", KxGPGSSettings::Instance()->webClientId);
}

void KxSocialGPGS::ReportProgress(const std::string& achievementId, double progress, const Answer& callback) {
    // Anything but exactly 100 is refused before this call returns: 99.9 gives false, and the
    // phone hears nothing.
    if (progress != 100) {
        callback(false);
        return;
    }
    Phone::CallStatic("KxSocialGPGSUnlockAchievement", achievementId, KxAndroidJavaCallback::ProxyCallback(callback));
}

void KxSocialGPGS::LoadAchievements(const ListAnswer<KxNativeAchievement>& callback) {
    Phone::CallStatic("KxSocialGPGSLoadAchievements", ListReader(callback));
}

void KxSocialGPGS::ReportScore(int64_t score, const std::string& leaderboardId, const Answer& callback) {
    Phone::CallStatic("KxSocialGPGSSubmitScore", score, leaderboardId, KxAndroidJavaCallback::ProxyCallback(callback));
}

// The player's own place comes alone, others as a list.
void KxSocialGPGS::LoadScores(const std::string& leaderboardId, KxLeaderboardType type, KxTimeScope timeScope,
                              int32_t rowCount, const ListAnswer<KxNativeScore>& callback) {
    // For CurrentPlayer the text is a single object, which becomes a list of one. If it can't be
    // read, the list is empty, as with ListReader.
    const NativeProxyCallback reader =
        type == KxLeaderboardType::CurrentPlayer
            ? KxAndroidJavaCallback::ProxyCallback([callback](const std::string& answer) {
                  const auto own = Json::Deserialize<KxNativeScore>(answer);
                  callback(own ? std::vector{*own} : std::vector<KxNativeScore>());
              })
            : ListReader(callback);
    // Both enums cross as their numbers, so Centered goes as 1 and AllTime as 2.
    Phone::CallStatic("KxSocialGPGSLoadScores", leaderboardId, static_cast<int32_t>(type),
                      static_cast<int32_t>(timeScope), rowCount, reader);
}

void KxSocialGPGS::ShowLeaderboardUI() { Phone::CallStatic("KxSocialGPGSShowLeaderboardUI"); }

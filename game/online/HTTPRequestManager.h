#pragma once

#include "LoginMessages.h"
#include "SavedSecret.h"
#include "Scheduler.h"
#include "WebRequest.h"

// The way to the game server. It knows who the player is there, logs in, and renews what expires.
// The sources: HTTPRequestManager (requests), HTTPRequestManagerLogin (accounts and their tokens).
class HTTPRequestManager : public SingletonComponent<HTTPRequestManager> {
public:
    using Result = std::function<void(bool isSuccessful)>;
    // Without an answer, its status is 0.
    using Answer = std::function<void(const WebAnswer&)>;

    void Describe(Fields& fields);

    std::string server_URL;  // ends with "/"; without one, no question gets an answer
    uint8_t maxConnectionPerServer = 4;
    bool keepAliveDefaultValue = true;
    int32_t maxConnectionIdleTime = 120;  // seconds, as all times here
    bool isCookiesEnabled = true;
    int32_t connectTimeout = 20;
    int32_t requestTimeout = 60;
    bool isEnableProxy = false;
    std::string proxyUri;

    static inline Event<> OnSuccessfulLogin;  // or new tokens: everything may be asked from now on
    static inline Event<const ErrorResponseMessage&> OnResponseError;

    SAVED_SECRET(XAuthToken, "x_auth_token")
    SAVED_SECRET(RefreshToken, "refresh_token")
    SAVED_SECRET(FacebookToken, "facebook_token")
    SAVED_SECRET(OwnerPlayerAccountID, "database_user_id")
    SAVED_SECRET(AnonymousID, "anonymousId")
    const std::string& WebSocketToken() const { return webSocketToken; }

    // For a path of the server, in the name of the player.
    WebRequest Request(const std::string& path, const std::string& method = "GET") const;
    // Every answer comes, also none.
    void Send(const WebRequest& request, const Answer& onAnswer);
    // The same, but when the player's token has expired, it is renewed first.
    void SendRenewing(const WebRequest& request, const Answer& onAnswer);
    // Of those only the good ones come.
    void Ask(const WebRequest& request, const Answer& onGoodAnswer);
    // Whether it is a good answer; the log tells what is wrong with others.
    static bool CheckStates(const WebAnswer& answer);

    // The account of the last run, else that of the social platform, else a new one.
    void Initialize();
    void TryRegisterNewUser(const Result& onResult);
    void AnonymousRegisterRequest(const Result& onResult);
    void AnonymousLoginRequest(const Result& onResult);
    // Joining ties the platform's player to the account that is logged in.
    void LoginOrJoinWithGamecenterRequest(const Result& onResult, bool isJoin);
    void LoginWithFacebookRequest(const Result& onResult);
    void JoinFacebookAccountRequest();
    // Calls that come while one is under way share its result. A player whose token is refused logs in anew when he is
    // anonymous, else he is logged out.
    void UpdateTokens(const Result& onResult);
    void GetWebsocketToken();

    void ShowErrorMessagePopup(const WebAnswer& answer) const;

protected:
    void Awake() override;

private:
    void GameManager_OnGameLoaded();
    // In nobody's name.
    WebRequest LoginRequest(const std::string& path, const std::string& method = "GET") const;
    // None when it is no log-in.
    std::optional<LoginResponseMessage> StoreLogin(const WebAnswer& answer);
    bool StoreSocialLogin(const WebAnswer& answer);
    WebRequest AnonymousLogin() const;
    void EndRenewal(bool isRenewed);

    std::vector<std::shared_ptr<WebAnswer>> underWay;
    std::vector<Result> waitingForTokens;
    float nextRenewalTime = 0;
    std::string webSocketToken;
};

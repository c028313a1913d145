/*
 * Logs the player in, keeps the tokens that come back, and renews them. A log-in answer goes
 * through ReadLogin to StoreLogin, which saves tokens and user id and then asks for the web socket
 * token. OnSuccessfulLogin fires only once that token has arrived, so listeners hear of it later
 * than the tokens are stored. Those who ask for new tokens wait in waitingForTokens, which
 * EndRenewal empties with one shared result.
 */
#include "AccountManager.h"
#include "DebugManager.h"
#include "GUIManager.h"
#include "HTTPRequestManager.h"
#include "SocialManager.h"
#include "Time.h"

static const std::string APP_NAME = "KESTRA";
// APP_NAME must stay above this line: statics of one source are initialised from top to bottom,
// and this one reads it.
static const std::string LOGIN = "v1/login/" + APP_NAME;

// Other failures say nothing about the player: a server in trouble, one that asks for patience, or the page of somebody
// on the way to it.
static bool IsRefusal(const WebAnswer& answer) {
    const bool isPage = answer.body.starts_with('<');
    // A 401 with a JSON body is a refusal. A 429, a 503, a 404 with an HTML page and status 0 are
    // not, so callers keep the stored account after them.
    return answer.status >= 400 && answer.status < 500 && answer.status != 408 && answer.status != 429 && !isPage;
}

static void ReportRefusal(const WebAnswer& answer) {
    // Listeners hear nothing when no answer came. An answer whose body can't be read still reaches
    // them, with empty fields.
    if (answer.status != 0) {
        HTTPRequestManager::OnResponseError(
            Json::Deserialize<ErrorResponseMessage>(answer.body).value_or(ErrorResponseMessage()));
    }
}

static std::optional<LoginResponseMessage> ReadLogin(const WebAnswer& answer) {
    if (!HTTPRequestManager::CheckStates(answer)) {
        return std::nullopt;
    }
    auto login = Json::Deserialize<LoginResponseMessage>(answer.body);
    // A body that parses but carries no access token is no log-in either; StoreLogin would
    // otherwise overwrite good tokens with an empty one.
    return login && !login->tokenAccess.empty() ? login : std::nullopt;
}

std::optional<LoginResponseMessage> HTTPRequestManager::StoreLogin(const WebAnswer& answer) {
    auto login = ReadLogin(answer);
    if (login) {
        // The secrets are written before GetWebsocketToken, since that request is made in the
        // player's name. The anonymous id is left alone here; AnonymousRegisterRequest saves it.
        SetXAuthToken(login->tokenAccess);
        SetRefreshToken(login->tokenRefresh);
        SetOwnerPlayerAccountID(login->userId);
        GetWebsocketToken();
    }
    return login;
}

// With tokens that are refused later, the former anonymous account would come back in place of this one.
bool HTTPRequestManager::StoreSocialLogin(const WebAnswer& answer) {
    const bool isLoggedIn = StoreLogin(answer).has_value();
    if (isLoggedIn) {
        SetAnonymousID("");
    }
    return isLoggedIn;
}

void HTTPRequestManager::GetWebsocketToken() {
    SendRenewing(Request("v1/ws-token"), [this](const WebAnswer& answer) {
        // ReadLogin and not StoreLogin: the tokenAccess of this answer is for the web socket and
        // must not replace the player's token. StoreLogin would also call this method again,
        // without end.
        if (const auto login = ReadLogin(answer)) {
            webSocketToken = login->tokenAccess;
            OnSuccessfulLogin();
        }
    });
}

void HTTPRequestManager::Initialize() {
    // The result is ignored, so the input comes back after a failed log-in too.
    const auto enableInput = [this](bool) { GUIManager::InputEnableAfterDelay(1, this); };
    const DebugManager* const debug = DebugManager::InstanceIfExist();
    if (debug && debug->playWithoutNetwork) {
        enableInput(false);
    } else if (XAuthToken().empty()) {
        TryRegisterNewUser(enableInput);
    } else {
        GetWebsocketToken();
    }
}

// An anonymous account is opened by nothing but its id. A new one takes its place only when the server refuses that.
void HTTPRequestManager::TryRegisterNewUser(const Result& onResult) {
    const auto registerUser = [=, this] {
        // The lambdas copy onResult because the answers may come after this method has returned.
        LoginOrJoinWithGamecenterRequest(
            [=, this](bool isLoggedIn) { isLoggedIn ? onResult(true) : AnonymousRegisterRequest(onResult); }, false);
    };
    if (AnonymousID().empty()) {
        registerUser();
        return;
    }
    Send(AnonymousLogin(), [=, this](const WebAnswer& answer) {
        // After a 503 the caller gets false and the id stays for the next attempt. Only a refusal,
        // such as a 404 with a JSON body, leads on to the platform's player and then to a new
        // account.
        IsRefusal(answer) ? registerUser() : onResult(StoreLogin(answer).has_value());
    });
}

void HTTPRequestManager::AnonymousRegisterRequest(const Result& onResult) {
    Send(LoginRequest(LOGIN + "/anonymous/register", "POST"), [=, this](const WebAnswer& answer) {
        const auto login = StoreLogin(answer);
        if (login) {
            // This id is the only key to the new account, so it is saved before the caller hears
            // of the success.
            SetAnonymousID(login->anonymousId);
        }
        onResult(login.has_value());
    });
}

WebRequest HTTPRequestManager::AnonymousLogin() const {
    WebRequest request = LoginRequest(LOGIN + "/anonymous/login", "POST");
    request.form = {{"anonymousId", AnonymousID()}};
    return request;
}

// Unlike TryRegisterNewUser, this opens no new account when the id is refused; the caller only
// gets false.
void HTTPRequestManager::AnonymousLoginRequest(const Result& onResult) {
    Send(AnonymousLogin(), [=, this](const WebAnswer& answer) { onResult(StoreLogin(answer).has_value()); });
}

void HTTPRequestManager::LoginOrJoinWithGamecenterRequest(const Result& onResult, bool isJoin) {
    // Without a platform player the callback runs at once, inside this call. TryRegisterNewUser
    // then goes straight on to the anonymous registration.
    if (!SocialManager::Instance()->IsAuthenticated()) {
        onResult(false);
        return;
    }
    WebRequest request = Request(LOGIN + (isJoin ? "/game-center/join" : "/game-center/login"), "POST");
    const KxLocalUserGPGS& user = *KxLocalUserGPGS::Instance();
    request.form = {{"friends", Json::Serialize(user.friendIds)}, {"gameCenterId", user.id}};
    SendRenewing(request, [=, this](const WebAnswer& answer) {
        // Joining and logging in both end here, so either one clears the anonymous id when it
        // succeeds.
        const bool isLoggedIn = StoreSocialLogin(answer);
        if (!isLoggedIn) {
            ReportRefusal(answer);
        }
        onResult(isLoggedIn);
    });
}

void HTTPRequestManager::LoginWithFacebookRequest(const Result& onResult) {
    // The token is part of the query, so it is escaped: a '&' or '+' in it would change what the
    // server reads.
    Send(LoginRequest(LOGIN + "/facebook/login?fbToken=" + WebRequest::Escape(FacebookToken())),
         [=, this](const WebAnswer& answer) { onResult(StoreSocialLogin(answer)); });
}

void HTTPRequestManager::JoinFacebookAccountRequest() {
    SendRenewing(Request(LOGIN + "/facebook/join?fbToken=" + WebRequest::Escape(FacebookToken())),
                 [this](const WebAnswer& answer) {
                     if (!StoreLogin(answer)) {
                         ReportRefusal(answer);
                     }
                 });
}

// In seconds: a server that calls even new tokens expired would be asked without end.
static constexpr float RENEWAL_PAUSE = 30;

void HTTPRequestManager::UpdateTokens(const Result& onResult) {
    // After a renewal at second 100, calls before second 130 get false at once. A failed renewal
    // sets no pause.
    if (Time::RealNow() < nextRenewalTime) {
        onResult(false);
        return;
    }
    waitingForTokens.push_back(onResult);
    // Only the first caller sends a request. Every way out of its answer must reach EndRenewal,
    // else the list stays filled and later callers wait for ever.
    if (waitingForTokens.size() > 1) {
        return;
    }
    const std::string path = "v1/get-new-tokens/" + WebRequest::Escape(RefreshToken()) + "/" + APP_NAME;
    Send(LoginRequest(path), [=, this](const WebAnswer& answer) {
        // The server gave new tokens or was merely out of reach. In the second case the callers
        // get false, but the player stays logged in.
        if (!IsRefusal(answer)) {
            EndRenewal(StoreLogin(answer).has_value());
            return;
        }
        ReportRefusal(answer);
        const Result stayOrLeave = [this](bool isLoggedIn) {
            if (!isLoggedIn) {
                AccountManager::Instance()->LogOutCurrentUser();
            }
            EndRenewal(isLoggedIn);
        };
        AnonymousID().empty() ? stayOrLeave(false) : AnonymousLoginRequest(stayOrLeave);
    });
}

void HTTPRequestManager::EndRenewal(bool isRenewed) {
    if (isRenewed) {
        nextRenewalTime = Time::RealNow() + RENEWAL_PAUSE;
    }
    // The list is emptied before the calls, so a callback that asks for tokens again joins a new
    // list and doesn't change the one being walked.
    for (const Result& tell : std::exchange(waitingForTokens, {})) {
        tell(isRenewed);
    }
}

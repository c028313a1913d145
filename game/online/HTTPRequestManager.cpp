/*
 * Builds the requests to the game server, sends them, and renews an expired token on the way.
 * Request adds the token to what LoginRequest prepares. Ask passes on good answers only and stands
 * on SendRenewing, which repeats a request at most once and stands on Send. The token that a
 * request carried is compared with the current one, to decide whether a renewal is still needed.
 */
#include "HTTPRequestManager.h"

#include "AccountManager.h"
#include "CustomDebug.h"
#include "ErrorMessagePopup.h"
#include "GUIManager.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "PopupType.h"

COMPONENT(HTTPRequestManager);

static const char* const X_AUTH_TOKEN_KEY = "x-auth-token";

void HTTPRequestManager::Describe(Fields& fields) {
    FIELDS(server_URL, maxConnectionPerServer, keepAliveDefaultValue, maxConnectionIdleTime, isCookiesEnabled,
           connectTimeout, requestTimeout, isEnableProxy, proxyUri);
}

void HTTPRequestManager::Awake() {
    SingletonComponent::Awake();
    // Without an address the connection isn't set up, and Initialize isn't scheduled from here.
    if (server_URL.empty()) {
        return;
    }
    WebRequest::SetUp({.connectionsPerServer = maxConnectionPerServer,
                       .keepsConnections = keepAliveDefaultValue,
                       .longestIdleTime = maxConnectionIdleTime,
                       .keepsCookies = isCookiesEnabled,
                       .proxy = isEnableProxy ? proxyUri : ""});
    ListenWhileAlive(GameManager::OnGameLoaded, &HTTPRequestManager::GameManager_OnGameLoaded);
}

void HTTPRequestManager::GameManager_OnGameLoaded() {
    Scheduler::CallMethodWithDelay(this, &HTTPRequestManager::Initialize, 1);
}

WebRequest HTTPRequestManager::LoginRequest(const std::string& path, const std::string& method) const {
    // Nobody is behind an empty address.
    WebRequest request(server_URL.empty() ? "" : server_URL + path);
    request.method = method;
    request.timeout = static_cast<float>(requestTimeout);
    request.connectTimeout = static_cast<float>(connectTimeout);
    return request;
}

WebRequest HTTPRequestManager::Request(const std::string& path, const std::string& method) const {
    WebRequest request = LoginRequest(path, method);
    // SendRenewing reads this header back with at(), which throws if it is missing, so what is
    // sent that way has to be built here and not by LoginRequest.
    request.secretHeaders[X_AUTH_TOKEN_KEY] = XAuthToken();
    return request;
}

// No body is logged: most hold tokens, or what concerns only the player.
bool HTTPRequestManager::CheckStates(const WebAnswer& answer) {
    if (answer.status == 0) {
        CustomDebug::LogError("Request Finished with Error! {}", answer.error);
    } else if (answer.IsGood()) {
        CustomDebug::Log("Request Finished Successfully!");
    } else {
        CustomDebug::LogWarning("The game server refused a request: {} {}", answer.status, answer.reason);
    }
    return answer.IsGood();
}

void HTTPRequestManager::Send(const WebRequest& request, const Answer& onAnswer) {
    // Finished answers are dropped at the next sending, so the list holds the running ones and
    // those that ended since.
    std::erase_if(underWay, [](const auto& answer) { return answer->isDone; });
    underWay.push_back(request.Send(onAnswer));
}

void HTTPRequestManager::Ask(const WebRequest& request, const Answer& onGoodAnswer) {
    SendRenewing(request, [=](const WebAnswer& answer) {
        // Sees only the final answer: an expired token that could be renewed leaves no warning in
        // the log.
        if (CheckStates(answer)) {
            onGoodAnswer(answer);
        }
    });
}

static bool IsTokenExpired(const WebAnswer& answer) {
    const auto error = Json::Deserialize<ErrorResponseMessage>(answer.body);
    // The status alone isn't enough. A 401 with another code goes to the caller, since a new token
    // wouldn't help.
    return answer.status == 401 && error && error->code == ErrorMessages::TOKEN_EXPRIED;
}

void HTTPRequestManager::SendRenewing(const WebRequest& request, const Answer& onAnswer) {
    Send(request, [=, this](const WebAnswer& answer) {
        if (!IsTokenExpired(answer)) {
            onAnswer(answer);
            return;
        }
        const Result sendAgain = [=, this](bool isRenewed) {
            if (!isRenewed) {
                // If the renewal fails, the caller gets the first refusal, which was copied into
                // the lambda for this.
                onAnswer(answer);
                return;
            }
            WebRequest again = request;
            again.secretHeaders[X_AUTH_TOKEN_KEY] = XAuthToken();
            // Goes through Send, not SendRenewing: a second expiry reaches the caller instead of
            // starting an endless round.
            Send(again, onAnswer);
        };
        // The refusal of another request may have brought new tokens meanwhile.
        const std::string token = XAuthToken();
        // Say A and B were both sent with token 1. A's refusal brings token 2; when B's refusal
        // arrives, 1 differs from 2, so B is repeated with token 2 and no renewal. An empty
        // current token means a log-out, and B isn't repeated.
        if (token == request.secretHeaders.at(X_AUTH_TOKEN_KEY)) {
            UpdateTokens(sendAgain);
        } else {
            sendAgain(!token.empty());
        }
    });
}

void HTTPRequestManager::ShowErrorMessagePopup(const WebAnswer& answer) const {
    auto* const popup = GUIManager::ShowPopup<ErrorMessagePopup>(PopupType::ServerError);
    // A running battle counts as offline unless its level type is Multiplayer. Details of the
    // error are left out then, as they are when no answer came.
    const bool isInOfflineBattle = GameManager::Instance()->CurrentGameState() == GameState::Game &&
                                   LevelManager::Instance()->currentLevelType != LevelType::Multiplayer;
    if (!popup || answer.status == 0 || isInOfflineBattle) {
        return;
    }
    const auto orElse = [](const std::string& text, const char* other) { return text.empty() ? other : text; };
    const auto error = Json::Deserialize<ErrorResponseMessage>(answer.body);
    popup->SetErrorCode("REST CODE: " + std::to_string(answer.status));
    // A readable error with the message "Full" and the reason "Conflict" gives "Full", then "
    // MESSAGE: Conflict" on a second line. Any other body is shown as it came.
    popup->SetErrorMassage(error ? orElse(error->message, "EMPTY MESSAGE IN DATA AS TEXT") +
                                       "\n MESSAGE: " + orElse(answer.reason, "EMPTY MESSAGE IN RESPONSE")
                                 : answer.body);
}

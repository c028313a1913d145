#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

struct WebAnswer {
    bool isDone = false;
    int status = 0;      // 0 when no answer came
    std::string reason;  // the status in words, where the server says it
    std::string error;   // empty when one did
    std::string body;
    std::map<std::string, std::string> headers;  // names in lower case

    bool IsGood() const { return isDone && status >= 200 && status < 300; }
};

// How all requests travel that are sent from now on.
struct WebSettings {
    int connectionsPerServer = 4;
    bool keepsConnections = true;  // open for the next request
    int longestIdleTime = 120;     // in seconds, of a connection that is kept
    bool keepsCookies = false;     // until the game ends
    std::string proxy;             // its address; none when empty
};

// A question to a server, or for a file of the application ("content:texts/news.txt").
//
//     WebRequest request("https://example.org/news");
//     request.headers["Accept"] = "application/json";
//     const auto answer = request.Send();
//     co_await Until([=] { return answer->isDone; });
struct WebRequest {
    explicit WebRequest(std::string address) : address(std::move(address)) {}

    std::string address;
    std::string method = "GET";
    std::map<std::string, std::string> headers;
    std::map<std::string, std::string> secretHeaders;       // those that no redirection takes to another server
    std::vector<std::pair<std::string, std::string>> form;  // sent as a form, with POST
    std::string body;                                       // with POST as well, unless the method says otherwise
    float timeout = 30;                                     // in seconds, until the whole answer is there
    float connectTimeout = 20;

    // Keep what it returns: a request whose answer nobody holds any more is ended, and never calls back.
    [[nodiscard]] std::shared_ptr<WebAnswer> Send(std::function<void(const WebAnswer&)> onDone = {}) const;

    // For a text that becomes a part of an address.
    static std::string Escape(const std::string& text);
    static void SetUp(const WebSettings& settings);

    // Between frames, on the main thread: all answers arrive inside this call.
    static void DeliverAnswers();

    static bool IsNetworkReachable();
    // In place of what the machine says, until it is set to nothing: for tests.
    static void SetNetworkReachable(std::optional<bool> value);
};

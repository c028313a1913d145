/*
 * Builds requests to the privacy server and repeats a report until it is accepted. Send starts a
 * try unless one is running; each try asks the writer anew, so a repeated message carries the
 * current values.
 */
#include "PrivacyServer.h"

#include "KxPrivacySettings.h"
#include "Scheduler.h"

static std::string ToBase64(const std::string& text) {
    static constexpr std::string_view DIGITS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    std::string digits;
    for (size_t i = 0; i < text.size(); i += 3) {
        const auto byte = [&](size_t at) { return at < text.size() ? static_cast<unsigned char>(text[at]) : 0u; };
        // The last group is filled up with zero bytes: "ab" first gives "YWIA", and its one
        // missing byte turns the end into "YWI=".
        const unsigned bits = byte(i) << 16 | byte(i + 1) << 8 | byte(i + 2);
        for (const unsigned shift : {18, 12, 6, 0}) {
            digits += DIGITS[bits >> shift & 63];
        }
    }
    const size_t missing = (3 - text.size() % 3) % 3;
    return digits.replace(digits.size() - missing, missing, missing, '=');
}

WebRequest AskPrivacyServer(const std::string& path) {
    const KxPrivacySettings& settings = *KxPrivacySettings::Instance();
    // The path brings its own slash: "/api" and "/user" make "/api/user".
    WebRequest request(settings.ServerUri() + path);
    request.headers["Content-Type"] = "application/json";
    request.secretHeaders["Authorization"] = "Basic " + ToBase64(settings.appID + ":" + KxPrivacySettings::SecretKey());
    return request;
}

void PrivacyReport::Send() {
    if (!isUnderWay) {
        Try();
    }
}

void PrivacyReport::Try() {
    const std::optional<Message> message = write();
    // With no message the report is free again, so a later Send can start it.
    isUnderWay = message.has_value();
    if (!message) {
        return;
    }
    WebRequest request = AskPrivacyServer(message->path);
    request.method = "POST";
    request.body = message->body;
    answer = request.Send([this, onArrived = message->onArrived](const WebAnswer& received) {
        // The flag stays set during the wait, which keeps Send from starting a second chain of
        // tries.
        isUnderWay = received.status != 200 || !onArrived(received.body);
        if (isUnderWay) {
            Scheduler::CallMethodWithDelay(
                sender, [this] { Try(); }, KxPrivacySettings::Instance()->secondsForSendDataOnServer);
        }
    });
}

#pragma once

#include <functional>
#include <string>

// A service that must know whether the player agrees to personalised advertisements before it starts. Once its start
// has failed it isn't used any more in this run. What the phone's library throws comes no further than here.
class ConsentedService {
public:
    using Call = std::function<void()>;

    // The name of the bridge is for developers who follow the log.
    ConsentedService(std::string bridge, std::function<void(bool)> tellConsent)
        : bridge(std::move(bridge)), tellConsent(std::move(tellConsent)) {}

    void SetUserConsent(bool consent);
    // Without a word of the player there is no consent.
    bool Initialize(const Call& start);
    // False when nothing came of it.
    bool Use(const char* operation, const Call& call) const;

    bool HasFailed() const { return hasFailed; }
    void Fail() { hasFailed = true; }

private:
    bool Try(const char* operation, const Call& call) const;

    const std::string bridge;
    const std::function<void(bool)> tellConsent;
    bool isConsentSpecified = false;
    bool hasFailed = false;
};

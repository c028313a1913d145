#pragma once

#include "Component.h"
#include "WebRequest.h"

// A question to the server that keeps the players' choices. Only the status 200 is an answer.
WebRequest AskPrivacyServer(const std::string& path);

// Something that the server must know: sent again, as it reads by then, until it has arrived.
class PrivacyReport {
public:
    struct Message {
        std::string path;
        std::string body;
        std::function<bool(const std::string& answer)> onArrived;  // false when the answer makes no sense
    };
    // Nothing when there is nothing to tell.
    using Writer = std::function<std::optional<Message>()>;

    PrivacyReport(Component* sender, Writer write) : sender(sender), write(std::move(write)) {}

    // Does nothing while the last one is under way.
    void Send();

private:
    void Try();

    Component* const sender;
    const Writer write;
    std::shared_ptr<WebAnswer> answer;
    bool isUnderWay = false;
};

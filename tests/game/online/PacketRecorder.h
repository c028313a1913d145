#pragma once

#include "WebsocketsManager.h"

// A match channel that leads nowhere, and keeps what was sent.
class PacketRecorder : public IMatchConnection {
public:
    // While it lives, it is the channel.
    PacketRecorder() {
        WebsocketsManager::connection = std::shared_ptr<IMatchConnection>(std::shared_ptr<void>(), this);
    }
    ~PacketRecorder() override { WebsocketsManager::connection.reset(); }

    void Open() override {}
    void Close() override {}
    bool IsOpen() const override { return true; }
    void Send(const std::string& packet) override {
        std::string error;
        packets.push_back(ParseJson(packet, error));
    }
    std::optional<std::string> Receive() override { return std::nullopt; }

    std::vector<Value> packets;
};

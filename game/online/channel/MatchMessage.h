#pragma once

#include <map>
#include <memory>
#include <string>

#include "Json.h"

// Anything that goes through the match channel: a record of named fields, whose number tells its kind. Records check
// themselves once, where a packet is read: whoever receives one can rely on it.
struct MatchMessage {
    virtual ~MatchMessage() = default;
};

// What the devices of a match tell each other.
struct ActMessage : MatchMessage {
    explicit ActMessage(int key) : key(key) {}
    void Describe(Fields& fields) { FIELDS(key, playerId); }

    int key;
    std::string playerId;  // whom it is for, everybody when empty; of a tank's health, who says so
};

// What the match server tells them, and is told.
struct MultiplayerEventMessage : MatchMessage {
    explicit MultiplayerEventMessage(int code = 0) : code(code) {}
    void Describe(Fields& fields) { FIELDS(code, message, time); }

    int code;
    std::string message;
    double time = 0;
};

// The kinds that can be received, by their numbers:
//
//     static const MatchMessageKinds::Known<TimeMessage, EmojiMessage> KNOWN;
class MatchMessageKinds {
public:
    template <class... T>
    struct Known {
        Known() { (Add<T>(), ...); }
    };

    static int NumberOf(const Value& packet);
    // None for an unknown kind, and for a record that isn't sound.
    static std::unique_ptr<MatchMessage> ReadPacket(const Value& packet);

private:
    using Reader = std::unique_ptr<MatchMessage> (*)(const Value& packet);

    template <class T>
    static void Add() {
        const T sample;
        if constexpr (std::is_base_of_v<ActMessage, T>) {
            Readers()[sample.key] = Read<T>;
        } else {
            Readers()[sample.code] = Read<T>;
        }
    }
    template <class T>
    static std::unique_ptr<MatchMessage> Read(const Value& packet) {
        auto message = std::make_unique<T>();
        Json::DataReader reader;
        return FieldType<T>::Read(packet, *message, reader) ? std::move(message) : nullptr;
    }
    static std::map<int, Reader>& Readers();
};

#pragma once

#include "DateTime.h"
#include "DeviceIdentifiers.h"
#include "Event.h"
#include "IMatchConnection.h"
#include "MatchEvents.h"
#include "SingletonComponent.h"

// The match channel: whatever the devices of an online match and the match server tell each other goes through here,
// as JSON. Without a connection it does nothing but say so.
class WebsocketsManager : public SingletonComponent<WebsocketsManager> {
public:
    // What has arrived and is sound: its number, the record, and the packet that it was read from.
    static inline Event<int, const MatchMessage&, const Value&> OnEventCall;
    static inline Event<> OnConnectionLost;

    // Whoever can reach a match server hands these over before the player signs in.
    static inline std::shared_ptr<IMatchConnection> connection;
    static inline std::function<PregameInfoMessage()> pregameInfo;

    std::string currentApplicationVersion = "1.3";  // tells which games can play each other

    bool IsConnecting() const { return connection && connection->IsOpen(); }
    // The player's id in matches.
    static std::string GeneratedDeviceID() { return DeviceIdentifiers::UniqueId(); }
    // In milliseconds since 1970.
    static double ServerTime() { return Clock::UtcNow().UnixSeconds() * 1000; }

    void StartConnecting();
    void Connect();
    void Disconnect();
    void SendMatchEvent();
    void SendMatchFinishEvent();
    template <class T>
    void SendAct(const T& message) {
        Send("SendAct", FieldType<T>::Write(message));
    }

protected:
    void Update() override;

private:
    void Send(std::string_view operation, const Value& packet);
    static void Take(const std::string& text);

    bool wasOpen = false;
};

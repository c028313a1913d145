/*
 * Carries match messages as JSON between the game and an IMatchConnection. What is sent goes
 * through Send, which needs an open connection; what arrives is fetched in Update, read by Take
 * and passed on through OnEventCall. The wasOpen flag remembers the state of the last Update, so
 * that a connection that drops is reported once.
 */
#include "WebsocketsManager.h"

#include "CustomDebug.h"

COMPONENT(WebsocketsManager);

static void LogDisabled(std::string_view operation) { CustomDebug::Log("网络功能已禁用 - {}", operation); }

void WebsocketsManager::StartConnecting() { connection ? connection->Open() : LogDisabled("StartConnecting"); }

void WebsocketsManager::Connect() { connection ? connection->Open() : LogDisabled("Connect"); }

void WebsocketsManager::Disconnect() {
    // Update reports a loss only if this flag was set, so a connection that is closed by the next
    // Update isn't reported as lost.
    wasOpen = false;
    connection ? connection->Close() : LogDisabled("Disconnect");
}

void WebsocketsManager::SendMatchEvent() {
    Send("SendMatchEvent", pregameInfo ? FieldType<PregameInfoMessage>::Write(pregameInfo()) : Value());
}

void WebsocketsManager::SendMatchFinishEvent() {
    Send("SendMatchFinishEvent", FieldType<MultiplayerEventMessage>::Write(MultiplayerEventMessage(MATCH_FINISH)));
}

void WebsocketsManager::Send(std::string_view operation, const Value& packet) {
    // IsConnecting is true only once the connection is open. Nothing is kept for later: a packet
    // sent before that is dropped and the operation logged.
    if (IsConnecting()) {
        connection->Send(WriteJson(packet));
    } else {
        LogDisabled(operation);
    }
}

void WebsocketsManager::Update() {
    // Takes whatever has arrived since the last frame, not just one packet. The connection is
    // tested each time round, as a listener may have replaced or removed it.
    while (const std::optional<std::string> text = connection ? connection->Receive() : std::nullopt) {
        Take(*text);
    }
    // The exchange gives the old state and stores the new one, so the event is raised in the one
    // frame where open turns into closed. Packets that came before the loss are handled first.
    if (std::exchange(wasOpen, IsConnecting()) && !IsConnecting()) {
        OnConnectionLost();
    }
}

void WebsocketsManager::Take(const std::string& text) {
    constexpr size_t LONGEST = 1'000'000;
    std::string error;
    // Longer text isn't even parsed; an empty packet takes its place.
    const Value packet = text.size() <= LONGEST ? ParseJson(text, error, true) : Value();
    if (const std::unique_ptr<MatchMessage> message = MatchMessageKinds::ReadPacket(packet)) {
        // The record is destroyed right after this call, so a listener must copy what it wants to
        // keep.
        OnEventCall(MatchMessageKinds::NumberOf(packet), *message, packet);
    } else {
        Log::Warning("A message of kind {} makes no sense and is left out", MatchMessageKinds::NumberOf(packet));
    }
}

/*
 * Finds the reader for a packet by the number of its kind. The table is filled by the Known
 * objects while the program starts, and ReadPacket looks into it afterwards.
 */
#include "MatchMessage.h"

std::map<int, MatchMessageKinds::Reader>& MatchMessageKinds::Readers() {
    // Created at the first call, so it exists for a Known object in whatever source file is
    // initialized first.
    static std::map<int, Reader> readers;
    return readers;
}

int MatchMessageKinds::NumberOf(const Value& packet) {
    const Value& number = packet.Has("key") ? packet["key"] : packet["code"];
    // Clamping keeps a huge number from wrapping around to a known kind: 4294969297 would
    // otherwise be cast to 2001.
    return static_cast<int>(std::clamp<int64_t>(number.AsInteger(), INT_MIN, INT_MAX));
}

std::unique_ptr<MatchMessage> MatchMessageKinds::ReadPacket(const Value& packet) {
    const auto reader = Readers().find(NumberOf(packet));
    return reader == Readers().end() ? nullptr : reader->second(packet);
}

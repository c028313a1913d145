/*
 * Reads and writes dates as records with an ISO text, in UTC on the way out and local on the way
 * in.
 */
#include "Json.h"

template <>
bool PlainFieldType<DateTime>::Read(const Value& value, DateTime& date, FieldReader& reader) {
    const std::string text = value["iso"].AsText();
    const std::optional<DateTime> utc = DateTime::FromIso(text);
    if (!utc) {
        return reader.Error("expected a date");
    }
    // Only a text marked Z is converted; without it the date stays as parsed.
    date = text.ends_with('Z') ? utc->ToLocal() : *utc;
    return true;
}

template <>
Value PlainFieldType<DateTime>::Write(const DateTime& date) {
    // Fractions of a second are lost here.
    const DateTime utc = date.ToUtc();
    return Value::Members{{"__type", "DateTime"},
                          {"iso", fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}Z", utc.Year(), utc.Month(),
                                              utc.Day(), utc.Hour(), utc.Minute(), utc.Second())}};
}

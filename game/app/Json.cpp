#include "Json.h"

template <>
bool PlainFieldType<DateTime>::Read(const Value& value, DateTime& date, FieldReader& reader) {
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0;
    char zone = 0;
    const int count = std::sscanf(value["iso"].AsText().c_str(), "%4d-%2d-%2dT%2d:%2d:%2d%c", &year, &month, &day,
                                  &hour, &minute, &second, &zone);
    if (count < 6 || year < 1 || month < 1 || month > 12 || day < 1 || day > 31) {
        return reader.Error("expected a date");
    }
    date = DateTime(year, month, day, hour, minute, second, DateTime::Kind::Utc);
    if (zone == 'Z') {
        date = date.ToLocal();
    }
    return true;
}

template <>
Value PlainFieldType<DateTime>::Write(const DateTime& date) {
    const DateTime utc = date.ToUtc();
    return Value::Members{{"__type", "DateTime"},
                          {"iso", fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}Z", utc.Year(), utc.Month(),
                                              utc.Day(), utc.Hour(), utc.Minute(), utc.Second())}};
}

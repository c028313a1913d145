#pragma once

#include "DateTime.h"
#include "Fields.h"

// Records as text, for what is sent to a server or kept (see Saved). A record describes its fields as everywhere;
// enumerations are written as numbers.
//
//     request.body = Json::Serialize(missions);
//     missions = Json::Deserialize<std::vector<Mission>>(answer.body).value_or(std::vector<Mission>());
class Json {
public:
    template <class T>
    static std::string Serialize(const T& value) {
        return WriteJson(FieldType<T>::Write(value));
    }

    // Nothing when the text is no JSON, or a list where a record is wanted. Members that are unknown or of another kind
    // are left out.
    template <class T>
    static std::optional<T> Deserialize(std::string_view text) {
        std::string error;
        const Value value = ParseJson(text, error, true);
        if (!error.empty() || !HasFormOf<T>(value)) {
            return std::nullopt;
        }
        T result{};
        DataReader reader;
        FieldType<T>::Read(value, result, reader);
        return result;
    }

    // Null has none.
    template <class T>
    static bool HasFormOf(const Value& value) {
        const Value sample = FieldType<T>::Write(T());
        return !value.IsNull() && value.IsList() == sample.IsList() && value.IsMembers() == sample.IsMembers();
    }

    // For what others have written: it names no objects, and what doesn't fit is left out without a word.
    struct DataReader : FieldReader {
        DataReader() { isSilent = true; }
        Object* Find(const std::string&, const Wanted&) override { return nullptr; }
    };
};

// {"__type":"DateTime","iso":"2020-01-02T03:04:05Z"}, read back as a local date.
template <>
struct FieldType<DateTime> : PlainFieldType<DateTime> {};

// None for what is missing, null or no such thing at all.
template <class M>
struct FieldType<std::optional<M>> {
    static constexpr bool HAS_REFERENCES = false;

    static bool Read(const Value& value, std::optional<M>& member, FieldReader& reader) {
        member.reset();
        return !Json::HasFormOf<M>(value) || FieldType<M>::Read(value, member.emplace(), reader);
    }
    static Value Write(const std::optional<M>& member) { return member ? FieldType<M>::Write(*member) : Value(); }
};

#pragma once

#include <functional>
#include <limits>
#include <map>
#include <string>
#include <vector>

#include "FieldTypes.h"

// One description of a class's fields serves its templates, the copying of objects and its JSON form:
//
//     void Grave::Describe(Fields& fields) {
//         LandMark::Describe(fields);  // those of the base class
//         FIELDS(fallSpeed, stone);
//         fields.Add("template", objectTemplate);  // under another name
//     }
//
// What can be a field: numbers, truths, texts, enumerations (by number or name), vectors, rectangles, colours,
// curves, gradients, records that describe themselves, lists, maps by text, number or enumeration, and references.

struct Field {
    std::string name;
    std::ptrdiff_t offset;  // from the start of the described object
    const FieldKind* kind;
    // Of a single number: see Fields::Limit.
    double lowest = std::numeric_limits<double>::lowest();
    double highest = std::numeric_limits<double>::max();

    void* Of(void* record) const { return static_cast<char*>(record) + offset; }
    const void* Of(const void* record) const { return static_cast<const char*>(record) + offset; }
};

struct ClassFields {
    std::vector<Field> fields;
    std::map<std::string, std::function<void(void*)>, std::less<>> functions;
    std::vector<std::function<std::string(const void*)>> checks;

    const Field* Find(std::string_view name) const;
    // Reads all members; a wrong one is reported and skipped. False when there was any.
    bool Read(void* record, const Value& members, FieldReader& reader) const;
    Value Write(const void* record) const;
    void Redirect(void* record) const;
};

// Fills the list of a class from one object of it, whose members tell their places.
class Fields {
public:
    Fields(ClassFields& list, const void* record) : list(list), record(static_cast<const char*>(record)) {}

    // The names as they stand in the source, with commas between them: see FIELDS.
    template <class... M>
    void Add(std::string_view names, M&... members) {
        (AddNext(names, &members, FieldKindOf<M>()), ...);
    }

    // For the few places where data names a function.
    template <class C>
    void AddFunction(std::string_view name, C* self, void (C::*function)()) {
        list.functions[std::string(name)] = [function, offset = OffsetOf(self)](void* object) {
            (reinterpret_cast<C*>(static_cast<char*>(object) + offset)->*function)();
        };
    }

    // For the few numbers that would hang or crash the game outside of a range; the others are the designers' business.
    void Limit(const void* member, double lowest, double highest = std::numeric_limits<double>::max());

    // Looks at all fields together once they are read, and says what is wrong; nothing when they are right.
    template <class C>
    void AddCheck(C* self, std::string (C::*check)() const) {
        list.checks.push_back([check, offset = OffsetOf(self)](const void* object) {
            return (reinterpret_cast<const C*>(static_cast<const char*>(object) + offset)->*check)();
        });
    }

private:
    std::ptrdiff_t OffsetOf(const void* part) const { return static_cast<const char*>(part) - record; }
    void AddNext(std::string_view& names, const void* member, const FieldKind& kind);

    ClassFields& list;
    const char* const record;
};
#define FIELDS(...) fields.Add(#__VA_ARGS__, __VA_ARGS__)

template <class T>
concept Described = requires(T& record, Fields& fields) {
    record.Describe(fields);
};

template <class T>
const ClassFields& FieldsOf() {
    static const ClassFields LIST = [] {
        ClassFields list;
        if constexpr (Described<T>) {
            T sample;
            Fields fields(list, &sample);
            sample.Describe(fields);
        }
        return list;
    }();
    return LIST;
}

// A record inside of another one.
template <class M>
requires Described<M>
struct FieldType<M> {
    static constexpr bool HAS_REFERENCES = true;

    static bool Read(const Value& value, M& record, FieldReader& reader) {
        return FieldsOf<M>().Read(&record, value, reader);
    }
    static Value Write(const M& record) { return FieldsOf<M>().Write(&record); }
    static void Redirect(M& record) { FieldsOf<M>().Redirect(&record); }
};

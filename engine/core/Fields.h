#pragma once

#include <array>
#include <functional>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Color.h"
#include "Curve.h"
#include "EnumNames.h"
#include "Object.h"
#include "Value.h"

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

// Knows what the texts of a file refer to, and where in the file we are when something is wrong.
class FieldReader {
public:
    virtual ~FieldReader() = default;

    struct Wanted {
        const std::type_info& type;
        bool (*accepts)(Object*);
    };
    // None when nothing of that name and type exists.
    virtual Object* Find(const std::string& reference, const Wanted& wanted) = 0;

    // Reports one mistake with its place; always false.
    bool Error(const std::string& message);
    // The culprit in messages: a file, most of the time.
    std::string source;
    int errorCount = 0;
    bool isSilent = false;  // for data of others: what doesn't fit is left out without a word

    class Place {
    public:
        Place(FieldReader& reader, std::string_view name) : reader(reader), length(reader.place.size()) {
            reader.place.append(reader.place.empty() ? "" : ".").append(name);
        }
        ~Place() { reader.place.resize(length); }

    private:
        FieldReader& reader;
        size_t length;
    };

private:
    std::string place;
};

// Tells the copy of an object during the copying of a whole tree.
class CopyMap {
public:
    static void Set(Object& original, Object& copy) { original.copy = &copy; }
    static void Clear(Object& original) { original.copy = nullptr; }
    static Object* Get(Object* original) { return original ? original->copy : nullptr; }
};

// What can be done with the fields of one type: one table for each type, whatever classes have such fields.
struct FieldKind {
    bool (*read)(const Value& value, void* member, FieldReader& reader);
    Value (*write)(const void* member);
    void (*copy)(const void* from, void* to);
    // References to objects that were copied meanwhile now lead to their copies. None for what holds no references.
    void (*redirect)(void* member);
};

template <class M>
const FieldKind& FieldKindOf();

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

// How one type of field is read, written and redirected.
template <class M>
struct FieldType;

template <class M>
requires std::is_arithmetic_v<M>
struct FieldType<M> {
    static constexpr bool HAS_REFERENCES = false;

    static bool Read(const Value& value, M& number, FieldReader& reader) {
        if constexpr (std::is_same_v<M, bool>) {
            if (!value.IsBool()) {
                return reader.Error("expected true or false");
            }
            number = value.AsBool();
        } else if constexpr (std::is_integral_v<M>) {
            const double exact = value.AsNumber();
            if (!value.IsNumber() || exact != std::floor(exact)) {
                return reader.Error("expected a whole number");
            }
            if (exact < static_cast<double>(std::numeric_limits<M>::lowest()) ||
                exact > static_cast<double>(std::numeric_limits<M>::max())) {
                return reader.Error("the number is out of range");
            }
            number = static_cast<M>(value.AsInteger());
        } else {
            if (!value.IsNumber()) {
                return reader.Error("expected a number");
            }
            const M read = static_cast<M>(value.AsNumber());
            if (!std::isfinite(read)) {
                return reader.Error("the number is out of range");
            }
            number = read;
        }
        return true;
    }
    static Value Write(M number) {
        if constexpr (std::is_same_v<M, bool>) {
            return Value(number);
        } else if constexpr (std::is_integral_v<M>) {
            return Value(static_cast<int64_t>(number));
        } else {
            return Value(number);
        }
    }
};

template <class E>
requires std::is_enum_v<E>
struct FieldType<E> {
    static constexpr bool HAS_REFERENCES = false;

    static bool Read(const Value& value, E& enumerator, FieldReader& reader) {
        if (value.IsInteger()) {
            enumerator = static_cast<E>(value.AsInteger());
            return true;
        }
        const std::optional<E> named = EnumFromText<E>(value.AsText());
        if (!named) {
            return reader.Error(fmt::format("there is no kind \"{}\"", value.AsText()));
        }
        enumerator = *named;
        return true;
    }
    static Value Write(E enumerator) { return Value(static_cast<int64_t>(enumerator)); }
};

// Types whose form is too particular for a template; see Fields.cpp.
template <class M>
struct PlainFieldType {
    static constexpr bool HAS_REFERENCES = false;
    static bool Read(const Value& value, M& member, FieldReader& reader);
    static Value Write(const M& member);
};
template <>
struct FieldType<std::string> : PlainFieldType<std::string> {};
template <>
struct FieldType<Vector2> : PlainFieldType<Vector2> {};
template <>
struct FieldType<Vector3> : PlainFieldType<Vector3> {};
template <>
struct FieldType<Vector4> : PlainFieldType<Vector4> {};
template <>
struct FieldType<Rect> : PlainFieldType<Rect> {};
template <>
struct FieldType<Color> : PlainFieldType<Color> {};  // "#FFC531", "#FFC53180" or [r, g, b, a]
template <>
struct FieldType<Color32> : PlainFieldType<Color32> {};
template <>
struct FieldType<Curve> : PlainFieldType<Curve> {};  // [[time, value], ...] smooth, or with both slopes
template <>
struct FieldType<Gradient> : PlainFieldType<Gradient> {};  // [[time, colour], ...]
template <>
struct FieldType<Value> : PlainFieldType<Value> {};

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

bool ReadList(const Value& value, FieldReader& reader, const FieldKind& kind, void* list, void* (*append)(void* list));

template <class M>
struct FieldType<std::vector<M>> {
    static constexpr bool HAS_REFERENCES = FieldType<M>::HAS_REFERENCES;

    static bool Read(const Value& value, std::vector<M>& list, FieldReader& reader) {
        if (value.IsList()) {
            list.clear();
        }
        return ReadList(value, reader, FieldKindOf<M>(), &list,
                        [](void* to) -> void* { return &static_cast<std::vector<M>*>(to)->emplace_back(); });
    }
    static Value Write(const std::vector<M>& list) {
        Value::List items;
        for (const auto& member : list) {
            items.push_back(FieldType<M>::Write(member));
        }
        return items;
    }
    static void Redirect(std::vector<M>& list) {
        for (M& member : list) {
            FieldType<M>::Redirect(member);
        }
    }
};

template <class M, size_t N>
struct FieldType<std::array<M, N>> {
    static constexpr bool HAS_REFERENCES = FieldType<M>::HAS_REFERENCES;

    static bool Read(const Value& value, std::array<M, N>& list, FieldReader& reader) {
        if (value.AsList().size() != N) {
            return reader.Error(fmt::format("expected a list of {}", N));
        }
        bool isRight = true;
        for (size_t i = 0; i < N; ++i) {
            FieldReader::Place place(reader, std::to_string(i));
            isRight = FieldType<M>::Read(value.AsList()[i], list[i], reader) && isRight;
        }
        return isRight;
    }
    static Value Write(const std::array<M, N>& list) {
        return FieldType<std::vector<M>>::Write(std::vector<M>(list.begin(), list.end()));
    }
    static void Redirect(std::array<M, N>& list) {
        for (M& member : list) {
            FieldType<M>::Redirect(member);
        }
    }
};

// Members by text, or by an enumeration's names or a number written as a text. Those that data doesn't name stay, as
// the fields of a record do.
template <class K, class M>
struct FieldType<std::map<K, M>> {
    static constexpr bool HAS_REFERENCES = FieldType<M>::HAS_REFERENCES;

    static bool Read(const Value& value, std::map<K, M>& map, FieldReader& reader) {
        if (!value.IsMembers()) {
            return reader.Error("expected named members");
        }
        bool isRight = true;
        for (const auto& [name, item] : value.AsMembers()) {
            FieldReader::Place place(reader, name);
            K key{};
            if constexpr (std::is_same_v<K, std::string>) {
                key = name;
            } else if (!FieldType<K>::Read(KeyValue(name), key, reader)) {
                isRight = false;
                continue;
            }
            isRight = FieldType<M>::Read(item, map[key], reader) && isRight;
        }
        return isRight;
    }
    static Value Write(const std::map<K, M>& map) {
        Value::Members members;
        for (const auto& [key, member] : map) {
            if constexpr (std::is_same_v<K, std::string>) {
                members.emplace_back(key, FieldType<M>::Write(member));
            } else {
                members.emplace_back(std::to_string(static_cast<int64_t>(key)), FieldType<M>::Write(member));
            }
        }
        return members;
    }
    static void Redirect(std::map<K, M>& map) {
        for (auto& [key, member] : map) {
            FieldType<M>::Redirect(member);
        }
    }

private:
    static Value KeyValue(const std::string& name) {
        const bool isNumber = !name.empty() && name.find_first_not_of("-0123456789") == std::string::npos;
        return isNumber ? Value(static_cast<int64_t>(std::atoll(name.c_str()))) : Value(name);
    }
};

// By text: a child by its path ("Turret/Muzzle", "." for the object itself), a template by its file
// ("battle/Grave.json"), another asset by its path without extension. Empty or null for none.
bool ReadReference(const Value& value, FieldReader& reader, const FieldReader::Wanted& wanted, Object*& found);

template <class T>
struct FieldType<Ref<T>> {
    static constexpr bool HAS_REFERENCES = true;

    static bool Read(const Value& value, Ref<T>& reference, FieldReader& reader) {
        Object* found = nullptr;
        const bool isRight = ReadReference(value, reader, {typeid(T), Accepts}, found);
        reference = ToOwn(found);
        return isRight;
    }
    static Value Write(const Ref<T>&) { return Value(); }
    static void Redirect(Ref<T>& reference) {
        if (Object* const copy = CopyMap::Get(reference.Target())) {
            reference = ToOwn(copy);
        }
    }

private:
    static bool Accepts(Object* object) { return dynamic_cast<T*>(object) != nullptr; }
    static T* ToOwn(Object* object) {
        if constexpr (std::is_base_of_v<Object, T>) {
            return static_cast<T*>(object);
        } else {
            return dynamic_cast<T*>(object);
        }
    }
};

template <class M>
const FieldKind& FieldKindOf() {
    static constexpr FieldKind KIND{
        [](const Value& value, void* member, FieldReader& reader) {
            return FieldType<M>::Read(value, *static_cast<M*>(member), reader);
        },
        [](const void* member) { return FieldType<M>::Write(*static_cast<const M*>(member)); },
        [](const void* from, void* to) { *static_cast<M*>(to) = *static_cast<const M*>(from); },
        [] {
            void (*redirect)(void*) = nullptr;
            if constexpr (FieldType<M>::HAS_REFERENCES) {
                redirect = [](void* member) { FieldType<M>::Redirect(*static_cast<M*>(member)); };
            }
            return redirect;
        }()};
    return KIND;
}

// The most frequent ones are compiled once.
#define COMMON_FIELDS(M)                               \
    extern template const FieldKind& FieldKindOf<M>(); \
    extern template const FieldKind& FieldKindOf<std::vector<M>>()
COMMON_FIELDS(int);
COMMON_FIELDS(float);
COMMON_FIELDS(std::string);
COMMON_FIELDS(Vector2);
COMMON_FIELDS(Vector3);
COMMON_FIELDS(Color);
extern template const FieldKind& FieldKindOf<bool>();
extern template const FieldKind& FieldKindOf<Curve>();
#undef COMMON_FIELDS

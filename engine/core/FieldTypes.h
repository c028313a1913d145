/*
 * Gives a type of field its FieldType, with Read, Write and, where it can hold references,
 * Redirect. FieldKindOf packs these into one table of plain functions on untyped members, which is
 * what Fields and ClassFields work with. Lists, arrays and maps call the FieldType of their
 * elements, so that types nest, and HAS_REFERENCES passes outwards with them. Read returns false
 * after it has reported a mistake. References are written as null, so Write doesn't preserve them.
 */
#pragma once

#include <array>
#include <limits>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Color.h"
#include "CopyMap.h"
#include "Curve.h"
#include "EnumNames.h"
#include "FieldReader.h"
#include "Gradient.h"
#include "Value.h"

// The types that a field may have, each with its form in templates. Records are in Fields.h.

// What can be done with the fields of one type: one table for each type, whatever classes have such fields.
struct FieldKind {
    // The pointer must lead to a member of exactly the type that the table was made for, since it
    // is cast without a check; the same goes for the functions below.
    bool (*read)(const Value& value, void* member, FieldReader& reader);
    Value (*write)(const void* member);
    void (*copy)(const void* from, void* to);
    // References to objects that were copied meanwhile now lead to their copies. None for what holds no references.
    void (*redirect)(void* member);
};

// Declared ahead, because the lists below ask for the table of their elements before its
// definition at the end.
template <class M>
const FieldKind& FieldKindOf();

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
            // Whole by value, not by spelling: 3.0 is taken, 3.5 refused.
            const double exact = value.AsNumber();
            if (!value.IsNumber() || exact != std::floor(exact)) {
                return reader.Error("expected a whole number");
            }
            // Compared before the cast, which would turn 300 into 44 for an unsigned char.
            if (exact < static_cast<double>(std::numeric_limits<M>::lowest()) ||
                exact > static_cast<double>(std::numeric_limits<M>::max())) {
                return reader.Error("the number is out of range");
            }
            number = static_cast<M>(value.AsInteger());
        } else {
            if (!value.IsNumber()) {
                return reader.Error("expected a number");
            }
            // 1e39 is a finite double but too large for a float, so the test comes after the
            // narrowing and before the member is touched.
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
        // A number is taken without a look at the names; this is the form that Write produces.
        if (value.IsInteger()) {
            enumerator = static_cast<E>(value.AsInteger());
            return true;
        }
        // Compiles only where the enumeration is defined, not just declared: EnumNames asserts it.
        const std::optional<E> named = EnumFromText<E>(value.AsText());
        if (!named) {
            return reader.Error(fmt::format("there is no kind \"{}\"", value.AsText()));
        }
        enumerator = *named;
        return true;
    }
    static Value Write(E enumerator) { return Value(static_cast<int64_t>(enumerator)); }
};

// Types whose form is too particular for a template; see FieldTypes.cpp.
template <class M>
struct PlainFieldType {
    static constexpr bool HAS_REFERENCES = false;
    // Has no general body: a type that derives from this needs its own Read and Write in
    // FieldTypes.cpp, or linking fails.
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

// append must add one element of kind's type to list and return its address, which has to hold
// only until the next call.
bool ReadList(const Value& value, FieldReader& reader, const FieldKind& kind, void* list, void* (*append)(void* list));

template <class M>
struct FieldType<std::vector<M>> {
    static constexpr bool HAS_REFERENCES = FieldType<M>::HAS_REFERENCES;

    static bool Read(const Value& value, std::vector<M>& list, FieldReader& reader) {
        // Anything but a list keeps the old elements, and ReadList reports it.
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
    // Compiled only for elements that have a Redirect, since FieldKindOf asks HAS_REFERENCES
    // first.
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
        // The length is part of the type, so another one is refused before any element is touched;
        // a single wrong element doesn't stop the others.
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
                // Leaves before map[key], so that a wrong name adds no entry.
                continue;
            }
            // map[key] keeps an existing entry, so a record in it is changed only in the fields
            // that the data names. Names that give the same key, such as "1" and "01" for an int,
            // go to one entry, the later on top of the earlier.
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
                // Enumerations too are written by number: key 3 becomes "3", which KeyValue turns
                // back into the number 3.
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
    // Names in data are texts, but FieldType<K> wants a number for numeric keys: "-2" becomes the
    // number -2, while "Left" stays a text and is looked up among an enumeration's names.
    static Value KeyValue(const std::string& name) {
        const bool isNumber = !name.empty() && name.find_first_not_of("-0123456789") == std::string::npos;
        return isNumber ? Value(static_cast<int64_t>(std::atoll(name.c_str()))) : Value(name);
    }
};

// By text: a child by its path ("Turret/Muzzle", "." for the object itself), a template by its file
// ("templates/tanks/Grave.json"), another asset by its path without extension. Empty or null for none.
bool ReadReference(const Value& value, FieldReader& reader, const FieldReader::Wanted& wanted, Object*& found);

template <class T>
struct FieldType<Ref<T>> {
    static constexpr bool HAS_REFERENCES = true;

    static bool Read(const Value& value, Ref<T>& reference, FieldReader& reader) {
        // Stays null for an empty text and after a failed search, so both clear the reference.
        Object* found = nullptr;
        const bool isRight = ReadReference(value, reader, {typeid(T), Accepts}, found);
        reference = ToOwn(found);
        return isRight;
    }
    // ClassFields::Write leaves out a null, so a reference is missing from a written record; in a
    // list the null keeps its place.
    static Value Write(const Ref<T>&) { return Value(); }
    static void Redirect(Ref<T>& reference) {
        // An object without a copy stays the target.
        if (Object* const copy = CopyMap::Get(reference.Target())) {
            reference = ToOwn(copy);
        }
    }

private:
    static bool Accepts(Object* object) { return dynamic_cast<T*>(object) != nullptr; }
    static T* ToOwn(Object* object) {
        // The static cast relies on Find having honoured Accepts, and on a copy having its
        // original's type. A T that isn't derived from Object, such as an interface, can only be
        // reached by a dynamic cast.
        if constexpr (std::is_base_of_v<Object, T>) {
            return static_cast<T*>(object);
        } else {
            return dynamic_cast<T*>(object);
        }
    }
};

template <class M>
const FieldKind& FieldKindOf() {
    // Static, so that fields can keep its address for good.
    static constexpr FieldKind KIND{
        [](const Value& value, void* member, FieldReader& reader) {
            return FieldType<M>::Read(value, *static_cast<M*>(member), reader);
        },
        [](const void* member) { return FieldType<M>::Write(*static_cast<const M*>(member)); },
        [](const void* from, void* to) { *static_cast<M*>(to) = *static_cast<const M*>(from); },
        [] {
            // Called on the spot. A type without references may have no Redirect at all, and if
            // constexpr keeps the call to it from being compiled; the table then holds null, which
            // ClassFields::Redirect tests.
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

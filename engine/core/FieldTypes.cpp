/*
 * Turns values into members and back for the types with a form of their own, and holds the
 * untemplated halves of reading lists and references. Vectors, rectangles and colours go through
 * ReadNumbers and WriteNumbers, which treat them as lists of floats of a fixed length; curves and
 * gradients are lists of short rows. Mistakes are reported through the FieldReader and returned as
 * false. The field tables that FieldTypes.h declares as extern are compiled at the end.
 */
#include "FieldTypes.h"

// Works for elements of any type: append adds a default element to the untyped list and returns
// its address, and kind reads into it. An element whose value is wrong stays in the list, so the
// positions match those in the data.
bool ReadList(const Value& value, FieldReader& reader, const FieldKind& kind, void* list, void* (*append)(void* list)) {
    if (!value.IsList()) {
        return reader.Error("expected a list");
    }
    bool isRight = true;
    size_t count = 0;
    for (const Value& item : value.AsList()) {
        // For the third item of "wheels", messages name "wheels.2".
        FieldReader::Place place(reader, std::to_string(count++));
        // The call stands before &&, so that an earlier mistake doesn't stop the later items from
        // being read and reported.
        isRight = kind.read(item, append(list), reader) && isRight;
    }
    return isRight;
}

// For null and empty text, found keeps what the caller put there, a null pointer in
// FieldType<Ref<T>>, and the result is true.
bool ReadReference(const Value& value, FieldReader& reader, const FieldReader::Wanted& wanted, Object*& found) {
    if (value.IsNull() || (value.IsText() && value.AsText().empty())) {
        return true;
    }
    if (!value.IsText()) {
        return reader.Error("expected the name of an object or of a file");
    }
    found = reader.Find(value.AsText(), wanted);
    return found || reader.Error(fmt::format("found no \"{}\" of the right kind", value.AsText()));
}

namespace {

// A list of the wrong length changes nothing; a wrong item leaves its number as it was and the
// others are still read. No Place is opened here, so messages name the whole field, not the item.
bool ReadNumbers(const Value& value, std::initializer_list<float*> numbers, FieldReader& reader) {
    const Value::List& list = value.AsList();
    if (list.size() != numbers.size()) {
        return reader.Error(fmt::format("expected a list of {} numbers", numbers.size()));
    }
    bool isRight = true;
    auto item = list.begin();
    for (float* number : numbers) {
        isRight = FieldType<float>::Read(*item++, *number, reader) && isRight;
    }
    return isRight;
}

Value WriteNumbers(std::initializer_list<float> numbers) {
    Value::List list;
    for (float number : numbers) {
        list.emplace_back(number);
    }
    return list;
}

std::optional<Color> ColorFromText(const std::string& text) {
    // Six or eight hex digits after the #; nothing else gets as far as std::stoi, which would
    // throw on a text without digits.
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#' ||
        text.find_first_not_of("0123456789abcdefABCDEF", 1) != std::string::npos) {
        return std::nullopt;
    }
    // In "#FFC53180", C5 is 197, so g is 197 / 255 = 0.77, and 80 is 128, so a is 0.50. Without
    // the last pair a is 1.
    const auto part = [&](size_t at) { return std::stoi(text.substr(at, 2), nullptr, 16) / 255.0f; };
    return Color{part(1), part(3), part(5), text.size() == 9 ? part(7) : 1.0f};
}

}  // namespace

template <>
bool PlainFieldType<std::string>::Read(const Value& value, std::string& text, FieldReader& reader) {
    if (!value.IsText()) {
        return reader.Error("expected a text");
    }
    text = value.AsText();
    return true;
}
template <>
Value PlainFieldType<std::string>::Write(const std::string& text) {
    return text;
}

template <>
bool PlainFieldType<Vector2>::Read(const Value& value, Vector2& v, FieldReader& reader) {
    return ReadNumbers(value, {&v.x, &v.y}, reader);
}
template <>
Value PlainFieldType<Vector2>::Write(const Vector2& v) {
    return WriteNumbers({v.x, v.y});
}

template <>
bool PlainFieldType<Vector3>::Read(const Value& value, Vector3& v, FieldReader& reader) {
    // Two numbers set x and y and leave z as it was.
    if (value.AsList().size() == 2) {
        return ReadNumbers(value, {&v.x, &v.y}, reader);
    }
    return ReadNumbers(value, {&v.x, &v.y, &v.z}, reader);
}
template <>
Value PlainFieldType<Vector3>::Write(const Vector3& v) {
    return WriteNumbers({v.x, v.y, v.z});
}

template <>
bool PlainFieldType<Vector4>::Read(const Value& value, Vector4& v, FieldReader& reader) {
    return ReadNumbers(value, {&v.x, &v.y, &v.z, &v.w}, reader);
}
template <>
Value PlainFieldType<Vector4>::Write(const Vector4& v) {
    return WriteNumbers({v.x, v.y, v.z, v.w});
}

template <>
bool PlainFieldType<Rect>::Read(const Value& value, Rect& r, FieldReader& reader) {
    return ReadNumbers(value, {&r.x, &r.y, &r.width, &r.height}, reader);
}
template <>
Value PlainFieldType<Rect>::Write(const Rect& r) {
    return WriteNumbers({r.x, r.y, r.width, r.height});
}

template <>
bool PlainFieldType<Color>::Read(const Value& value, Color& color, FieldReader& reader) {
    // As a list a colour needs all four numbers; alpha can only be left out of the text form.
    if (value.IsList()) {
        return ReadNumbers(value, {&color.r, &color.g, &color.b, &color.a}, reader);
    }
    const std::optional<Color> named = ColorFromText(value.AsText());
    if (!named) {
        return reader.Error("expected a colour such as \"#FFC531\"");
    }
    color = *named;
    return true;
}
template <>
Value PlainFieldType<Color>::Write(const Color& color) {
    return WriteNumbers({color.r, color.g, color.b, color.a});
}

template <>
bool PlainFieldType<Color32>::Read(const Value& value, Color32& color, FieldReader& reader) {
    Color exact;
    const bool isRight = PlainFieldType<Color>::Read(value, exact, reader);
    color = exact;
    return isRight;
}
template <>
Value PlainFieldType<Color32>::Write(const Color32& color) {
    // A text that Color's reader takes back: 255, 197, 49, 255 gives "#FFC531FF".
    return fmt::format("#{:02X}{:02X}{:02X}{:02X}", color.r, color.g, color.b, color.a);
}

template <>
bool PlainFieldType<Curve>::Read(const Value& value, Curve& curve, FieldReader& reader) {
    // Rows of two go to points, all others to keys, so a row of three is reported against a length
    // of four. The curve is replaced only when all rows are right and of one sort.
    std::vector<Curve::Key> keys;
    std::vector<Vector2> points;
    for (const Value& item : value.AsList()) {
        bool isRight = false;
        if (item.AsList().size() == 2) {
            Vector2& point = points.emplace_back();
            isRight = ReadNumbers(item, {&point.x, &point.y}, reader);
        } else {
            Curve::Key& key = keys.emplace_back();
            isRight = ReadNumbers(item, {&key.time, &key.value, &key.inTangent, &key.outTangent}, reader);
        }
        if (!isRight) {
            return false;
        }
    }
    if (!value.IsList() || (!keys.empty() && !points.empty())) {
        return reader.Error("expected a list of [time, value] or of [time, value, slope in, slope out]");
    }
    // An empty list goes to Smooth too, with no points.
    curve = keys.empty() ? Curve::Smooth(std::move(points)) : Curve(std::move(keys));
    return true;
}
template <>
Value PlainFieldType<Curve>::Write(const Curve& curve) {
    Value::List list;
    for (const Curve::Key& key : curve.Keys()) {
        list.push_back(WriteNumbers({key.time, key.value, key.inTangent, key.outTangent}));
    }
    return list;
}

template <>
bool PlainFieldType<Gradient>::Read(const Value& value, Gradient& gradient, FieldReader& reader) {
    std::vector<Gradient::ColorKey> keys;
    for (const Value& item : value.AsList()) {
        Gradient::ColorKey key;
        if (item.AsList().size() != 2) {
            return reader.Error("expected a list of [time, colour]");
        }
        // The first wrong key ends the reading, with the gradient as it was.
        if (!FieldType<float>::Read(item.AsList()[0], key.time, reader) ||
            !PlainFieldType<Color>::Read(item.AsList()[1], key.color, reader)) {
            return false;
        }
        keys.push_back(key);
    }
    gradient = Gradient(std::move(keys));
    return value.IsList() || reader.Error("expected a list of [time, colour]");
}
template <>
Value PlainFieldType<Gradient>::Write(const Gradient& gradient) {
    Value::List list;
    for (const Gradient::ColorKey& key : gradient.Keys()) {
        list.push_back(Value::List{Value(key.time), PlainFieldType<Color>::Write(key.color)});
    }
    return list;
}

template <>
bool PlainFieldType<Value>::Read(const Value& value, Value& member, FieldReader&) {
    member = value;
    return true;
}
template <>
Value PlainFieldType<Value>::Write(const Value& member) {
    return member;
}

// Counterpart of the extern declarations in FieldTypes.h: each type listed there needs its line
// here, or files that use its table fail to link.
#define COMMON_FIELDS(M)                        \
    template const FieldKind& FieldKindOf<M>(); \
    template const FieldKind& FieldKindOf<std::vector<M>>()
COMMON_FIELDS(int);
COMMON_FIELDS(float);
COMMON_FIELDS(std::string);
COMMON_FIELDS(Vector2);
COMMON_FIELDS(Vector3);
COMMON_FIELDS(Color);
template const FieldKind& FieldKindOf<bool>();
template const FieldKind& FieldKindOf<Curve>();

/*
 * Holds one JSON value and turns it into text and back. The As methods don't fail: asked for a
 * kind they can't give, they return the fallback or a shared empty one, so a chain of lookups
 * through missing members ends in null. Set and Append change the kind where needed. ParseJson has
 * nlohmann's parser call Builder for each piece of the text; WriteJson copies the value into an
 * ordered_json tree and dumps that.
 */
#include "Value.h"

#include <algorithm>
#include <cmath>
#include <regex>

#include <fmt/format.h>
#include <nlohmann/json.hpp>

Value::Value(float number) {
    // Goes through the shortest text that names the float, so that 0.1f is kept as 0.1 and not as
    // 0.10000000149011612.
    const double written = std::isfinite(number) ? std::strtod(fmt::format("{}", number).c_str(), nullptr) : number;
    // Narrowing back proves that the text was read correctly; strtod under a locale with a decimal
    // comma, for one, stops at the point. Otherwise the float is stored as it is.
    data = static_cast<float>(written) == number ? written : number;
}

bool Value::AsBool(bool fallback) const {
    const bool* truth = std::get_if<bool>(&data);
    return truth ? *truth : fallback;
}

int64_t Value::AsInteger(int64_t fallback) const {
    if (const int64_t* number = std::get_if<int64_t>(&data)) {
        return *number;
    }
    const double* number = std::get_if<double>(&data);
    // Cuts toward zero: -2.7 gives -2. The limit lies just below 2^63, from where on the cast is
    // undefined; NaN fails the comparison and gives the fallback too.
    return number && std::abs(*number) < 9.2e18 ? static_cast<int64_t>(*number) : fallback;
}

double Value::AsNumber(double fallback) const {
    if (const int64_t* number = std::get_if<int64_t>(&data)) {
        return static_cast<double>(*number);
    }
    const double* number = std::get_if<double>(&data);
    return number ? *number : fallback;
}

const std::string& Value::AsText() const {
    static const std::string EMPTY;
    const std::string* text = std::get_if<std::string>(&data);
    return text ? *text : EMPTY;
}

const Value::List& Value::AsList() const {
    static const List EMPTY;
    const List* list = std::get_if<List>(&data);
    return list ? *list : EMPTY;
}

const Value::Members& Value::AsMembers() const {
    static const Members EMPTY;
    const Members* members = std::get_if<Members>(&data);
    return members ? *members : EMPTY;
}

const Value& Value::operator[](std::string_view name) const {
    static const Value NOTHING;
    const Members& members = AsMembers();
    // From the back, so that the last of several equal names counts; lenient parsing lets them
    // through.
    const auto found = std::ranges::find(members.rbegin(), members.rend(), name, &Member::first);
    return found == members.rend() ? NOTHING : found->second;
}

bool Value::Has(std::string_view name) const {
    const Members& members = AsMembers();
    return std::any_of(members.begin(), members.end(), [&](const Member& member) { return member.first == name; });
}

// A value of another kind loses what it held. Of repeated names the last is replaced, the one that
// operator[] reads.
void Value::Set(std::string_view name, Value value) {
    if (!IsMembers()) {
        data = Members();
    }
    Members& members = std::get<Members>(data);
    const auto found = std::ranges::find(members.rbegin(), members.rend(), name, &Member::first);
    if (found == members.rend()) {
        members.emplace_back(std::string(name), std::move(value));
    } else {
        found->second = std::move(value);
    }
}

void Value::Remove(std::string_view name) {
    if (Members* const members = std::get_if<Members>(&data)) {
        // Erases repeated names as well, or an earlier one would come to light.
        std::erase_if(*members, [&](const Member& member) { return member.first == name; });
    }
}

void Value::Append(Value value) {
    if (!IsList()) {
        data = List();
    }
    std::get<List>(data).push_back(std::move(value));
}

namespace {

// Builds the value while the text is read, without a second copy of the whole document.
class Builder : public nlohmann::json_sax<nlohmann::json> {
public:
    explicit Builder(bool isLenient) : isLenient(isLenient) {}

    Value result;
    std::string error;

    bool null() override { return Put(Value()); }
    bool boolean(bool value) override { return Put(value); }
    bool number_integer(number_integer_t value) override { return Put(Value(int64_t{value})); }
    bool number_unsigned(number_unsigned_t value) override {
        // The parser reports whole numbers without a minus sign here. Up to 2^63 - 1 they stay
        // integers; larger ones become doubles and may be rounded.
        return value <= INT64_MAX ? Put(Value(static_cast<int64_t>(value))) : Put(Value(static_cast<double>(value)));
    }
    bool number_float(number_float_t value, const string_t&) override { return Put(Value(value)); }
    bool string(string_t& value) override { return Put(Value(std::move(value))); }
    bool binary(binary_t&) override { return false; }
    bool start_object(size_t) override { return Open({}); }
    bool key(string_t& name) override {
        // Null holds the place until Put fills in the value that follows.
        open.back().members.emplace_back(std::move(name), Value());
        return true;
    }
    bool end_object() override {
        Value::Members members = Close().members;
        return (isLenient || HasEachNameOnce(members)) && Put(std::move(members));
    }
    // The empty list marks the level as an array; an object leaves it null, which is how Put tells
    // them apart.
    bool start_array(size_t) override { return Open({.list = Value::List()}); }
    bool end_array() override { return Put(Close().list); }
    bool parse_error(size_t, const std::string&, const nlohmann::detail::exception& failure) override {
        error = failure.what();
        return false;
    }

private:
    // A list, or what has members.
    struct Level {
        Value list = {};
        Value::Members members = {};
    };

    // Also bounds the recursion of ToJson, which goes one call deeper per level, for values that
    // were parsed.
    static constexpr size_t DEEPEST = 200;
    static constexpr size_t LARGEST = 1'000'000;  // values in all

    bool Fail(std::string_view reason) {
        error = reason;
        return false;
    }
    bool Open(Level level) {
        if (open.size() >= DEEPEST) {
            return Fail("nested too deeply");
        }
        open.push_back(std::move(level));
        return true;
    }
    Level Close() {
        Level level = std::move(open.back());
        open.pop_back();
        return level;
    }
    bool Put(Value value) {
        // Lists and objects count as well, when they close: [1, 2] makes three.
        if (++size > LARGEST) {
            return Fail("too large");
        }
        if (open.empty()) {
            result = std::move(value);
        } else if (open.back().list.IsList()) {
            open.back().list.Append(std::move(value));
        } else {
            open.back().members.back().second = std::move(value);
        }
        return true;
    }
    bool HasEachNameOnce(const Value::Members& members) {
        std::vector<std::string_view> names(members.size());
        std::ranges::transform(members, names.begin(), &Value::Member::first);
        std::ranges::sort(names);
        const auto repeated = std::ranges::adjacent_find(names);
        return repeated == names.end() || Fail(fmt::format("the name \"{}\" comes twice", *repeated));
    }

    bool isLenient;
    size_t size = 0;
    std::vector<Level> open;
};

// Names that were cut to a length may end in half a character: some of its bytes, or one of two escapes as
// \ud83d\ude00.
std::string WithWholeCharacters(std::string_view text) {
    using nlohmann::json;
    static const std::regex HALVES(R"((\\[^u]|\\u[dD][89abAB]..\\u[dD][c-fC-F]..)|\\u[dD][89a-fA-F]..)");
    // Written as a JSON string and read back, the text stays the same except for bytes that aren't
    // valid UTF-8, which are dropped.
    const std::string whole = json::parse(json(text).dump(-1, ' ', false, json::error_handler_t::ignore));
    return std::regex_replace(whole, HALVES, "$1");
}

nlohmann::ordered_json ToJson(const Value& value) {
    if (value.IsBool()) {
        return value.AsBool();
    }
    // Asked before the doubles, which hold all whole numbers exactly only up to 2^53.
    if (value.IsInteger()) {
        return value.AsInteger();
    }
    if (value.IsNumber()) {
        return value.AsNumber();
    }
    if (value.IsText()) {
        return value.AsText();
    }
    if (value.IsList()) {
        nlohmann::ordered_json list = nlohmann::ordered_json::array();
        for (const Value& item : value.AsList()) {
            list.push_back(ToJson(item));
        }
        return list;
    }
    if (value.IsMembers()) {
        nlohmann::ordered_json members = nlohmann::ordered_json::object();
        for (const auto& [name, member] : value.AsMembers()) {
            // Appends to the vector beneath the ordered object: its own insertion would search for
            // the name each time and drop a repeated one.
            members.get_ref<nlohmann::ordered_json::object_t&>().emplace_back(name, ToJson(member));
        }
        return members;
    }
    return nullptr;
}

}  // namespace

Value ParseJson(std::string_view text, std::string& error, bool isLenient) {
    Builder builder(isLenient);
    const auto read = [&](std::string_view json) {
        // Strict input must end after the value; lenient input may go on with other text. Comments
        // are skipped in both.
        return nlohmann::json::sax_parse(json, &builder, nlohmann::json::input_format_t::json, !isLenient, true);
    };
    bool isRead = read(text);
    if (!isRead && isLenient) {
        // A fresh builder, because the failed one may still hold open levels, a count and an
        // error. The costly repair runs only after a failure.
        builder = Builder(isLenient);
        isRead = read(WithWholeCharacters(text));
    }
    error = isRead ? "" : builder.error;
    return isRead ? std::move(builder.result) : Value();
}

std::string WriteJson(const Value& value, bool isReadable) {
    // The compact form escapes all but ASCII, the readable one keeps characters as they are.
    // Invalid UTF-8 becomes the replacement character instead of raising an exception.
    return ToJson(value).dump(isReadable ? 2 : -1, ' ', !isReadable, nlohmann::json::error_handler_t::replace);
}

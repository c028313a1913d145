#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

// A piece of structured data: nothing, a truth, a number, a text, a list, or named members in their order.
class Value {
public:
    using List = std::vector<Value>;
    using Member = std::pair<std::string, Value>;
    using Members = std::vector<Member>;

    Value() = default;
    Value(std::nullptr_t) {}
    Value(bool truth) : data(truth) {}
    Value(int number) : data(int64_t{number}) {}
    Value(int64_t number) : data(number) {}
    Value(double number) : data(number) {}
    // As its shortest text: 0.1f is 0.1.
    Value(float number);
    Value(const char* text) : data(std::string(text)) {}
    Value(std::string text) : data(std::move(text)) {}
    Value(std::string_view text) : data(std::string(text)) {}
    Value(List list) : data(std::move(list)) {}
    Value(Members members) : data(std::move(members)) {}

    bool IsNull() const { return std::holds_alternative<std::monostate>(data); }
    bool IsBool() const { return std::holds_alternative<bool>(data); }
    bool IsInteger() const { return std::holds_alternative<int64_t>(data); }
    bool IsNumber() const { return IsInteger() || std::holds_alternative<double>(data); }
    bool IsText() const { return std::holds_alternative<std::string>(data); }
    bool IsList() const { return std::holds_alternative<List>(data); }
    bool IsMembers() const { return std::holds_alternative<Members>(data); }

    // Each gives its fallback when the value is of another kind.
    bool AsBool(bool fallback = false) const;
    int64_t AsInteger(int64_t fallback = 0) const;
    double AsNumber(double fallback = 0.0) const;
    const std::string& AsText() const;
    const List& AsList() const;
    const Members& AsMembers() const;

    // The last member of that name; a null value when there is none.
    const Value& operator[](std::string_view name) const;
    bool Has(std::string_view name) const;
    void Set(std::string_view name, Value value);
    void Remove(std::string_view name);
    void Append(Value value);

    bool operator==(const Value& other) const = default;

private:
    std::variant<std::monostate, bool, int64_t, double, std::string, List, Members> data;
};

// Designers' files: JSON with comments. On failure the result is null and `error` tells what and where.
// What others write is taken as it comes: names may come twice, characters may be cut in half, and the text may go on
// after the value.
Value ParseJson(std::string_view text, std::string& error, bool isLenient = false);
// Without spaces and in plain ASCII, or for people.
std::string WriteJson(const Value& value, bool isReadable = false);

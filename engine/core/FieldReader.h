#pragma once

#include <string>
#include <string_view>
#include <typeinfo>

class Object;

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

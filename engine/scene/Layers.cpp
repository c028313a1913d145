/*
 * Gives layer names their numbers in order of first use and turns lists of names into bit masks
 * and back. The names live in one function-local list, so masks can be built during static
 * initialisation in any source file.
 */
#include "Layers.h"

#include "Log.h"

static std::vector<std::string>& LayerNames() {
    static std::vector<std::string> names{"Default"};
    return names;
}

int Layers::Index(std::string_view name) {
    std::vector<std::string>& names = LayerNames();
    for (size_t i = 0; i < names.size(); ++i) {
        if (names[i] == name) {
            return static_cast<int>(i);
        }
    }
    // With all 32 numbers taken, a new name falls back to 0, the default layer.
    if (names.size() == MOST) {
        Log::Error("No room for another layer \"{}\"", name);
        return 0;
    }
    names.emplace_back(name);
    return static_cast<int>(names.size()) - 1;
}

const std::string& Layers::Name(int index) {
    static const std::string NONE;
    const std::vector<std::string>& names = LayerNames();
    return index >= 0 && index < static_cast<int>(names.size()) ? names[static_cast<size_t>(index)] : NONE;
}

LayerMask::LayerMask(std::initializer_list<std::string_view> names) {
    for (std::string_view name : names) {
        // Looking up an unknown name also registers it. Layers 0 and 2 give 1 | 4 = 5.
        bits |= 1u << Layers::Index(name);
    }
}

template <>
bool PlainFieldType<LayerMask>::Read(const Value& value, LayerMask& mask, FieldReader& reader) {
    if (value.AsText() == "All") {
        mask = LayerMask::All();
        return true;
    }
    mask = {};
    for (const Value& name : value.AsList()) {
        mask.bits |= 1u << Layers::Index(name.AsText());
    }
    return value.IsList() || reader.Error("expected a list of layers, or \"All\"");
}
template <>
Value PlainFieldType<LayerMask>::Write(const LayerMask& mask) {
    Value::List names;
    for (int layer = 0; layer < Layers::MOST; ++layer) {
        // Numbers not given out yet have an empty name, so their bits are left out of the list.
        if (mask.Has(layer) && !Layers::Name(layer).empty()) {
            names.emplace_back(Layers::Name(layer));
        }
    }
    return names;
}

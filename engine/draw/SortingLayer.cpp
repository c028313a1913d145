/*
 * Gives each layer name a lasting number and keeps its place in the drawing order apart from it.
 * Layers hold only the number, so SetOrder can move them by rewriting the places. Names and places
 * grow together, one entry for each number.
 */
#include "SortingLayer.h"

#include <algorithm>

// By number; those of SortingLayer::places.
static std::vector<std::string>& Names() {
    static std::vector<std::string> names{"Default"};
    return names;
}

void SortingLayer::SetOrder(const std::vector<std::string>& order) {
    const auto placeOf = [&](const std::string& name) { return std::find(order.begin(), order.end(), name); };
    const auto defaultPlace = placeOf("Default") == order.end() ? order.begin() : placeOf("Default");
    for (const std::string& name : order) {
        // Made only to give the name a number, so that the loop below finds it.
        SortingLayer known(name);
    }
    for (size_t i = 0; i < places.size(); ++i) {
        // For the order Sky, Default, Front the places are 0, 1 and 2, and a known name outside it
        // gets 1. Without Default in the order, such names go to the back, 0.
        const auto place = placeOf(Names()[i]);
        places[i] = static_cast<int>((place == order.end() ? defaultPlace : place) - order.begin());
    }
}

SortingLayer::SortingLayer(const std::string& name) {
    std::vector<std::string>& names = Names();
    const auto known = std::find(names.begin(), names.end(), name);
    number = static_cast<int>(known - names.begin());
    if (known == names.end()) {
        names.push_back(name);
        // Number 0 is Default, whose place a new name shares until the next SetOrder.
        places.push_back(places[0]);
    }
}

const std::string& SortingLayer::Name() const { return Names()[static_cast<size_t>(number)]; }

template <>
bool PlainFieldType<SortingLayer>::Read(const Value& value, SortingLayer& layer, FieldReader& reader) {
    if (!value.IsText()) {
        return reader.Error("expected the name of a sorting layer");
    }
    layer = value.AsText();
    return true;
}
template <>
Value PlainFieldType<SortingLayer>::Write(const SortingLayer& layer) {
    return layer.Name();
}

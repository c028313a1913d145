#include "SortingLayer.h"

#include <algorithm>

namespace {

struct Layer {
    std::string name;
    int place;
};

// Each name that was ever used has its number here; the first one is "Default".
std::vector<Layer>& AllLayers() {
    static std::vector<Layer> layers{{"Default", 0}};
    return layers;
}

}  // namespace

void SortingLayer::SetOrder(const std::vector<std::string>& names) {
    const auto placeOf = [&](const std::string& name) { return std::find(names.begin(), names.end(), name); };
    const auto defaultPlace = placeOf("Default") == names.end() ? names.begin() : placeOf("Default");
    for (const std::string& name : names) {
        SortingLayer known(name);
    }
    for (Layer& layer : AllLayers()) {
        const auto place = placeOf(layer.name);
        layer.place = static_cast<int>((place == names.end() ? defaultPlace : place) - names.begin());
    }
}

SortingLayer::SortingLayer(const std::string& name) {
    std::vector<Layer>& layers = AllLayers();
    const auto known =
        std::find_if(layers.begin(), layers.end(), [&](const Layer& layer) { return layer.name == name; });
    number = static_cast<int>(known - layers.begin());
    if (known == layers.end()) {
        layers.push_back({name, layers[0].place});
    }
}

const std::string& SortingLayer::Name() const { return AllLayers()[static_cast<size_t>(number)].name; }
int SortingLayer::Place() const { return AllLayers()[static_cast<size_t>(number)].place; }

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

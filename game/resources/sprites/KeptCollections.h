#pragma once

#include "Component.h"
#include "ShortRef.h"
#include "SpriteCollectionData.h"

// Reads the textures of collections as soon as its object is there, and keeps them as long. So the first explosion of a
// battle doesn't have to wait for its picture.
class KeptCollections : public Component {
public:
    void Describe(Fields& fields) { FIELDS(collections); }

    std::vector<ShortRef<SpriteCollectionData>> collections;

protected:
    void OnEnable() override;
    void OnDisable() override;
};

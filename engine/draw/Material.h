#pragma once

#include "Color.h"
#include "Texture.h"

// What content sets of a material.
struct MaterialSettings {
    // A shape that writes the mask isn't seen itself; others are then seen only inside of it, or only outside.
    // Shapes that write one after another make one mask; it lasts until the next ones after something was seen by it.
    enum class Mask { None, Write, ShowInside, ShowOutside };

    Ref<Texture> texture;  // white without one
    Vector2 textureOffset{0.0f};
    Vector2 textureScale{1.0f};
    Ref<Texture> secondTexture;  // multiplied in, by the second texture coordinates
    Vector2 secondTextureOffset{0.0f};
    Vector2 secondTextureScale{1.0f};
    Color color;
    Mask mask = Mask::None;
    int renderOrder = 0;  // among renderers of the same sorting order: lower is drawn first
};

// How triangles are covered. Content writes one as a JSON file with these fields.
class Material : public Asset, public MaterialSettings {
public:
    void Describe(Fields& fields);

    Material() = default;
    explicit Material(Texture* texture) { this->texture = texture; }
    // A copy of its own.
    Material(const Material& other) : Asset(), MaterialSettings(other) { name = other.name; }

    // They differ at most in the colour and in the parts of the textures.
    bool LooksLike(const Material& other) const;
};

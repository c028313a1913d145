#pragma once

#include "Batch.h"
#include "SpriteDefinition.h"

// Lays a sprite's picture, or parts of it, over a rectangle in the world.
class SpritePainter {
public:
    // Light brightens what is behind it instead of covering it.
    SpritePainter(Batch& batch, const Material& material, const Rect& uv, const Color& color, bool isLight = false);

    // The rectangle that the shares of Add refer to; a negative width or height mirrors the picture.
    void SetPlace(const Matrix4& world, const Rect& bounds);

    void AddAll() const { Add({0, 0, 1, 1}, {0, 0, 1, 1}); }
    // `part` of the picture goes to `place`: both are shares of the whole, from the lower left corner.
    void Add(const Rect& place, const Rect& part) const;

private:
    Batch& batch;
    const Material& material;
    Rect uv;
    Color32 color;
    Vector3 corner{0.0f}, across{0.0f}, up{0.0f};
};

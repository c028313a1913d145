#pragma once

#include <array>

#include "Batch.h"

// Lays a sprite's picture, or parts of it, over a rectangle of its object.
class SpritePainter {
public:
    using Corners = std::array<Vector2, 4>;

    // A negative width or height of the place mirrors the picture. Light brightens what is behind it instead of
    // covering it.
    SpritePainter(Batch& batch, const Material& material, const Rect& uv, const Matrix4& world, const Rect& place,
                  const Color& color, bool isLight = false);

    void AddAll() const { Add({0, 0, 1, 1}, {0, 0, 1, 1}); }
    // Both rectangles are shares of the whole, from the lower left corner: a part of the picture goes to a part of the
    // place.
    void Add(const Rect& partOfPlace, const Rect& partOfPicture) const;
    // Any four points of the object, and those of the picture, as shares of it.
    void Add(const Corners& points, const Corners& sharesOfPicture) const;

    const Rect& Place() const { return place; }

private:
    Batch& batch;
    const Material& material;
    const Rect uv;
    const Matrix4& world;
    const Rect place;
    Color32 color;
};

/*
 * Turns parts of a sprite into quads of a batch. Callers give shares from 0 to 1 of the shown
 * rectangle and of the picture; Add converts them to world positions and page coordinates.
 */
#include "SpritePainter.h"

SpritePainter::SpritePainter(Batch& batch, const Material& material, const Rect& uv, const Matrix4& world,
                             const Rect& place, const Color& color, bool isLight)
    : batch(batch), material(material), uv(uv), world(world), place(place), color(Premultiplied(color)) {
    if (isLight) {
        // Has to follow the premultiplication, which would otherwise turn the colours to 0 as
        // well.
        this->color.a = 0;  // adds its colours, and takes nothing away from those behind
    }
}

static SpritePainter::Corners CornersOf(const Rect& rect) {
    return {{{rect.x, rect.y}, {rect.Right(), rect.y}, {rect.Right(), rect.Top()}, {rect.x, rect.Top()}}};
}

void SpritePainter::Add(const Rect& partOfPlace, const Rect& partOfPicture) const {
    // Negative lengths of a mirrored sprite carry through: x = 1 and width = -2 put the share 0.5
    // at 0.
    const Rect part{place.x + place.width * partOfPlace.x, place.y + place.height * partOfPlace.y,
                    place.width * partOfPlace.width, place.height * partOfPlace.height};
    Add(CornersOf(part), CornersOf(partOfPicture));
}

void SpritePainter::Add(const Corners& points, const Corners& sharesOfPicture) const {
    const std::span<Batch::Vertex> corners = batch.AddQuad(material);
    for (size_t i = 0; i < corners.size(); ++i) {
        const Vector2 share = sharesOfPicture[i];
        // The points lie at depth 0, so the third axis drops out.
        corners[i].position = Vector3(world[3] + world[0] * points[i].x + world[1] * points[i].y);
        corners[i].uv = {uv.x + uv.width * share.x, uv.y + uv.height * share.y};
        corners[i].uv2 = Vector2(0.0f);
        corners[i].color = color;
    }
}

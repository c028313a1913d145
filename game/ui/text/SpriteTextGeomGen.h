#pragma once

#include "SpriteColoredText.h"
#include "SpriteTextMesh.h"

// Measures texts and places their letters. Lines go down, so heights are negative.
class SpriteTextGeomGen {
public:
    // The text has a font. `lineBreakScale` makes it fit its box: see FormattedText.
    explicit SpriteTextGeomGen(const SpriteTextMeshData& data, float lineBreakScale = 1);

    // Width and height of a part of the text.
    Vector2 GetMeshDimensionsForString(const SpriteColoredText& text, int start, int count) const;
    Vector2 GetMeshDimensionsForString(const SpriteColoredText& text) const {
        return GetMeshDimensionsForString(text, 0, text.Length());
    }
    // What the text covers, relative to its object.
    Bounds GetBounds(const SpriteColoredText& text) const;

    // What a part of the text covers, line by line.
    std::vector<Bounds> GetLineBounds(const SpriteColoredText& text, int start, int count) const;

    // Where the lower end of the first line, and the left end of a line, lie for the anchor.
    float GetYAnchorForHeight(float textHeight) const;
    float GetXAnchorForWidth(float lineWidth) const;

    // Four corners a letter, the upper ones first; one list of triangles for each page of the font.
    struct Geometry {
        std::vector<Vector3> vertices;
        std::vector<Vector2> uv;
        std::vector<Vector2> uv2;  // on the font's patterns
        std::vector<Color32> colors;
        std::vector<std::vector<uint32_t>> triangles;
    };
    Geometry SetTextMeshGeom(const SpriteColoredText& text) const;

private:
    float AdvanceAt(const SpriteColoredText& text, int index) const;
    void AddLetter(Geometry& geometry, const SpriteFont::Glyph& glyph, Vector2 pen) const;

    const SpriteTextMeshData& data;
    SpriteFont& font;
    const Vector3 totalScale;
    const float actualLineHeight;
    const float lineDistance;
};

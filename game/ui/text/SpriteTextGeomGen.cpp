/*
 * Measures text and turns it into corners, texture coordinates, colours and triangles. Both go
 * through AdvanceAt, so that the measured width matches where the pen ends up. The anchor
 * functions turn a measured size into an offset from the object: vertically for the whole text,
 * horizontally for each line. An object of this class refers to the data it was made with and must
 * not outlive it.
 */
#include "SpriteTextGeomGen.h"

#include "Retina.h"

// Of a letter, the upper ones first.
static const Vector2 CORNERS[] = {{0, 1}, {1, 1}, {0, 0}, {1, 0}};

SpriteTextGeomGen::SpriteTextGeomGen(const SpriteTextMeshData& data, float lineBreakScale)
    : data(data),
      font(*data.font),
      totalScale(data.scale * lineBreakScale * (data.size > 0 ? data.size / font.size : 1.0f)),
      actualLineHeight(font.lineHeight * totalScale.y),
      lineDistance(actualLineHeight * (data.lineSpacing / 100 + 1)) {}

float SpriteTextGeomGen::AdvanceAt(const SpriteColoredText& text, int index) const {
    const SpriteFont::Glyph* const glyph = font.GlyphOf(text[index]);
    if (!glyph) {
        return 0;
    }
    float advance = glyph->advance + data.spacing * Retina::Multiplier();
    // Looks at the next character of the whole text, even if only a part is measured. So the
    // widths of neighbouring parts of a line add up to that of the whole.
    if (data.kerning && index + 1 < text.Length()) {
        advance += font.KerningOf(text[index], text[index + 1]);
    }
    return advance * totalScale.x;
}

Vector2 SpriteTextGeomGen::GetMeshDimensionsForString(const SpriteColoredText& text, int start, int count) const {
    float x = 0, y = 0, width = 0;
    for (int i = start; i < std::min(start + count, text.Length()); ++i) {
        if (text[i] == U'\n') {
            width = std::max(width, x);
            x = 0;
            y -= lineDistance;
        } else {
            x += AdvanceAt(text, i);
        }
    }
    // The last line counts with its height, not its distance: two lines of height 10 at a distance
    // of 12 give -22. An empty text is still one line high.
    return {std::max(width, x), y - actualLineHeight};
}

Bounds SpriteTextGeomGen::GetBounds(const SpriteColoredText& text) const {
    const Vector2 size = GetMeshDimensionsForString(text);
    // For a middle anchor and a height of -22 with lines of 10, the first line's lower end is 11 -
    // 10 = 1. The top is then 11 and the bottom -11.
    const float left = GetXAnchorForWidth(size.x), top = GetYAnchorForHeight(size.y) + actualLineHeight;
    return Bounds::FromMinMax({left, top + size.y, 0}, {left + size.x, top, 0});
}

std::vector<Bounds> SpriteTextGeomGen::GetLineBounds(const SpriteColoredText& text, int start, int count) const {
    std::vector<Bounds> lines;
    const auto widthOf = [&](int from, int to) { return GetMeshDimensionsForString(text, from, to - from).x; };
    float bottom = GetYAnchorForHeight(GetMeshDimensionsForString(text).y);
    // `lineEnd` stands on the line break or at the end of the text. `bottom` also moves on for
    // lines that the part doesn't touch.
    for (int lineStart = 0, lineEnd = 0; lineStart < text.Length(); lineStart = lineEnd + 1, bottom -= lineDistance) {
        for (lineEnd = lineStart; lineEnd < text.Length() && text[lineEnd] != U'\n';) {
            ++lineEnd;
        }
        // Cuts the part to this line: of "ab\ncd", start 1 and count 3 give "b" in the first line
        // and "c" in the second.
        const int from = std::max(start, lineStart), to = std::min(start + count, lineEnd);
        if (from < to) {
            // The whole line decides on the alignment; the letters before the part then shift it
            // to the right.
            const float left = GetXAnchorForWidth(widthOf(lineStart, lineEnd)) + widthOf(lineStart, from);
            lines.push_back(
                Bounds::FromMinMax({left, bottom, 0}, {left + widthOf(from, to), bottom + actualLineHeight, 0}));
        }
    }
    return lines;
}

float SpriteTextGeomGen::GetYAnchorForHeight(float textHeight) const {
    // Anchors count from 0 in rows of three, the upper row first. In row 0 the text hangs below
    // the object, in row 2 it stands above.
    const int row = static_cast<int>(data.anchor) / 3;
    return -textHeight * 0.5f * static_cast<float>(row) - actualLineHeight;
}

float SpriteTextGeomGen::GetXAnchorForWidth(float lineWidth) const {
    const int column = static_cast<int>(data.anchor) % 3;
    return -lineWidth * 0.5f * static_cast<float>(column);
}

SpriteTextGeomGen::Geometry SpriteTextGeomGen::SetTextMeshGeom(const SpriteColoredText& text) const {
    Geometry geometry;
    const float ascent = GetYAnchorForHeight(GetMeshDimensionsForString(text).y);
    SpriteColoredText::ColorCommand colors;
    // The pen stands on the base line. With a lineHeight of 10 and an ascent of 8 that is 2 above
    // the lower end of the line, before scaling.
    Vector2 pen(0, ascent + (font.lineHeight - font.ascent) * totalScale.y);
    size_t lineStart = 0;
    // A line's width is only known at its end, so its letters are placed from x = 0 and shifted
    // here. `lineStart` runs on, so each corner is shifted once.
    const auto alignLine = [&] {
        for (; lineStart < geometry.vertices.size(); ++lineStart) {
            geometry.vertices[lineStart].x += GetXAnchorForWidth(pen.x);
        }
    };
    for (int i = 0; i < text.Length(); ++i) {
        // Read before the line break is handled, as a colour may begin right at the break.
        if (const SpriteColoredText::ColorCommand* const command = text.CommandAt(i)) {
            colors = *command;
        }
        if (text[i] == U'\n') {
            // Before the pen goes back, as its x is the width of the line.
            alignLine();
            pen = {0, pen.y - lineDistance};
            continue;
        }
        const SpriteFont::Glyph* const glyph = font.GlyphOf(text[i]);
        if (glyph && glyph->size.x > 0) {
            AddLetter(geometry, *glyph, pen);
            // In the order of CORNERS, so that all lists of the geometry stay in step, four
            // entries for each letter.
            geometry.colors.insert(geometry.colors.end(),
                                   {colors.topColor, colors.topColor, colors.bottomColor, colors.bottomColor});
            const float pattern = static_cast<float>(colors.textureGradient.value_or(data.textureGradient));
            for (const Vector2& corner : CORNERS) {
                // Pattern 2 of 4 covers x from 0.5 to 0.75.
                geometry.uv2.emplace_back((pattern + corner.x) / static_cast<float>(font.gradientCount), corner.y);
            }
        }
        pen.x += AdvanceAt(text, i);
    }
    // The last line has no break behind it.
    alignLine();
    return geometry;
}

void SpriteTextGeomGen::AddLetter(Geometry& geometry, const SpriteFont::Glyph& glyph, Vector2 pen) const {
    const size_t page = static_cast<size_t>(glyph.page);
    // Only grows the list. Pages without letters in this text may keep an empty one.
    geometry.triangles.resize(std::max(geometry.triangles.size(), page + 1));
    // Taken before the corners are added. The indices count through the corners of all pages
    // together.
    const uint32_t first = static_cast<uint32_t>(geometry.vertices.size());
    const Rect uv = font.ToUV(glyph.page, glyph.pixels);
    for (const Vector2& corner : CORNERS) {
        const Vector2 place = pen + (glyph.center + (corner - 0.5f) * glyph.size) * XY(totalScale);
        geometry.vertices.push_back(WithZ(place));
        geometry.uv.emplace_back(uv.x + uv.width * corner.x, uv.y + uv.height * corner.y);
    }
    std::vector<uint32_t>& triangles = geometry.triangles[page];
    triangles.insert(triangles.end(), {first, first + 1, first + 3, first + 2, first, first + 3});
}

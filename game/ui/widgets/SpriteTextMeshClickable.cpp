/*
 * Finds the words of each link in the text, colours and underlines them, and lays a touch area
 * over them. A rebuild runs through UpdateMesh: Find gives a range of characters, the measuring
 * turns it into boxes for its lines, and both Place and the underline mesh work from those boxes.
 * Draw then adds the finished underlines after the letters.
 */
#include "SpriteTextMeshClickable.h"

#include "Batch.h"
#include "FormattedText.h"
#include "LocalisationManager.h"
#include "SpriteTextGeomGen.h"
#include "Utf8.h"

COMPONENT(SpriteTextMeshClickable);

void SpriteTextMeshClickable::Describe(Fields& fields) {
    SpriteTextMesh::Describe(fields);
    FIELDS(links, clickableColor, lineThickness, lineUpOffset, colliderExtends);
}

// Where some words begin, and how many characters they take: lines may be broken between them. None when they are
// missing.
static std::pair<int, int> Find(const SpriteColoredText& text, std::u32string words) {
    // Gaps are taken out of both strings before they are compared, and places leads from a letter
    // back to its index in the text. In "Read the terms first." the words "the terms" match from
    // letter 4 to letter 11, which stand at 5 and 13, so the result is {5, 9}: the gap inside
    // counts.
    const auto isGap = [](char32_t c) { return c == U' ' || c == U'\n'; };
    std::erase_if(words, isGap);
    std::u32string letters;
    std::vector<int> places;
    for (int i = 0; i < text.Length(); ++i) {
        if (!isGap(text[i])) {
            letters += text[i];
            places.push_back(i);
        }
    }
    const size_t found = words.empty() ? letters.npos : letters.find(words);
    if (found == letters.npos) {
        return {0, 0};
    }
    return {places[found], places[found + words.size() - 1] + 1 - places[found]};
}

void SpriteTextMeshClickable::UpdateMesh(FormattedText& formatted) {
    const SpriteTextGeomGen measure(*this, formatted.lineBreakScale);
    std::vector<Vector3> vertices;
    std::vector<uint32_t> triangles;
    for (ClickableLink& link : links) {
        const auto [start, count] =
            Find(formatted.text, CharactersOf(LocalisationManager::LocalizedStringOrSource(link.clickableText)));
        const std::vector<Bounds> lines = measure.GetLineBounds(formatted.text, start, count);
        Place(link, lines);
        if (!lines.empty()) {
            // Has to happen before the base class builds the letters from this text at the end.
            formatted.text.SetColor(start, count, clickableColor);
        }
        for (const Bounds& line : lines) {
            // Taken before the four corners are added, which come as upper left, upper right,
            // lower left, lower right.
            const uint32_t first = static_cast<uint32_t>(vertices.size());
            const float top = line.Min().y - lineUpOffset;
            for (const float y : {top, top - lineThickness}) {
                vertices.emplace_back(line.Min().x, y, 0);
                vertices.emplace_back(line.Max().x, y, 0);
            }
            triangles.insert(triangles.end(), {first, first + 1, first + 3, first + 2, first, first + 3});
        }
    }
    underlines.SetVertices(std::move(vertices));
    underlines.SetTriangles(std::move(triangles));
    SpriteTextMesh::UpdateMesh(formatted);
}

// Without any lines nothing of it can be tapped.
void SpriteTextMeshClickable::Place(ClickableLink& link, const std::vector<Bounds>& lines) const {
    link.bounds = lines.empty() ? Bounds() : lines.front();
    for (const Bounds& line : lines) {
        link.bounds =
            Bounds::FromMinMax(glm::min(link.bounds.Min(), line.Min()), glm::max(link.bounds.Max(), line.Max()));
    }
    if (link.boxCollider) {
        link.boxCollider->SetPosition(GetTransform().ToWorld(link.bounds.center));
        // Words of 200 by 40 with colliderExtends of (10, 5) get an area of 220 by 50.
        link.boxCollider->size = lines.empty() ? Vector2(0.0f) : XY(link.bounds.Size()) + colliderExtends * 2.0f;
    }
}

void SpriteTextMeshClickable::Draw(Batch& batch) {
    static const Material PLAIN;
    SpriteTextMesh::Draw(batch);
    batch.AddMesh(underlines, 0, PLAIN, GetTransform().World(), clickableColor * color);
}

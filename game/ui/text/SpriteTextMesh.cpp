/*
 * Draws a text as a mesh with one part for each page of its font. Drawing and measuring share one
 * cached layout from Formatted(), which is made anew when the data differ from the copy kept
 * beside it; vertices are built from it only in Draw(). A new layout clears isMeshUpToDate and
 * UpdateMesh() sets it, so Draw() has to fetch the layout before it looks at the flag. Without a
 * font there is no layout, and callers check that first.
 */
#include "SpriteTextMesh.h"

#include "Camera.h"
#include "DrawSystem.h"
#include "FormattedText.h"
#include "LocalisationManager.h"
#include "SceneObject.h"
#include "SpriteRoundShiftExtentions.h"
#include "SpriteTextGeomGen.h"

COMPONENT(SpriteTextMesh);

void SpriteTextMeshData::Describe(Fields& fields) {
    FIELDS(text, isPlain, font, size);
    fields.Add("textScale", scale);
    FIELDS(spacing, lineSpacing, anchor, maxTextLength, maxTextHeight, breakMode, shouldScaleInCellSize,
           disableNumberGrouping, useShortNumbers, kerning, textureGradient, useGradient, color2, colorS);
}

void SpriteTextMesh::Describe(Fields& fields) {
    SpriteBaseMesh::Describe(fields);
    SpriteTextMeshData::Describe(fields);
}

SpriteTextMesh::SpriteTextMesh() = default;
SpriteTextMesh::~SpriteTextMesh() = default;

void SpriteTextMesh::Awake() {
    ListenWhileAlive(LocalisationManager::OnLanguageChanged, &SpriteTextMesh::LocalisationManager_OnLanguageChanged);
}

void SpriteTextMesh::Prefetch() {
    if (font) {
        font->Prefetch(0);
    } else if (!text.empty()) {
        Log::Error("{}: \"{}\" has no font", Owner().name, text);
    }
}

void SpriteTextMesh::LocalisationManager_OnLanguageChanged() { formattedTextCache.reset(); }

// There is a font.
FormattedText& SpriteTextMesh::Formatted() const {
    // Compares only the SpriteTextMeshData part: a new color, which isn't in it, costs no layout.
    if (!formattedTextCache || ofCache != *this) {
        ofCache = *this;
        formattedTextCache = std::make_unique<FormattedText>(ofCache);
        isMeshUpToDate = false;
    }
    return *formattedTextCache;
}

Bounds SpriteTextMesh::CurrentMeshBounds() const { return font ? Formatted().bounds : Bounds(); }

Bounds SpriteTextMesh::GetEstimatedMeshBoundsForString(const std::string& otherText) const {
    return font ? SpriteTextGeomGen(*this).GetBounds(SpriteColoredText(otherText)) : Bounds();
}

Bounds SpriteTextMesh::GetBounds() const { return GetTransform().ToWorld(CurrentMeshBounds()); }

void SpriteTextMesh::Draw(Batch& batch) {
    if (!font || color.a <= 0) {
        return;
    }
    UpdateRoundShift();
    FormattedText& formatted = Formatted();
    // With a gradient the colour is worked into the vertices, so a new one needs a new mesh;
    // without, the batch gets it below.
    if (!isMeshUpToDate || (useGradient && ofMesh != color)) {
        UpdateMesh(formatted);
    }
    for (int page = 0; page < static_cast<int>(font->pages.size()); ++page) {
        const size_t part = static_cast<size_t>(page);
        // A page that came with a late letter still answers with the one before it.
        const bool isNew = !SharedMaterial(part) || (page > 0 && SharedMaterial(part) == SharedMaterial(part - 1));
        if (isNew || ofMaterials != font) {
            SetSharedMaterial(font->MaterialOf(page), part);
        }
        batch.AddMesh(CachedMesh(), part, MaterialToDraw(part), GetTransform().World(), useGradient ? Color() : color);
    }
    ofMaterials = font;
}

void SpriteTextMesh::UpdateMesh(FormattedText& formatted) {
    SpriteTextGeomGen::Geometry geometry =
        SpriteTextGeomGen(*this, formatted.lineBreakScale).SetTextMeshGeom(formatted.text);
    if (!globalDisableRoundShift && !isRoundShiftDisabled) {
        for (Vector3& vertex : geometry.vertices) {
            vertex = SpriteRoundShiftExtentions::FloorVector(vertex) - TotalShift();
        }
    }
    for (size_t i = 0; useGradient && i < geometry.colors.size(); ++i) {
        // Vertices come in fours, the first two in color and the others in color2: 4 and 5 take
        // color, 6 and 7 take color2.
        geometry.colors[i] = geometry.colors[i] * (i % 4 < 2 ? color : color2);
    }
    MeshClear();
    SetMeshVertices(std::move(geometry.vertices));
    SetMeshUV(std::move(geometry.uv));
    CachedMesh().SetUV2(std::move(geometry.uv2));
    SetMeshColors32(std::move(geometry.colors));
    // The index is the page, the same number that Draw() uses as the part.
    for (size_t page = 0; page < geometry.triangles.size(); ++page) {
        CachedMesh().SetTriangles(std::move(geometry.triangles[page]), page);
    }
    ofMesh = color;
    // An override that leaves this unset has its mesh built again at each draw.
    isMeshUpToDate = true;
}

void SpriteTextMesh::MakePixelPerfect() {
    const Camera* const camera = World::Current().System<DrawSystem>().CameraOf(Owner().layer);
    const float pixelSize = camera ? Length(camera->ScreenToWorld({1, 0, 0}) - camera->ScreenToWorld({0, 0, 0})) : 1;
    // sign() keeps mirrored axes mirrored. With 0.01 units to a pixel, a font of 48 and a size of
    // 24, an axis of 1 becomes 0.01 * 48 / 24 = 0.02. A size of 0 stands for the font's own, so
    // the ratio is 1 then.
    scale = glm::sign(scale) * pixelSize * (font && size > 0 ? font->size / size : 1.0f);
}

static TextAnchor AnchorFor(AnchorType anchor) {
    switch (anchor) {
        case AnchorType::Top:
            return TextAnchor::UpperCenter;
        case AnchorType::Bottom:
            return TextAnchor::LowerCenter;
        case AnchorType::Left:
            return TextAnchor::MiddleLeft;
        case AnchorType::Right:
            return TextAnchor::MiddleRight;
        default:
            return TextAnchor::MiddleCenter;
    }
}

void SpriteTextMesh::RepositionForCell(const LayoutCellInfo& info) {
    // These fields are part of what Formatted() compares, so the new box takes effect at the next
    // layout without further notice.
    maxTextLength = info.cellRect.width;
    maxTextHeight = info.cellRect.height;
    anchor = AnchorFor(info.anchor);
    GetTransform().SetLocalPosition(info.ToAnchor(GetTransform().LocalPosition()));
}

#pragma once

#include "ILayoutCellHandler.h"
#include "ITweenColor.h"
#include "SpriteBaseMesh.h"
#include "SpriteFont.h"

// The point of a text that lies where its object stands.
enum class TextAnchor {
    UpperLeft = 0,
    UpperCenter = 1,
    UpperRight = 2,
    MiddleLeft = 3,
    MiddleCenter = 4,
    MiddleRight = 5,
    LowerLeft = 6,
    LowerCenter = 7,
    LowerRight = 8,
};

// What becomes of a text that is wider than its box.
enum class LineBreakMode { ScaleDown = 0, LineBreak = 1, ThreeDots = 2, DoNothing = 3 };

// What a text says, and how it looks. All of it may change at any time.
struct SpriteTextMeshData {
    static void Describe(Fields<SpriteTextMeshData>& fields);

    std::string text;  // or the key of a text in the player's language
    ShortRef<SpriteFont> font;
    float size = 0;  // height of the letters, before `scale`; that of the font when it is 0
    Vector3 scale{1.0f};
    float spacing = 0;      // between letters
    float lineSpacing = 0;  // between lines, in percent of their height
    TextAnchor anchor = TextAnchor::MiddleCenter;

    // The box; no limit where it is 0.
    float maxTextLength = 0;
    float maxTextHeight = 0;
    LineBreakMode breakMode = LineBreakMode::ScaleDown;
    bool shouldScaleInCellSize = false;  // fills the box, even when that makes the text larger

    bool disableNumberGrouping = false;  // 1234567 instead of 1 234 567
    bool useShortNumbers = false;        // 1.5k instead of 1500
    bool kerning = true;

    bool useGradient = false;
    Color color2;  // at the lower end of the letters, when there is a gradient

    bool operator==(const SpriteTextMeshData&) const = default;
};

// A text on the screen:
//
//     "SpriteTextMesh": { "font": "Title", "size": 48, "text": "ui.shop.buy", "maxTextLength": 300 }
//     label->text = "ready in <color=hex(FF;C5;31)>5 min</color>\nor now";
//
// Its colour is the `color` that all renderers have.
class SpriteTextMesh : public SpriteBaseMesh, public SpriteTextMeshData, public ITweenColor, public ILayoutCellHandler {
public:
    static void Describe(Fields<SpriteTextMesh>& fields);

    // What it covers, relative to its object.
    Bounds CurrentMeshBounds();
    // The same for any other text that looks like this one.
    Bounds GetEstimatedMeshBoundsForString(const std::string& otherText);

    Color GetColor() const override { return color; }
    void SetColor(const Color& value) override { color = value; }
    // The cell becomes the box of the text.
    void RepositionForCell(const LayoutCellInfo& info) override;

    Bounds GetBounds() const override;
    void Draw(Batch& batch) override;
};

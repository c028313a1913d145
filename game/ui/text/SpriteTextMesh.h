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
    void Describe(Fields& fields);

    std::string text;      // or the key of a text in the player's language
    bool isPlain = false;  // shown as it is written, without keys, colours and groups of digits: for names of players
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

    int textureGradient = 0;  // which of the font's patterns
    bool useGradient = false;
    Color color2;  // at the lower end of the letters, when there is a gradient
    Color colorS;  // of what stands outside of colour tags, in a text that has some

    bool operator==(const SpriteTextMeshData&) const = default;
};

struct FormattedText;

// A text on the screen:
//
//     "SpriteTextMesh": { "font": "Title", "size": 48, "text": "ui.shop.buy", "maxTextLength": 300 }
//     label->text = "ready in <color=hex(FF;C5;31)>5 min</color>\nor now";
//
// The `color` that all renderers have multiplies the colours of its letters. What changed is laid out once, when the
// text is next drawn or measured.
class SpriteTextMesh : public SpriteBaseMesh, public SpriteTextMeshData, public ITweenColor, public ILayoutCellHandler {
public:
    void Describe(Fields& fields);
    SpriteTextMesh();
    ~SpriteTextMesh() override;

    // What it covers, relative to its object.
    Bounds CurrentMeshBounds() const;
    // What another text would cover that looks the same, without a box.
    Bounds GetEstimatedMeshBoundsForString(const std::string& otherText) const;

    Color GetColor() const override { return color; }
    void SetColor(const Color& value) override { color = value; }
    // The cell becomes the box of the text.
    void RepositionForCell(const LayoutCellInfo& info) override;
    // Makes it as large as its letters were drawn for, pixel by pixel.
    void MakePixelPerfect();

    void Prefetch() override;
    Bounds GetBounds() const override;
    void Draw(Batch& batch) override;

protected:
    void Awake() override;
    void RoundShiftChanged() override { isMeshUpToDate = false; }
    // When its letters are made anew.
    virtual void UpdateMesh(FormattedText& formatted);

private:
    void LocalisationManager_OnLanguageChanged();
    FormattedText& Formatted() const;

    mutable std::unique_ptr<FormattedText> formattedTextCache;
    mutable SpriteTextMeshData ofCache;  // what the cache was made from
    mutable bool isMeshUpToDate = false;
    Color ofMesh;  // the colour that a gradient was made from
    Ref<SpriteFont> ofMaterials;
};

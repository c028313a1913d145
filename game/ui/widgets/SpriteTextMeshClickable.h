#pragma once

#include "SpriteTextMesh.h"
#include "TouchArea.h"

// Some words of a text that can be tapped.
struct ClickableLink {
    void Describe(Fields& fields) { FIELDS(clickableText, boxCollider); }

    std::string clickableText;   // or its key
    Ref<TouchArea> boxCollider;  // comes to lie over the words
    Bounds bounds;               // of the words, relative to the text
};

// A text with links, which are underlined in a colour of their own:
//
//     "SpriteTextMeshClickable": {
//       "font": "Label", "text": "Read the terms first.", "clickableColor": "#3A8DDE",
//       "links": [{ "clickableText": "the terms", "boxCollider": "Terms" }]
//     }
class SpriteTextMeshClickable : public SpriteTextMesh {
public:
    void Describe(Fields& fields);

    std::vector<ClickableLink> links;
    Color clickableColor;
    float lineThickness = 3;
    float lineUpOffset = 0;         // from the lower end of the letters down to the line
    Vector2 colliderExtends{0.0f};  // by which an area is larger than its words, on each side

    void Draw(Batch& batch) override;

protected:
    void UpdateMesh(FormattedText& formatted) override;

private:
    void Place(ClickableLink& link, const std::vector<Bounds>& lines) const;

    Mesh underlines;
};

#pragma once

#include "CustomGUI.h"
#include "SlicedSprite.h"
#include "SpriteTextMesh.h"

// Buttons and labels for testers, gathered anew in each frame. No player ever meets them.
class DebugPanel : public Component {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> itemTemplate;

protected:
    void Update() override;
    virtual void Gather() = 0;

    // Its upper left corner and its size in percent of the window. A width of 0 is that of the text.
    struct Place {
        Vector2 corner, size;
    };
    // Returns the width.
    float Show(DebugItem item, Place place);

private:
    struct Shown {
        Ref<SlicedSprite> button;
        Ref<SpriteTextMesh> text;
        bool isPressed = false;
        Subscription press;
    };

    Shown& Next();

    std::vector<Shown> items;
    size_t count = 0;  // of this frame
};

#pragma once

#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"

// A line that the player writes, after a tap on it, until Return or a tap on another one.
class TextField : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> item;
    Ref<SpriteTextMesh> label;  // grows to the right from where it stands
    Ref<SceneObject> caret;
    int32_t maximumLength = 100;  // in characters

    const std::string& Text() const { return label->text; }
    // What was being written is forgotten.
    void SetText(const std::string& text);
    void Open();

protected:
    void OnEnable() override;
    void Update() override;
    void OnDisable() override { Close(); }

private:
    void Close();
    void PlaceCaret();

    static inline Ref<TextField> open;  // there is one keyboard
};

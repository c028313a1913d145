#pragma once

#include "ITweenColor.h"
#include "MeshRenderer.h"
#include "Tweener.h"

// Changes the colour of a sprite, a text or another drawn shape: all of it, or some of its channels.
class TweenColor : public Tweener {
public:
    void Describe(Fields& fields);
    // Starts from the colour that the object has.
    static TweenColor* SetColor(SceneObject& object, const Color& color, float duration);

    Color beginColor{1, 1, 1, 0};
    Color endColor{1, 1, 1, 1};
    std::array<bool, 4> useChanelMask{true, true, true, true};  // red, green, blue, alpha
    std::function<void()> OnColorChanged;

    // Whose colour it is: its own object without another one.
    SceneObject& Target() const;
    void SetTarget(SceneObject* object);
    std::string TargetName() const override;

    // Black while there is nothing that has a colour.
    Color CurrentColor();
    void SetCurrentColor(const Color& color);
    bool IsReferenceSetUp() const { return coloured || meshRenderer; }
    bool IsOnlyAlphaTween() const { return useChanelMask == std::array{false, false, false, true}; }

protected:
    void Awake() override;
    void TweenUpdateRuntime(float factor, bool isFinished) override;

private:
    void InitReference(bool force);
    Color ApplyChanelMask(const Color& value, const Color& source) const;

    Ref<SceneObject> target;
    Ref<ITweenColor> coloured;
    Ref<MeshRenderer> meshRenderer;  // changes the colour of its material, for all who share it
};

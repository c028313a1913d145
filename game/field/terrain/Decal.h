#pragma once

#include <functional>

#include "Sprite.h"

// One picture of a mark. It is seen on the ground only, never in the air over a crater.
class Decal : public Component {
public:
    // Runs the call once the colour has arrived.
    void StartChangeColor(const Color& beginColor, const Color& endColor, float time, std::function<void()> callback);
    // As it was at first, and at rest.
    void ResetDecal();

    Sprite& CachedSprite() const { return *Ref(Get<Sprite>()); }
    float AlfaOnStart() const { return alfaOnStart; }

protected:
    void Awake() override;
    void OnEnable() override;

private:
    struct IdleTween {
        Color beginColor;
        Color endColor;
        float duration = 0;
    };

    float alfaOnStart = 1;
    IdleTween idleTween;
};

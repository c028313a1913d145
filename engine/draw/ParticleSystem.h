#pragma once

#include <vector>

#include "Renderer.h"

// Small pictures that are thrown out, move, change and vanish. All lengths and speeds grow with the object's scale.
class ParticleSystem : public Renderer {
public:
    enum class Shape { Point, Box, Circle };

    struct Span {
        void Describe(Fields& fields);
        float from = 0;
        float to = 0;
    };
    struct Burst {
        void Describe(Fields& fields);
        float time = 0;
        int count = 0;
    };

    void Describe(Fields& fields);

    float duration = 1;
    bool loops = false;
    bool playsAtStart = true;
    float startDelay = 0;
    float rate = 10;  // particles a second
    std::vector<Burst> bursts;
    int maximumCount = 500;
    bool staysInWorld = true;  // particles don't follow the object once they are out
    bool usesRealTime = false;

    Shape shape = Shape::Point;
    Vector2 shapeSize{0.0f};  // box: width and height; circle: radius in x
    float direction = 90;     // degrees, of the object
    float spread = 360;       // the whole angle around that direction

    Span lifetime{1, 1};
    Span speed{100, 100};
    Span size{50, 50};
    Span rotation{0, 0};
    Span spin{0, 0};        // degrees a second
    Vector2 gravity{0.0f};  // units a second squared
    float drag = 0;         // the share of speed lost in a second
    float stretch = 0;      // lengthens along the movement: units for each unit a second
    bool isLight = false;   // brightens what is behind it instead of covering it
    Gradient colorOverLife;
    Curve sizeOverLife;  // a factor; 1 without keys

    // From the beginning when it isn't playing.
    void Play();
    // Ends the emission; what is out lives on, or is cleared as well.
    void Stop(bool clears = false);
    void Clear();
    void Emit(int count);
    bool IsPlaying() const { return isEmitting; }
    // Emitting, or something is left to see.
    bool IsAlive() const { return isEmitting || !particles.empty(); }
    int Count() const { return static_cast<int>(particles.size()); }

    Bounds GetBounds() const override;
    void Draw(Batch& batch) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void Update() override;

    // Part of a texture. Its shape is the width and height as shares of the particle's size.
    struct Picture {
        const Material* material;
        Rect uv;
        Vector2 shape{1.0f};
    };
    // The whole texture, unless a class has more to show. Each particle keeps the number that it drew at its birth; its
    // age is a share of its life.
    virtual Picture PictureOf(int number, float age) const;

private:
    struct Particle {
        Vector3 position;
        Vector2 velocity;
        float age, lifetime, size, rotation, spin;
        int number;
    };

    void EmitDue(float seconds);
    void Move(float seconds);
    float SizeNow(const Particle& particle) const;

    std::vector<Particle> particles;
    float playTime = 0;  // without the delay
    float toEmit = 0;
    bool isEmitting = false;
};

#pragma once

#include "BackgroundTile.h"

class Tweener;

// One layer of the scenery behind the ground.
class BackgroundLayer : public Component {
public:
    void Describe(Fields& fields);

    Ref<Transform> backgroundTileTemplate;  // what is moved
    Vector2 relativeSpeed{1.0f};            // 1 stays with the camera, 0 with the ground
    float relativeScale = 1;                // how much of the zoom the layer takes part in: 1 keeps its size on screen
    float offsetY = 500;
    float offsetZ = 2700;

    // `cameraScale` is relative to the widest view, `zoom` to the one at the start.
    void UpdateLayer(Vector2 cameraOffset, float cameraScale, float zoom);
};

// The scenery behind the ground: layers that follow the camera at their own speeds, which gives depth.
class Background : public Component {
public:
    void Describe(Fields& fields);

    std::vector<Ref<Tweener>> tweeners;  // what moves all the time

    void InitBackground();
    // The ground covers what lies below `groundHeight`.
    void UpdateBackground(Vector2 cameraOffset, float cameraScale, float zoom, float groundHeight);

protected:
    void Start() override;

private:
    std::vector<Ref<BackgroundLayer>> layers;
    std::vector<Ref<BackgroundTile>> tiles;
};

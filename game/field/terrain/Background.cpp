/*
 * Moves and scales the scenery layers against the camera and tells each tile how high the ground
 * reaches. InitBackground has to collect layers and tiles before UpdateBackground has any effect,
 * and should run once, since it appends.
 */
#include "Background.h"

#include "SceneObject.h"
#include "Tweener.h"

COMPONENT(Background);
COMPONENT(BackgroundLayer);

void BackgroundLayer::Describe(Fields& fields) {
    FIELDS(backgroundTileTemplate, relativeSpeed, relativeScale, offsetY, offsetZ);
}

void BackgroundLayer::UpdateLayer(Vector2 cameraOffset, float cameraScale, float zoom) {
    const float scale = relativeScale * (zoom - 1) + 1;
    // The lag behind the camera grows with the layer's scale, so zooming stays centred on the
    // view. A relative speed of 0.6 gives 0.6 at scale 1 and 0.2 at scale 2; a speed of 1 stays 1.
    const Vector2 speed = (relativeSpeed - 1.0f) * scale + 1.0f;
    const Vector2 place = cameraOffset * speed;
    backgroundTileTemplate->SetPosition({place.x, place.y + offsetY * cameraScale, offsetZ});
    backgroundTileTemplate->SetLocalScale(Vector3(scale));
}

void Background::Describe(Fields& fields) { FIELDS(tweeners); }

void Background::InitBackground() {
    for (BackgroundLayer* layer : Owner().GetAllInChildren<BackgroundLayer>(true)) {
        layers.push_back(layer);
    }
    for (BackgroundTile* tile : Owner().GetAllInChildren<BackgroundTile>(true)) {
        tiles.push_back(tile);
    }
}

void Background::UpdateBackground(Vector2 cameraOffset, float cameraScale, float zoom, float groundHeight) {
    for (const Ref<BackgroundLayer>& layer : layers) {
        if (layer) {
            layer->UpdateLayer(cameraOffset, cameraScale, zoom);
        }
    }
    for (const Ref<BackgroundTile>& tile : tiles) {
        if (tile) {
            tile->groundHeight = groundHeight;
        }
    }
}

void Background::Start() {
    for (const Ref<Tweener>& tweener : tweeners) {
        if (tweener) {
            tweener->SetEnabled(true);
        }
    }
}

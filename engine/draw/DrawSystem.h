#pragma once

#include "Batch.h"
#include "Renderer.h"
#include "World.h"

class Camera;
class GraphicsCard;

// Draws a world at the end of its frames: for each camera, what it sees, from the back to the front.
class DrawSystem : public WorldSystem {
public:
    void Add(Camera& camera);
    void Remove(Camera& camera);
    // The first that shows a layer; none when nobody does.
    const Camera* CameraOf(int layer) const;
    void Add(Renderer& renderer);
    void Remove(Renderer& renderer);

    // Frames that nobody will see needn't be drawn.
    bool isDrawing = true;

    void Draw() override;

private:
    // Where a renderer stands in the order, worked out once for all cameras.
    struct Entry {
        Renderer* renderer;
        uint64_t order;
        float distance;
        int32_t age;
        int layer;
        Vector2 min, max;
        bool isOpaque = false;
        bool isPrefetched = false;

        bool operator<(const Entry& other) const {
            return order != other.order         ? order < other.order
                   : distance != other.distance ? distance > other.distance
                                                : age < other.age;
        }
    };

    static void Update(Entry& entry);
    // False when everything was in order.
    bool Sort();
    // The last one that hides whatever this camera and those before it draw behind it.
    std::optional<size_t> FindCover(const Camera& camera) const;
    void DrawCamera(GraphicsCard& card, const Camera& camera, size_t firstEntry);

    std::vector<Camera*> cameras;
    std::vector<Entry> entries;  // stay in order from frame to frame, where little changes
    Batch batch;
};

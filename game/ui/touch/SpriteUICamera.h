#pragma once

#include "Camera.h"

// Lets the player touch what the camera on its object shows.
class SpriteUICamera : public Component {
public:
    void Describe(Fields& fields);

    LayerMask raycastLayerMask = LayerMask::All();

    Camera* HostCamera() const { return hostCamera; }
    // The layers that can be both seen and touched.
    LayerMask FilteredMask() const;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Ref<Camera> hostCamera;
};

#pragma once

#include "GUIScreen.h"
#include "GarageTank.h"
#include "SpriteTextMesh.h"

// Stands in front of the battle until it begins: who fights whom.
class VersusScreen : public GUIScreen {
public:
    static void Describe(Fields<VersusScreen>& fields);

    Ref<Transform> picture;  // grows until it fills the window
    Ref<GarageTank> leftTank;
    Ref<GarageTank> rightTank;
    Ref<SpriteTextMesh> leftName;
    Ref<SpriteTextMesh> rightName;

protected:
    void Start() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;
};

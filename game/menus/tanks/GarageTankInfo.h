#pragma once

#include "Sprite.h"
#include "SpriteTextMesh.h"

enum class TankType;

// Name, strength and level of the tank in the garage.
class GarageTankInfo : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> tankNameLabel;
    Ref<SpriteTextMesh> tankHPLabel;
    Ref<Sprite> tankIconSprite;

protected:
    void OnEnable() override;

private:
    void MainMenuScreen_OnTankChanged(TankType) { SetCurrentTankParameters(); }
    void SetCurrentTankParameters();
};

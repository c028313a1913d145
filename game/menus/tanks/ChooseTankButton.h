#pragma once

#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"

class TankChoice;
enum class TankType;

// Chooses the centred tank, and says what comes of it.
class ChooseTankButton : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> label;

protected:
    void OnEnable() override;

private:
    TankChoice& Choice() const;
    void Item_OnClick();
    void MainMenuScreen_OnTankChanged(TankType) { ShowLabel(); }
    void ShowLabel();
};

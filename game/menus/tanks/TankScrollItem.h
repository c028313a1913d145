#pragma once

#include "GUIControl.h"
#include "GUITank.h"
#include "MainMenuSelection.h"
#include "Sprite.h"
#include "SpriteTextMesh.h"

// A tank in the carousel.
class TankScrollItem : public Component {
public:
    void Describe(Fields& fields);

    Ref<Sprite> tankSpriteUnlocked;
    Ref<Sprite> tankSpriteLocked;
    Ref<Sprite> circle;      // below the centred tank
    Ref<Sprite> background;  // its frame
    Ref<Sprite> centredBackground;
    Ref<GUIControl> control;
    Ref<SpriteTextMesh> usedLabel;  // it fought in this tournament
    Ref<SceneObject> tutorialSelectTankEffect;

    // Who chose it, or may choose it now.
    Ref<Sprite> firstPlayer;
    Ref<Sprite> secondPlayer;
    Ref<Sprite> bothPlayers;
    Ref<Sprite> firstPlayerTournament;
    Ref<Sprite> secondPlayerTournament;

    void Init(const GUITank& tank);
    void ShowIcon(bool isBought);
    // For a choice of two tanks: the mark of the one who chooses stands on the centred cell, and that of the first
    // choice on its tank.
    void ShowMarkers(const MainMenuSelection& selection, bool isFirstChoice);

    // `distance` from the middle, in cells.
    void SetDistance(float distance);

private:
    void SetAlfa(float alpha);
    void SetCircleScale(float scale);

    std::vector<Sprite*> following;  // the marks that grow towards the middle
};

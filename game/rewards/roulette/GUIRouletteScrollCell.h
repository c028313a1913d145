#pragma once

#include "RouletteReward.h"
#include "SlicedSprite.h"
#include "SpriteTextMesh.h"

// Shows a prize: its picture, how much of it there is, and whose cards they are.
class GUIRouletteScrollCell : public Component {
public:
    void Describe(Fields& fields);

    Ref<Sprite> rewardSprite;
    float pictureSize = 100;          // of its longer side
    Ref<SpriteTextMesh> rewardLabel;  // this and the rest may be missing
    // Only for cards.
    Ref<SceneObject> weaponRootObject;
    Ref<SpriteTextMesh> weaponName;
    Ref<Sprite> cardBackground;
    Color cardColorWeapon, cardColorTank;

    void Init(const RouletteReward& reward);
};

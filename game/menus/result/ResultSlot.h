#pragma once

#include "GUIControl.h"
#include "ResultInfo.h"
#include "SpriteProgressBar.h"
#include "SpriteTextMesh.h"

// One tank's row of the result: who it was, what it did, and how it ended.
class ResultSlot : public GUIControl {
public:
    void Describe(Fields& fields);

    Ref<Sprite> tankSprite;
    Ref<SpriteTextMesh> playerNicknameLabel;
    Ref<SpriteTextMesh> pointsValueLabel;
    Ref<SpriteProgressBar> progressBar;
    float progressBarTime = 1;
    Curve progressBarCurve;
    Ref<GUIControl> explodedMark;
    Color explodeColor;  // of a wreck
    Ref<GUIControl> mostValuablePlayerMark;

    void Init(const ResultInfo& info, float maxPointsValue, bool isMostValuablePlayer);

protected:
    virtual Routine ShowRoutine(float share, bool isExplode, bool isMostValuablePlayer);
    void ShowMarks(bool isExplode, bool isMostValuablePlayer);
};

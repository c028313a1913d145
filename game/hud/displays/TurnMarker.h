#pragma once

#include "IBattle.h"
#include "Sprite.h"
#include "SpriteTextMesh.h"
#include "TweenScale.h"

// Says whose turn it is, from the aim to the hit.
class TurnMarker : public Component {
public:
    void Describe(Fields& fields);

    Ref<Sprite> turnMarker;
    Ref<SpriteTextMesh> turnText;
    Ref<TweenScale> turnTweenScale;  // when the turn passes on
    std::string yourTurnSprite, enemyTurnSprite;

protected:
    void OnEnable() override;

private:
    void Level_OnLevelStateChanged(LevelState newState, LevelState previousState);
    void ShowTurn(bool isSecondTeam);
};

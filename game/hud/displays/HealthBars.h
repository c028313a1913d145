#pragma once

#include "Component.h"
#include "CustomGUI.h"
#include "SpriteProgressBar.h"
#include "TweenColor.h"
#include "TweenPosition.h"

// The health of both sides. What a side loses stays white for a moment, then the white part follows.
class HealthBars : public Component {
public:
    struct Side {
        void Describe(Fields& fields);

        Ref<SpriteProgressBar> progressBar;
        Ref<SpriteProgressBar> progressBarWhite;
        Ref<TweenPosition> tweenPosition;        // shakes it after a loss...
        Ref<TweenColor> luminescenceTweenColor;  // ... while its border glows
    };

    void Describe(Fields& fields);

    Side left, right;
    float whiteHealthBarDecreaseSpeed = 1;
    float whiteHealthBarDecreasePause = 1;
    Vector3 shakAmpl{10, 0, 0};  // to the outside, in designers' pixels
    float shakDuration = 0.3f;

    // A share of the full health.
    void SetHealth(bool isRight, float share);
    void CustomUpdate(float deltaTime);

protected:
    void OnEnable() override;

private:
    void Tank_OnHealthChanged(bool isRight, float share);
    void CustomGUI_OnDebugGUI(DebugRows& rows);
    // There the right bar is that of a whole wave.
    void LevelTournamentWave_OnGeneralTankHealthChange(float share);
    void LevelTournamentWave_OnPlayerTankCreate();
    Routine StartDecreaseLater();
    void Shake(const Side& side, float direction);

    RoutineHandle pause;
    bool isNeedDecreaseWhiteProgressBars = false;
    float healthBarAnimationFactor = 0;
};

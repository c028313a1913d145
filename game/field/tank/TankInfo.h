#pragma once

#include "SceneObject.h"

class Sprite;
class SpriteProgressBar;
class SpriteTextMesh;

// The name of a tank in the colour of its side, and its health. Behind the coloured bar a white one shows for a while
// what was lost.
class TankInfo : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> nickNameLabel;
    Ref<Sprite> namePlate;
    Ref<SpriteProgressBar> frontHealthBar;
    Ref<SpriteProgressBar> backHealthBar;
    Color enemyColor, playerColor;
    float offSetY = 0;
    float decreaseBackHealthBarTime = 1.2f;  // of the catching up
    float timerDuration = 1.5f;              // before it
    float decreaseBackHealthBarDelta = 0.01f;

    float HealthRatio() const { return healthRatio; }
    void SetHealthRatio(float value);
    void SetNickName(const std::string& value);
    float OffSetY() const;
    void SetActiveHealthBar(bool isActive);
    void SetHealthBarColor(bool isPlayersSide);
    // Lets the white bar catch up.
    Routine BackHealthBarApplyDamage();

protected:
    void OnEnable() override;

private:
    Routine CatchUpLater();

    float healthRatio = 1;
};

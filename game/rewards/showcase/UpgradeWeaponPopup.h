#pragma once

#include "GUIPopup.h"
#include "GarageTank.h"
#include "Sprite.h"
#include "SpriteTextMesh.h"
#include "TweenScale.h"

enum class WeaponType;

// Celebrates what gained a level: a weapon with its new star, or a tank with its badge and its health. It closes by
// itself; who is in a hurry touches it.
class UpgradeWeaponPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> backgroundButton;
    Ref<SkeletonAnimation> lightAnimation;
    float delayForStarEffect = 1.6f;  // seconds until the light and the sounds burst
    float delayBetweenTweens = 0.5f;
    float delayForHide = 1.4f;

    Ref<SceneObject> weaponUpgradeObject;
    Ref<SpriteTextMesh> weaponNameLabel;
    Ref<Sprite> weaponIconSprite;
    std::vector<Ref<TweenScale>> starTweens;  // the lit stars, one for each level after the first

    Ref<SceneObject> tankUpgradeObject;
    Ref<Transform> garageTankObject;  // the tank's place
    Ref<Sprite> tankIconSprite;       // the badge of its level
    Ref<TweenScale> tankIconSpriteScale;
    Ref<SpriteTextMesh> hpLabel;
    Ref<TweenScale> hpLabelScale;

    // Right after the upgrade.
    void CelebrateWeapon(WeaponType type);
    void CelebrateTank(TankType type);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void Begin(bool isTank, const std::string& animation, const std::string& audioKey);
    void RemoveTank();
    Routine WeaponSequence(int level);
    Routine TankSequence(TankType type, int level);
    void BackgroundButton_OnClick() { Hide(); }

    Ref<GarageTank> garageTank;
    RoutineHandle sequence;
    std::string playedAudioKey;
};

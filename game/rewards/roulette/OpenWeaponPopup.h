#pragma once

#include "CardsPopup.h"
#include "MatrixWeapon.h"
#include "SpriteTextMesh.h"
#include "TweenTransform.h"

// Hands over the cards of a weapon: its picture appears with its stars, and flies to its place among all weapons. A
// game can show it in place of GetWeaponPopup, which also knows the cards of tanks.
class OpenWeaponPopup : public CardsPopup {
public:
    void Describe(Fields& fields);

    Ref<Sprite> weaponSprite;
    Ref<TweenScale> spriteTween;  // lets the picture appear
    Ref<SpriteTextMesh> weaponNameLabel;
    Ref<TweenColor> weaponNameTweenColor;
    std::vector<Ref<Sprite>> starSprites;  // each with a TweenColor to fade and a TweenScale to light up
    Ref<MatrixWeapon> matrixWeapon;
    Ref<TweenTransform> tweenTransform;  // carries the picture to the grid
    Ref<TweenScale> tweenScale;          // and makes it fit there
    float delayForUpgdadeStars = 0.2f;   // seconds; each of these begins when the one before is over
    float delayBeforStartArriveIcon = 1;
    float delayForClosePopup = 2;

protected:
    void BeginShow(Callback onFinished, bool immediately, float delay) override;
    void BeginHide(Callback onFinished, bool immediately, float delay) override;

private:
    Routine MainSequence();
    void SetStars(int level);
    void UpgradeWeponLevel(size_t star);
    void Fade(bool isVisible);
    void ShowGrid();
    Routine FlyTo(MatrixWeaponCell& cell);

    Ref<SceneObject> fxGo;  // the glow around the picture
};

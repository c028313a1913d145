#pragma once

#include <array>

#include "GUIWeapon.h"
#include "Sprite.h"
#include "TweenColor.h"
#include "TweenPosition.h"
#include "TweenRotation.h"
#include "TweenScale.h"

// A weapon's picture in the grid of all weapons. It gathers there with the others out of a scattered heap, and is
// pushed aside when a neighbour opens.
class MatrixWeaponCell : public Component {
public:
    struct Place {
        int x = 0, y = 0;

        Vector2 operator-(const Place& other) const { return Vector2(x - other.x, y - other.y); }
    };

    void Describe(Fields& fields);

    Ref<Sprite> iconSprite;
    ShortRef<SpriteCollectionData> normalCollection;
    ShortRef<SpriteCollectionData> disableCollection;  // the same pictures for weapons that are still to be opened
    Color disableColor;
    std::vector<Ref<Sprite>> stars;  // as many as its level, in grids that show levels
    Color starColorLocked;
    Color starColorUnlocked;
    Ref<TweenPosition> tweenMainPosition;
    Ref<TweenRotation> tweenMainRotation;
    Ref<TweenScale> tweenMainScale;
    Ref<TweenColor> tweenMainColor;
    Ref<TweenColor> tweenAdditive;  // a flash of light as it arrives
    Ref<TweenPosition> tweenWavePosition;
    Ref<TweenScale> tweenWaveScale;

    // Scattered around the grid's centre, and not to be seen until it is shown.
    void Initialize(const GUIWeapon& weapon, bool isAvailable, Place place, Place centre);
    void Show();
    void Hide();
    void HideImmediately();
    // Its part when a weapon of the grid opens.
    void Wave(const MatrixWeaponCell& centralCell);

    bool IsAvailable() const { return isAvailable; }
    void SetIsAvailable(bool value);
    WeaponType CurrentWeaponType() const { return currentWeaponType; }
    Place CurrentPlace() const { return currentPlace; }

private:
    std::array<TweenerBase*, 4> MainTweens() const;  // of its way into the grid
    // Where it belongs, without any way there.
    void ShowCell();

    WeaponType currentWeaponType{};
    Place currentPlace;
    std::string spriteName;
    bool isAvailable = false;
    float showDelayAdditive = 0;
};

#pragma once

#include "Sprite.h"
#include "SpriteTextMesh.h"
#include "TweenScale.h"
#include "UpgradeInfo.h"

class Tank;

// One side's weapons before the battle. They lie in a row, or fly into it one after the other, tell their names, and
// are loaded into the tank.
class WeaponRow : public Component {
public:
    void Describe(Fields& fields);

    Ref<Sprite> weaponCellTemplate;
    float interval = 132;           // from one to the next
    float wayOut = 500;             // down to a place out of the window; up when it is positive
    Ref<SpriteTextMesh> nameLabel;  // below or above the weapon that has just arrived
    Ref<TweenScale> nameTween;

    void Fill(const WeaponBar& weapons);
    size_t Count() const { return cells.size(); }

    void ScatterImmediately();
    void FlyIn(size_t number);
    void HideName();
    Routine FlyOut();
    Routine FlyToTank(Ref<Tank> tank);

private:
    struct Cell {
        Ref<Sprite> sprite;
        std::string name;
        Vector3 place{0.0f};  // a weapon that isn't in the catalogue leaves its own free
    };

    void Land(size_t number);
    Routine Enter(Ref<Sprite> icon, Ref<Tank> tank);

    std::vector<Cell> cells;
};

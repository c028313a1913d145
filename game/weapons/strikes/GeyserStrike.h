#pragma once

#include <optional>

#include "Mark.h"

// Its weapons don't fall in a slanting line: they appear above the ground, so many of its points apart, and so follow
// its shape.
class GeyserStrike : public Mark {
public:
    void Describe(Fields& fields);

    int indexMultiplier = 20;  // between two neighbours, at level 1...
    int indexMultiplierSecondLevel = 8;
    int indexMultiplierFourthLevel = 7;

protected:
    void AirStrikeActivity() override;
    void WeaponLevelActivity() override;
    void LetFall() override;

    // The place on the ground of one of the row, counted from 1 on the left; none beyond its ends.
    std::optional<Vector3> PlaceInRow(int number) const;
    WeaponGeneral* LetOut(int number, Vector3 position);
};

// Doesn't fly: the row stands around its own tank.
class RepairZone : public GeyserStrike {
protected:
    void StartMovingAction() override;
    void BounceActivity() override {}
};

#pragma once

#include "GUIRouletteScrollCell.h"

// The large card of a reward. Its cards leave it one by one.
class GUITankNewWeaponCell : public GUIRouletteScrollCell {
public:
    void Describe(Fields& fields);

    std::vector<std::string> cardSprites;  // by the rarity of a weapon
    std::string tankCardSprite;
    float mainStartScale = 0.2f;

    // From a place in the world to its own.
    void Initialize(const RouletteReward& reward, const Vector3& startPosition);
    void MoveCell(float duration);
    void BounceCell(float duration);
    void RemoveCards(int cards);

private:
    int count = 0;
};

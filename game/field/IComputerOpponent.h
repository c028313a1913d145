#pragma once

#include "UpgradeInfo.h"

class Tank;
struct AISettings;

// The computer that drives a tank, as the tank and the match see it.
class IComputerOpponent {
public:
    virtual ~IComputerOpponent() = default;

    // Puts a computer in charge of a tank. Filled by the computer's own room.
    using Maker = IComputerOpponent* (*)(Tank& tank);
    static inline Maker MakeFor = nullptr;

    // Its turn begins.
    virtual void Activate() = 0;
    virtual void SetSettings(const AISettings& settings) = 0;
    virtual void SetMoveTimer(float seconds) = 0;
    // Its next shot goes wrong.
    virtual bool IsMustMiss() const = 0;
    virtual void SetIsMustMiss(bool value) = 0;
    virtual WeaponBar AvailableWeapons() const = 0;
};

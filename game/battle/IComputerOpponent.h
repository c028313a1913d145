#pragma once

// The computer that drives a tank, as the tank sees it.
class IComputerOpponent {
public:
    virtual ~IComputerOpponent() = default;

    virtual void SetMoveTimer(float seconds) = 0;
};

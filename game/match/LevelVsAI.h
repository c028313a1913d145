#pragma once

#include "Level.h"

// The player against computers. Where the own team has more tanks, computers drive those as well.
class LevelVsAI : public Level {
protected:
    void Start() override;
};

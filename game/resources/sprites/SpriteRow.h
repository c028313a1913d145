#pragma once

#include "Sprite.h"

// The first ones of a row take one colour, the others another: stars for the levels of a weapon, most of the time.
void LightFirst(int count, const std::vector<Ref<Sprite>>& row, const Color& lit, const Color& unlit);

#pragma once

// The names are part of stored keys ("Gold_chest"): they never change.
enum class ChestsType { None = 0, Free = 1, Simple = 2, Gold = 3, OrdinaryGold = 4, Crystal = 5, Silver = 6 };

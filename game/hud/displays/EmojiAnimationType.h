#pragma once

// The faces that players of an online match make at each other.
enum class EmojiAnimationType { None = 0, Evil = 1, Lol = 2, Smile = 3, Gloat = 4 };

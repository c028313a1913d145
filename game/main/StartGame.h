#pragma once

#include <string>

// What every program that plays the game does once its application stands: hands the rooms to each other and opens a
// scene. The main one is behind the picture on which players go on.
void StartGame(const std::string& scene = "scenes/health");

#pragma once

// What every program that plays the game does once its application stands: hands the rooms to each other and opens the
// first scene.
void StartGame();

#pragma once

// What the application is busy with. Each state has its screen.
enum class GameState {
    None = 0,
    Menu = 1,
    Game = 2,
    Versus = 3,
    Settings = 4,
    Popup = 5,
    Result = 6,
    Roulette = 7,
    Pause = 8,
    Room = 9,
    Garage = 10,
    Arsenal = 11,
    Shop = 12,
    Gift = 13,
    SelectTank = 14,
    ChestShop = 15,
};

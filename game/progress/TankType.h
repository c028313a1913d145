#pragma once

// The tanks. Their numbers are stored in the player's values: they never change.
//
// What belongs to one bears its name: the drawing, the skeletons, the templates for the battle (templates/tanks) and
// for the garage (templates/garage/tanks), and the text "tank.Abrams". The catalogue lists it with its weapons, and the
// shop sells it: see ContentManager.json and ShopManager.json in templates/managers.
enum class TankType {
    None = 0,
    Abrams = 1,
    AbramsEnemy = 2,
    Koalitsia = 3,
    Buratino = 4,
    German = 5,
    Flame = 6,
    Seige = 7,
    Arta = 8,
    Mark7 = 9,
    Maco = 10,
    Rocket = 11,
    T34 = 12,
    Tiger = 13,
    Pinky = 14,
    Atomic = 15,
    Toxic = 16,
};

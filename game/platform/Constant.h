#pragma once

#include <functional>
#include <string>

// What the player has reached, in the publisher's numbers.
enum class GamePoint {
    None = 0,
    Start = 1,
    TankChoice = 2,
    BattleEnd = 3,
    FriendOrTournament = 4,
    Settings = 5,
    Shop = 6,
    MenuInBattle = 7,
    BattleAgainstComputer = 8,
};

// The publisher's side of the game. Without a publisher, videos and payments succeed at once.
class Constant {
public:
    static void changeState(GamePoint point);

    // The callback means success; there is none for a failure.
    static void openVideo(const std::function<void()>& callback) { callback(); }
    static void pay(int /*product*/, const std::function<void()>& callback) { callback(); }

    static std::string getChannel() { return "none"; }
};

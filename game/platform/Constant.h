#pragma once

#include <functional>
#include <string>

// The publisher's side of the game. Without a publisher, videos and payments succeed at once.
class Constant {
public:
    // The point that the player has reached: 1 start, 2 choice of a tank, 3 end of a battle, 4 friend or tournament,
    // 5 settings, 6 shop, 7 menu in battle, 8 battle against the computer.
    static void changeState(int point);

    // The callback means success; there is none for a failure.
    static void openVideo(const std::function<void()>& callback) { callback(); }
    static void pay(int /*product*/, const std::function<void()>& callback) { callback(); }

    static std::string getChannel() { return "none"; }
};

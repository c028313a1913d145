#pragma once

#include <limits>

#include "NativeLibrary.h"
#include "SingletonComponent.h"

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

// The publisher's side of the game: its videos, its payments, its screens, and what it decides from afar. In test mode
// nobody is asked: videos and payments succeed at once, and the other answers are fixed.
class Constant : public SingletonComponent<Constant> {
public:
    void Describe(Fields& fields);

    bool isTest = true;
    // The publisher's last answers. They hold wherever there is nobody to ask.
    int nStatus = 0;
    bool bAdProj = true;
    bool bReward = true;
    bool bOrder = false;
    int nPlan = 0;
    std::string sChannel = "xiaomi";
    int nAge = 8;
    // Shown to players.
    std::string rightsHolder;
    std::string contactAddress;

    // Those that the publisher hasn't answered yet.
    std::function<void()> rewardEvent;  // a video
    std::function<void()> orderEvent;   // a payment

    // Calls a method of the publisher's activity on the phone. A desktop has none.
    static inline std::function<NativeValue(const std::string& method, const std::vector<NativeValue>& args)> activity;

    static void changeState(GamePoint point);

    // The callback means success; there is none for a failure. It may come within the call, much later, or never:
    // only the latest request of each kind is answered.
    static void openVideo(std::function<void()> callback);
    static void pay(int product, std::function<void()> callback);

    // A video or a payment was just asked for: it covers the game within some seconds, or never.
    bool IsOpening() const;

    static std::string getChannel();  // by which the game is sold
    static int getStatus();
    static bool getAdProj();
    static bool getReward();  // whether there is a button for a reward
    static bool getOrder();   // whether there is a button to buy
    static int getAge();      // from which the game is allowed
    static int getPlan();
    static std::string getRuanZhu();  // who holds the rights to the game

    static void exit();
    static void moreGame();
    static void clickYS();  // how personal data is treated
    static void clickKF();  // how to reach the customer service
    static void showTip(const std::string& s);
    static void wuchu();

protected:
    void Start() override;

private:
    bool CanAsk() const { return !isTest && activity; }
    template <class... Args>
    NativeValue Call(const char* method, const Args&... args) const;
    template <class... Args>
    void Show(const std::string& line, const char* method, const Args&... args) const;
    template <class T>
    T Ask(const char* method, const char* colon, T& lastAnswer, T answerInTest);
    template <class... Args>
    void Request(std::function<void()>& event, std::function<void()> callback, const char* method, const Args&... args);

    float requestTime = -std::numeric_limits<float>::infinity();
};

#pragma once

#include <map>
#include <random>

#include "Level.h"
#include "Log.h"
#include "WeaponType.h"
#include "World.h"

// Lets two sides fight many battles without a picture, and counts what designers balance by. Both are computers; the
// left one may aim like a player instead, with errors around the target that keep him to his share of hits.
class MatchSeries {
public:
    struct Settings {
        LevelType mode = LevelType::VsAILevel;
        size_t tournament = 1;  // which of them, in that mode
        int count = 100;
        uint32_t seed = 1;
        float playerHits = 0;                  // the share of a player's shots that do harm; 0 for a computer
        WeaponType weapon = WeaponType::None;  // alone on both bars
        int level = 0;                         // of all weapons; 0 for another one in each battle
    };

    explicit MatchSeries(const Settings& settings);
    ~MatchSeries();
    MatchSeries(const MatchSeries&) = delete;

    void Play();
    void Print() const;
    int ErrorCount() const { return errorCount; }

private:
    struct Count {
        int shots = 0;
        int hits = 0;
        double damage = 0;
    };
    // How far a side may miss.
    struct Aim {
        float positionError;
        std::vector<AIRoundParameters> errors;
    };

    void PlayMatch();
    void SetLevels() const;
    Level& StartMatch();
    void TakeOver(Level& level);
    void Level_OnLevelStateChanged(LevelState newState, LevelState previous);
    void Level_OnApplyHit(const AchivementInfo& hit);
    Aim PlayerAim();
    void EndShot();
    static void Print(std::string_view name, const Count& count);

    const Settings settings;
    World world;
    std::mt19937 chance;
    Log::Sink formerSink;
    int errorCount = 0;

    // Of the current shot.
    WeaponType fired = WeaponType::None;
    bool isLeftShot = false;
    bool hasHit = false;

    Aim computerAim;
    float playerError = 500;  // world units, of a normal distribution
    int shotCount = 0;        // of the current battle
    int wins = 0;             // of the left side
    double seconds = 0;
    std::map<int, int> lengths;  // battles by the shots of each side
    std::map<WeaponType, Count> weapons;
    Count left, right;
};

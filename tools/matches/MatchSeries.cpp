/*
 * Plays battles between computers without a window and collects shots, hits, damage and wins for
 * each side and weapon. The constructor loads the game and subscribes to its events; PlayMatch
 * then starts a level and steps it until it finishes. Meanwhile the events do the counting: a
 * shoot state opens a shot, hits mark it, and EndShot books it at the next change of state. If a
 * share of hits is set, the left side aims like a player whose error is adjusted after each of its
 * shots.
 */
#include "MatchSeries.h"

#include "ArrayExtention.h"
#include "ContentManager.h"
#include "EnumNames.h"
#include "LevelManager.h"
#include "MenuEvents.h"
#include "ProgressManager.h"
#include "Resources.h"
#include "Screen.h"
#include "Tank.h"
#include "TankType.h"
#include "WeaponGeneral.h"
#include "WeaponType.h"

namespace {

constexpr float STEP = 0.02f;
constexpr int KNOWS_THE_GAME = 3;  // battles: beginners are spared

std::filesystem::path ContentFolder() {
    // A program at /game/bin/matches finds its content in /game/content.
    return std::filesystem::canonical("/proc/self/exe").parent_path().parent_path() / "content";
}

}  // namespace

MatchSeries::MatchSeries(const Settings& settings) : settings(settings), chance(settings.seed) {
    // Counts errors and passes each message on. The function holds this object, so the destructor
    // has to put the former sink back.
    formerSink = Log::SetSink([this](Log::Level level, const std::string& message) {
        errorCount += level == Log::Level::Error;
        formerSink(level, message);
    });
    // The game draws from Random, the error of the player from chance; both start with the same
    // seed, and before the scene is loaded.
    Random::Seed(settings.seed);
    Resources::SetFolder(ContentFolder());
    Screen::SetSize(2208, 1242);
    world.LoadScene("scenes/Main");
    world.Run(1);  // until the menu stands
    ProgressManager& progress = *ProgressManager::Instance();
    progress.SetBattleCount(KNOWS_THE_GAME);
    progress.SetLastSession(ProgressManager::DateTimeNowWithOffSet());
    IBattle::OnLevelStateChanged.Subscribe(this, &MatchSeries::Level_OnLevelStateChanged);
    Level::OnApplyHit.Subscribe(this, &MatchSeries::Level_OnApplyHit);
}

MatchSeries::~MatchSeries() {
    IBattle::OnLevelStateChanged.Unsubscribe(this, &MatchSeries::Level_OnLevelStateChanged);
    Level::OnApplyHit.Unsubscribe(this, &MatchSeries::Level_OnApplyHit);
    Log::SetSink(formerSink);
}

void MatchSeries::Play() {
    for (int i = 0; i < settings.count; ++i) {
        PlayMatch();
    }
}

void MatchSeries::PlayMatch() {
    constexpr float LONGEST_MATCH = 1800;
    SetLevels();
    // The reference turns empty if the level is destroyed, which ends the loop below as well as
    // the state Finish does.
    const Ref<Level> level = &StartMatch();  // after a tournament the menu takes its place at once
    shotCount = 0;
    float time = 0;
    for (; time < LONGEST_MATCH && level && level->CurrentLevelState() != LevelState::Finish; time += STEP) {
        TakeOver(*level);
        world.Step(STEP);
    }
    if (time >= LONGEST_MATCH) {
        // Goes through the sink set in the constructor, so it counts as an error and reaches the
        // exit code.
        Log::Error("A battle didn't end");
    }
    // Books a shot that is still open; if the last change of state has done so already, nothing
    // happens.
    EndShot();
    seconds += time;
    // Shots of both sides are turned into shots of one side, rounded up: 9 shots count as a length
    // of 5.
    ++lengths[(shotCount + 1) / 2];
    wins += LevelManager::Instance()->LastLevelResultType == ResultScreenType::Win;
    world.Run(1);  // until its result stands
    LevelManager::Instance()->ShowBackground();
}

// Tanks gain two levels while weapons gain one.
void MatchSeries::SetLevels() const {
    constexpr int WEAPON_LEVELS = 6;
    const int level = settings.level > 0 ? settings.level : Random::Range(1, WEAPON_LEVELS + 1);
    ProgressManager& progress = *ProgressManager::Instance();
    for (const GUITank& tank : ContentManager::Instance()->allTanks) {
        // Weapon level 1 goes with tank level 0, level 6 with 10.
        progress.SetTankInfo(tank.type, 2 * (level - 1), 0);
        for (const WeaponType weapon : ContentManager::Instance()->WeaponTypesForTankType(tank.type)) {
            progress.SetWeaponInfo(weapon, level, 0);
        }
    }
}

Level& MatchSeries::StartMatch() {
    LevelManager& manager = *LevelManager::Instance();
    manager.currentLevelType = settings.mode;
    // Tournaments are counted from 1 in the settings; at() throws for a number outside the list.
    manager.CurrentChoosedTournament = manager.tournamentInfo.at(settings.tournament - 1);
    manager.currentSessionTankTypeLeftPlayer = RandomObject(ContentManager::Instance()->allTanks).type;
    manager.currentSessionTankTypeRightPlayer = TankType::None;
    MenuEvents::OnPlayButtonClick(manager.currentLevelType);
    if (settings.weapon != WeaponType::None) {
        const auto alone = [&] { return ContentManager::WeaponTypesFromWeaponBarInfos({settings.weapon}, false); };
        // Set after the click on play and before the level is created. Each side gets a list of
        // its own.
        manager.currentSessionWeaponLeftPlayer = alone();
        manager.currentSessionWeaponRightPlayer = alone();
    }
    manager.CreateLevel();
    Level& level = *manager.CurrentLevel();
    // Kept because the aim in the level is overwritten at each targeting state while a player is
    // imitated.
    computerAim = {level.Computers().aiPositionError, level.Computers().aiParameters};
    return level;
}

// A computer drives what a player would, at the player's own level.
void MatchSeries::TakeOver(Level& level) {
    for (Tank* tank : level.Tanks()) {
        if (!tank->IsAI()) {
            // Read before AddAi and set again after it, so the tank keeps the level of the player.
            // This runs before each step, but a tank that has its computer is passed over.
            const int tankLevel = tank->CurrentTankLevel();
            level.AddAi(*tank);
            tank->SetCurrentTankLevel(tankLevel);
        }
    }
}

void MatchSeries::Level_OnLevelStateChanged(LevelState newState, LevelState) {
    Level& level = *LevelManager::Instance()->CurrentLevel();
    // Has to come first: it books the previous shot with the old values of fired, isLeftShot and
    // hasHit, which are replaced below.
    EndShot();
    if (IsTargetingState(newState) && settings.playerHits > 0) {
        // Both sides share one set of computers, so the usual aim has to be put back for the right
        // side.
        const Aim aim = newState == LevelState::FirstTeamTargeting ? PlayerAim() : computerAim;
        level.Computers().aiPositionError = level.Computers().aiATLPositionError = aim.positionError;
        level.Computers().aiParameters = aim.errors;
    }
    if (IsShootState(newState) && !level.Weapons().empty()) {
        fired = level.Weapons().front()->weaponType;
        isLeftShot = newState == LevelState::FirstTeamShoot;
        hasHit = false;
        ++shotCount;
    }
}

// The computer draws the side by itself, and adds its usual error to what it is told.
MatchSeries::Aim MatchSeries::PlayerAim() {
    constexpr float USUAL_ERROR = 0.2f;
    // A draw of -0.5 gives 0.5 - 0.2 = 0.3, a draw of 0.1 gives -0.1.
    const float error = std::abs(std::normal_distribution<float>()(chance)) - USUAL_ERROR;
    return {playerError, {{0, error, error}}};
}

void MatchSeries::Level_OnApplyHit(const AchivementInfo& hit) {
    const Tank* const shooter = hit.damageInfo.ownerTank;
    // Damage without a shooter, to the shooter's own side or without loss of health is no hit. The
    // shooter is tested first, as it may be null.
    if (!shooter || shooter->IsRightTank == hit.damagedTank->IsRightTank || hit.damageHealthPoints <= 0) {
        return;
    }
    hasHit = true;
    (shooter->IsRightTank ? right : left).damage += hit.damageHealthPoints;
    // Booked under the weapon that did the damage, which need not be the one fired last.
    weapons[hit.damageInfo.weaponType].damage += hit.damageHealthPoints;
}

// A player who hits too often gets a less steady hand, and the other way round.
void MatchSeries::EndShot() {
    constexpr float ADJUSTMENT = 0.04f;
    // No shot is open, so a second call in a row changes nothing.
    if (fired == WeaponType::None) {
        return;
    }
    // The same shot is counted once for its weapon and once for its side.
    for (Count* count : {&weapons[fired], isLeftShot ? &left : &right}) {
        ++count->shots;
        count->hits += hasHit;
    }
    if (isLeftShot) {
        // With a wanted share of 0.5 a hit multiplies the error by exp(0.02), about 1.02, and a
        // miss by about 0.98. The two cancel out when the wanted share is reached.
        playerError *= std::exp(ADJUSTMENT * ((hasHit ? 1.0f : 0.0f) - settings.playerHits));
    }
    fired = WeaponType::None;
}

void MatchSeries::Print() const {
    // A part of the battles in percent; a series of no battles is divided by 1 instead of 0.
    const auto share = [this](int count) { return 100.0 * count / std::max(settings.count, 1); };
    int usual = 0, shots = 0;
    for (const auto& [length, count] : lengths) {
        // With two battles of length 5 and one of 10, usual is 2 and shots is 20: 67 percent and
        // 6.7 shots for each side.
        usual += length >= 5 && length <= 9 ? count : 0;
        shots += length * count;
    }
    fmt::print("{} battles of {:.0f} s, {} errors\n", settings.count, seconds / std::max(settings.count, 1),
               errorCount);
    fmt::print("{:.1f} shots of each side; 5 to 9 in {:.0f} % of the battles\n", share(shots) / 100, share(usual));
    fmt::print("the left side wins {:.0f} %\n\n", share(wins));
    fmt::print("{:24}{:>8}{:>8}{:>14}\n", "", "shots", "hits", "damage a shot");
    Print(settings.playerHits > 0 ? "left, a player" : "left", left);
    Print("right", right);
    for (const auto& [type, count] : weapons) {
        Print(EnumToText(type), count);
    }
}

void MatchSeries::Print(std::string_view name, const Count& count) {
    // What weapons leave on the ground hurts without a shot of its own.
    if (count.shots == 0) {
        fmt::print("{:24}{:>30}\n", name, fmt::format("{:.0f} in all", count.damage));
        return;
    }
    // Hits are shown as a percentage of the shots, damage as the mean of a shot; both need at
    // least one shot, which the return above ensures.
    fmt::print("{:24}{:>8}{:>6.0f} %{:>14.0f}\n", name, count.shots, 100.0 * count.hits / count.shots,
               count.damage / count.shots);
}

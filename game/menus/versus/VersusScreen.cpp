/*
 * Presents both sides before a battle and sets the game state to Game when that is over. Start
 * fills the pictures, names and weapon rows from the LevelManager's session.
 * ShouldViewWeaponIconSequence then chooses the way on. Without the sequence, BeginShow begins the
 * battle after a short delay. With it, the weapons fly in and out and the doors move, later the
 * level's team events bring the weapons to the tanks, and the battle begins after the left side's
 * turn.
 */
#include "VersusScreen.h"

#include "ContentManager.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "LocalisationManager.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TankType.h"

COMPONENT(VersusScreen);

void VersusScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(leftTank, rightTank, leftName, rightName, leftWeapons, rightWeapons, doors, delayBeforeFinishMoving,
           delayForNextMove);
}

void VersusScreen::OnEnable() {
    // Without the sequence BeginShow begins the battle. Listening then as well would let the left
    // team's event begin it a second time.
    if (LevelManager::Instance()->ShouldViewWeaponIconSequence()) {
        Listen(Level::OnRightTeamShow, &VersusScreen::Level_OnRightShow);
        Listen(Level::OnLeftTeamShow, &VersusScreen::Level_OnLeftShow);
    }
}

static void ShowTank(SkeletonRenderer& picture, TankType type, bool isRival = false) {
    const std::string path = fmt::format("skeletons/{}/{}", isRival ? "rivals" : "tanks", EnumToText(type));
    // A type without a skeleton leaves the picture with the asset it had.
    if (auto* const asset = Resources::Load<SkeletonDataAsset>(path)) {
        picture.SetAsset(asset);
    }
}

static std::string TankName(TankType type) {
    const GUITank* const tank = ContentManager::Instance()->GetTankByType(type);
    return tank ? tank->tankName : "";
}

// In a tournament both chosen tanks are the player's: there, the first enemy stands on the right.
static std::pair<TankType, WeaponBar> Rival() {
    const LevelManager& levels = *LevelManager::Instance();
    if (levels.currentLevelType != LevelType::LevelTournament) {
        return {levels.currentSessionTankTypeRightPlayer, levels.currentSessionWeaponRightPlayer};
    }
    // Both calls of front() need a wave that exists and has a tank in it.
    const TournamentTankInfo& first = levels.CurrentChoosedTournament.tournamentWaveInfo.front().tankInfos.front();
    return {first.tankType, ContentManager::WeaponTypesFromWeaponBarInfos(first.weaponTypes, true)};
}

static std::string PlayerName(int number) {
    return fmt::format("{} {}", LocalisationManager::LocalizedStringOrSource("ui.popup.invite.label.first"), number);
}

void VersusScreen::Start() {
    const LevelManager& levels = *LevelManager::Instance();
    // Has to be known before GenerateWeaponsForPlayer starts, which picks its rows by it;
    // EndWeaponsTransform reads it again later.
    isTwoRows = levels.currentLevelType == LevelType::OneVsOneLevel;
    ShowTank(*leftTank, levels.currentSessionTankTypeLeftPlayer);
    leftName->text = isTwoRows ? PlayerName(1) : TankName(levels.currentSessionTankTypeLeftPlayer);
    const auto [rival, rivalWeapons] = Rival();
    ShowTank(*rightTank, rival, levels.IsRivalOfPlayer(rival));
    rightName->text = isTwoRows ? PlayerName(2) : TankName(rival);
    leftWeapons->Fill(levels.currentSessionWeaponLeftPlayer);
    rightWeapons->Fill(rivalWeapons);
    if (levels.ShouldViewWeaponIconSequence()) {
        // Fill has laid the icons at their final places. They are moved out first, so that FlyIn
        // has a way to bring them.
        leftWeapons->ScatterImmediately();
        rightWeapons->ScatterImmediately();
        StartRoutine(GenerateWeaponsForPlayer());
    }
}

static void BeginBattle() { GameManager::Instance()->SetCurrentGameState(GameState::Game); }

void VersusScreen::BeginShow(Callback onFinished, bool immediately, float delay) {
    constexpr float DELAY_BEFORE_GAME = 0.6f;
    GUIScreen::BeginShow(std::move(onFinished), immediately, delay);
    if (!LevelManager::Instance()->ShouldViewWeaponIconSequence()) {
        Scheduler::CallMethodWithDelay(this, BeginBattle, DELAY_BEFORE_GAME);
    }
}

// Against the computer only the player's own weapons are told.
Routine VersusScreen::GenerateWeaponsForPlayer() {
    constexpr float DELAY_BEFORE_FIRST = 0.6f;
    const std::vector<Ref<WeaponRow>> rows =
        isTwoRows ? std::vector{leftWeapons, rightWeapons} : std::vector{leftWeapons};
    co_await Seconds(DELAY_BEFORE_FIRST);
    // The longer row sets the number of rounds, and FlyIn ignores numbers beyond its own row. With
    // 3 weapons on the left and 5 on the right, five rounds of 0.2 s take 1 s, even if only the
    // left row flies.
    for (size_t i = 0; i < std::max(leftWeapons->Count(), rightWeapons->Count()); ++i) {
        for (WeaponRow* const row : rows) {
            row->FlyIn(i);
        }
        co_await Seconds(delayForNextMove);
    }
    co_await Seconds(delayBeforeFinishMoving);
    for (WeaponRow* const row : rows) {
        // FlyOut ends while its last icon is still in flight, so the next row or the doors start a
        // little before it has gone.
        co_await row->FlyOut();
    }
    for (Tweener* const door : doors) {
        door->SetBeginState();
    }
}

void VersusScreen::Level_OnRightShow() { StartRoutine(EndWeaponsTransform(true)); }
void VersusScreen::Level_OnLeftShow() { StartRoutine(EndWeaponsTransform(false)); }

// The camera shows one side after the other: its weapons are loaded, and after the left one the match begins.
Routine VersusScreen::EndWeaponsTransform(bool isRight) {
    constexpr float DELAY_FOR_RIGHT = 0.4f;
    constexpr float UNTIL_TANK_IS_IN_VIEW = 1.4f;
    constexpr float DELAY_BEFORE_GAME = 0.5f;
    Level* const level = LevelManager::Instance()->CurrentLevel();
    if (!level) {
        co_return;
    }
    const std::vector<Tank*>& team = isRight ? level->SecondTeamTanks() : level->FirstTeamTanks();
    const Ref<Tank> tank = team.empty() ? nullptr : team.front();
    // The teams are compared by address, not by content. The row follows the player and not the
    // side: if the player's team is the second one, the right team's event moves leftWeapons.
    const Ref<WeaponRow> row = &level->PlayerTeam() == &team ? leftWeapons : rightWeapons;
    co_await Seconds(UNTIL_TANK_IS_IN_VIEW + (isRight ? DELAY_FOR_RIGHT : 0));
    if (isTwoRows || row == leftWeapons) {
        co_await row->FlyToTank(tank);
    }
    // For a left row of three weapons, the battle begins about 1.4 + 3 × 0.2 + 0.5 = 2.5 s after
    // the left team's event.
    if (!isRight) {
        co_await Seconds(DELAY_BEFORE_GAME);
        BeginBattle();
    }
}

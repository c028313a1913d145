/*
 * Names the fields of the state that the master device shares, and checks them as a packet is
 * read. Places are checked by the records that hold them, while SyncMessage looks at its own lists
 * and numbers. As in the other messages, an empty string from a Check means that the record is
 * sound.
 */
#include "SyncMessage.h"

#include "LevelState.h"

// Makes kind 12 receivable. The smaller records here travel inside a SyncMessage and need no entry
// of their own for that.
static const MatchMessageKinds::Known<SyncMessage> KNOWN;

void TankTransformMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(DriverID, Position, CurrentRoutIndex, EulerAngles);
    fields.AddCheck(this, &TankTransformMessage::Check);
}

std::string TankTransformMessage::Check() const { return CheckPlace(Position); }

void MultiplayerTankInfo::Describe(Fields& fields) { FIELDS(DriverID, TankTransform, BarrelTransform, HP, Fuel); }

void MultiplayerEffectOnTerrainInfo::Describe(Fields& fields) {
    FIELDS(ID, OwnerDriverID, WeaponOnTerrainType, StartRound, Timer, Position);
    fields.AddCheck(this, &MultiplayerEffectOnTerrainInfo::Check);
}

std::string MultiplayerEffectOnTerrainInfo::Check() const { return CheckPlace(Position); }

void PellwickNetworkPlayer::Describe(Fields& fields) {
    FIELDS(ID, UserID, InGame, IsFakeUser, CanBeMasterPlayer, TeamID, TeamNumber, Info, TankType);
}

void SyncMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(RandomSeeds, StartTerrainPoints, TanksInfo, Time, TimeMessage, LevelState, RoundNumber, CounterID,
           BonusCounterID, Players, WeaponLeftTeamWeaponsType, WeaponRightTeamWeaponsType, WasTimerActive, MapInfo,
           EffectOnTerrainInfos, BonusBoxes);
    // Inside this class LevelState is the int field, so the enum needs the leading colons. The
    // limits keep the number within the enum, from Prepare to Finish.
    fields.Limit(&LevelState, static_cast<int>(::LevelState::Prepare), static_cast<int>(::LevelState::Finish));
    fields.Limit(&RoundNumber, 1, 100'000);
    fields.AddCheck(this, &SyncMessage::Check);
}

std::string SyncMessage::Check() const {
    // CheckPlace takes a point in space and gives the reason why it is refused, so an empty answer
    // means that the point is near enough.
    const auto isNear = [](Vector2 point) { return CheckPlace(WithZ(point)).empty(); };
    const auto areKnown = [](const std::vector<int>& weapons) {
        // A 0 marks the end of what a tank has left and has to pass, though it is no weapon. An
        // empty list passes too.
        return std::ranges::all_of(weapons, [](int type) { return type == 0 || IsWeapon(type); });
    };
    // Exactly START_RANDOM_SEED_COUNT numbers are needed: 49 are refused, and so are 51.
    return RandomSeeds.size() != START_RANDOM_SEED_COUNT      ? "the shared numbers are incomplete"
           : !std::ranges::all_of(StartTerrainPoints, isNear) ? "the ground is off the field"
           : !areKnown(WeaponLeftTeamWeaponsType) || !areKnown(WeaponRightTeamWeaponsType) ? "the weapons aren't known"
                                                                                           : "";
}

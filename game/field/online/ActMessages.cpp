/*
 * Lists the fields of the messages that players exchange during a match and states which values
 * are acceptable. Describe names the fields, adds limits for single numbers, and registers a Check
 * where a rule needs a lookup, a calculation or a whole list. A Check returns the reason for a
 * refusal, if there is one. The rules on places and rotations are shared, so that every message
 * that uses them judges alike.
 */
#include "ActMessages.h"

#include "ContentManager.h"
#include "LevelState.h"
#include "SyncMessage.h"

namespace {

// Beyond that nothing of a battle can be, and numbers of ground points would run over.
bool IsNearField(const Vector3& position) {
    constexpr float FAR = 100'000;
    // The bounds themselves are refused, and so are infinite and NaN coordinates, because a
    // comparison with NaN is false.
    return std::abs(position.x) < FAR && std::abs(position.y) < FAR && std::abs(position.z) < FAR;
}

std::string CheckPlace(const Vector3& position) { return IsNearField(position) ? "" : "the place is off the field"; }

// A rotation has to be a quaternion of length 1, give or take 0.01. (0, 0, 0, 1) passes, while
// four zeros have length 0 and fail.
bool IsTurn(const Vector4& rotation) { return std::abs(glm::length(rotation) - 1) < 0.01f; }

}  // namespace

// Nothing refers to KNOWN by name; whatever it does with the listed types happens through its
// construction.
static const MatchMessageKinds::Known<BarrelTransformMessage, FireMessage, TapActivationMessage, TimeMessage,
                                      EmojiMessage, MapInfoMessage, BoxInfoMessage, SyncMessage,
                                      MovementStateChangeMessage, GeneralFireMessage, TankHealthPointsMessage,
                                      GetBoxInfoMessage, ShootingInfoMessage, PlayerOnlineMessage>
    KNOWN;

void BarrelTransformMessage::Describe(Fields& fields) {
    // Every message describes the fields of ActMessage first and then its own.
    ActMessage::Describe(fields);
    FIELDS(DriverID, Angle, Velocity, IsReadyForShot);
}

void FireMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(WeaponDragRatio, WeaponAngle, WeaponType, WeaponLevel, DriverID, Position, Rotation, CurrentRoutIndex,
           BarrelAngle, RoundNumber);
    fields.Limit(&WeaponDragRatio, 0, 1);
    fields.Limit(&WeaponLevel, 0, 100);
    // Limits cover one number each. Whether the weapon exists and the rotation is sound takes a
    // calculation, so that is left to Check.
    fields.AddCheck(this, &FireMessage::Check);
}

std::string FireMessage::Check() const {
    // The type arrives as a plain number, and one without a weapon is refused. The leading colons
    // are needed because the field of the same name hides the enum.
    const bool isKnown = ContentManager::Instance()->GetWeaponByType(static_cast<::WeaponType>(WeaponType));
    // The first rule that fails gives the reason: weapon, then rotation, then place.
    return !isKnown ? "there is no such weapon" : !IsTurn(Rotation) ? "that is no rotation" : CheckPlace(Position);
}

void TapActivationMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(DriverID, WeaponPosition, WeaponAngle, WeaponVelocity);
    fields.AddCheck(this, &TapActivationMessage::Check);
}

// Only the place is judged here, not the angle or the velocity.
std::string TapActivationMessage::Check() const { return CheckPlace(WeaponPosition); }

void TimeMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(time, currentTimerTime, roundNumber);
    fields.Limit(&currentTimerTime, 0, 3600);
}

void EmojiMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(DriverID, EmojiType);
}

void MapInfoMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(BackgroundType, KeyFramePropertiesForCurve);
    fields.Limit(&BackgroundType, 1, 3);  // those that have a landscape
    fields.AddCheck(this, &MapInfoMessage::Check);
}

// The heights go from left to right, each from 0 to 1.
std::string MapInfoMessage::Check() const {
    constexpr size_t MOST = 1000;
    const std::vector<Vector2>& frames = KeyFramePropertiesForCurve;
    // The length is tested first, so an overlong list is not walked through. Equal x values are
    // allowed: (0, 0.2), (0.5, 1), (0.5, 0.4) passes, but a y of 1.2 or an x that goes back does
    // not. An empty list passes as well.
    const bool isSound =
        frames.size() <= MOST && std::ranges::is_sorted(frames, {}, &Vector2::x) &&
        std::ranges::all_of(frames, [](Vector2 frame) { return frame.x >= 0 && frame.y >= 0 && frame.y <= 1; });
    return isSound ? "" : "that is no ground";
}

void BoxInfoMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(ID, driverID, Position, Type, isRegular);
    fields.AddCheck(this, &BoxInfoMessage::Check);
}

std::string BoxInfoMessage::Check() const { return CheckPlace(Position); }

void MovementStateChangeMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(DriverID, MovingStateType, Speed, Position, Rotation, eulerAngleZ, CurrentRoutIndex, IsFliped);
    // Both ends are included; a further moving state would need a higher limit.
    fields.Limit(&MovingStateType, 0, 3);
    fields.AddCheck(this, &MovementStateChangeMessage::Check);
}

std::string MovementStateChangeMessage::Check() const { return CheckPlace(Position); }

void GeneralFireMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(MasterPosition, MasterRotation, FireMessage);
    fields.AddCheck(this, &GeneralFireMessage::Check);
}

std::string GeneralFireMessage::Check() const {
    // This covers the master's own place and rotation; the enclosed FireMessage has its own
    // Describe with its own rules.
    return IsTurn(MasterRotation) ? CheckPlace(MasterPosition) : "that is no rotation";
}

void TankHealthPointsMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(DriverID, healthPoints);
}

void GetBoxInfoMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(ID, driverID);
}

void ShootingInfoMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(DriverID, WeaponNameKey);
    fields.AddCheck(this, &ShootingInfoMessage::Check);
}

// Nobody writes what he likes on another player's screen.
std::string ShootingInfoMessage::Check() const {
    const std::vector<GUIWeapon>& weapons = ContentManager::Instance()->allWeapons;
    // The text must equal the weaponName of at least one entry in allWeapons, so the content has
    // to be loaded before such a message can pass.
    return std::ranges::count(weapons, WeaponNameKey, &GUIWeapon::weaponName) > 0 ? "" : "there is no such weapon";
}

void PlayerOnlineMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(UserID, IsOnline);
}

void TankTransformMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(DriverID, Position, CurrentRoutIndex, EulerAngles);
    fields.AddCheck(this, &TankTransformMessage::Check);
}

std::string TankTransformMessage::Check() const { return CheckPlace(Position); }

// A part of a larger message and no message itself, hence without the fields of ActMessage.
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
    // This relies on the order of the enum: a new state is accepted only if its value lies between
    // Prepare and Finish.
    fields.Limit(&LevelState, static_cast<int>(::LevelState::Prepare), static_cast<int>(::LevelState::Finish));
    fields.Limit(&RoundNumber, 1, 100'000);
    fields.AddCheck(this, &SyncMessage::Check);
}

std::string SyncMessage::Check() const {
    // Ground points have two coordinates, so they are given a z to share the bounds of other
    // places.
    const auto isNear = [](Vector2 point) { return IsNearField(WithZ(point)); };
    // The count must match exactly; more numbers than START_RANDOM_SEED_COUNT are refused just as
    // fewer are. A list of terrain points may be empty.
    return RandomSeeds.size() != START_RANDOM_SEED_COUNT      ? "the shared numbers are incomplete"
           : !std::ranges::all_of(StartTerrainPoints, isNear) ? "the ground is off the field"
                                                              : "";
}

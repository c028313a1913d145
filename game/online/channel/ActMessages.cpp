/*
 * Lists the fields of the records that devices exchange in a match, and the bounds their values
 * must keep. Each Describe adds the fields of ActMessage first, then its own, then ranges and a
 * Check where the record needs them. A Check returns an empty text when all is well, else the
 * reason. CheckPlace, IsWeapon and IsTurn hold the tests that the Checks build on.
 */
#include "ActMessages.h"

#include "ContentManager.h"

static const MatchMessageKinds::Known<BarrelTransformMessage, FireMessage, TapActivationMessage, TimeMessage,
                                      EmojiMessage, MapInfoMessage, BoxInfoMessage, MovementStateChangeMessage,
                                      GeneralFireMessage, TankHealthPointsMessage, GetBoxInfoMessage,
                                      ShootingInfoMessage, PlayerOnlineMessage>
    KNOWN;

// Farther away the numbers of ground points would run over.
std::string CheckPlace(const Vector3& position) {
    constexpr float FAR = 100'000;
    // A coordinate of 99,999 passes and 100,000 does not. Comparisons with NaN are false, so NaN
    // is turned down as well.
    const bool isNear = std::abs(position.x) < FAR && std::abs(position.y) < FAR && std::abs(position.z) < FAR;
    return isNear ? "" : "the place is off the field";
}

bool IsWeapon(int type) {
    // The number comes as a plain int and may match no enum value; the lookup decides, and null
    // means that there is no such weapon.
    return ContentManager::Instance()->GetWeaponByType(static_cast<WeaponType>(type)) != nullptr;
}

// A rotation is a quaternion of length 1, with 0.01 left for rounding. 0, 0, 0, 1 passes; four
// zeros have length 0 and fail.
static bool IsTurn(const Vector4& rotation) { return std::abs(glm::length(rotation) - 1) < 0.01f; }

void BarrelTransformMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(DriverID, Angle, Velocity, IsReadyForShot);
}

void FireMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(WeaponDragRatio, WeaponAngle, WeaponType, WeaponLevel, DriverID, Position, Rotation, CurrentRoutIndex,
           BarrelAngle, RoundNumber);
    // The ratio and the level have fixed ranges. The weapon's type has none and is looked up in
    // Check instead.
    fields.Limit(&WeaponDragRatio, 0, 1);
    fields.Limit(&WeaponLevel, 0, 100);
    fields.AddCheck(this, &FireMessage::Check);
}

std::string FireMessage::Check() const {
    // Inside this struct WeaponType is the int field, which hides the enum of the same name. The
    // first test that fails gives the text, so one reason is told even when several apply.
    return !IsWeapon(WeaponType) ? "there is no such weapon"
           : !IsTurn(Rotation)   ? "that is no rotation"
                                 : CheckPlace(Position);
}

void TapActivationMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(DriverID, WeaponPosition, WeaponAngle, WeaponVelocity, ShotTime);
    fields.AddCheck(this, &TapActivationMessage::Check);
}

std::string TapActivationMessage::Check() const { return CheckPlace(WeaponPosition); }

void TimeMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(time, currentTimerTime, roundNumber);
    // At most an hour, in seconds, while time is in milliseconds and has no range here.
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
    // The size is tested first, so an overlong list isn't walked. Equal neighbours count as
    // sorted: x of 0, 2, 2 passes, 0, 2, 1 does not. A height of 1.2 fails, and an empty list
    // passes.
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
    // The four kinds of movement are 0 to 3; a new one needs a wider range here.
    fields.Limit(&MovingStateType, 0, 3);
    fields.AddCheck(this, &MovementStateChangeMessage::Check);
}

// Rotation has three parts in this record, so IsTurn, which measures four, doesn't apply to it.
std::string MovementStateChangeMessage::Check() const { return CheckPlace(Position); }

void GeneralFireMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(MasterPosition, MasterRotation, FireMessage);
    fields.AddCheck(this, &GeneralFireMessage::Check);
}

std::string GeneralFireMessage::Check() const {
    // Covers only the master's own place and rotation; those of the enclosed shot are the matter
    // of FireMessage::Check.
    return IsTurn(MasterRotation) ? CheckPlace(MasterPosition) : "that is no rotation";
}

void TankHealthPointsMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(DriverID, healthPoints);
}

void GetBoxInfoMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    // The spelling of the names is that of the packets: driverID here and in BoxInfoMessage,
    // DriverID in other records. Renaming a field changes what is sent.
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
    // The name must equal the weaponName of a weapon in the game's content, upper and lower case
    // included.
    return std::ranges::count(weapons, WeaponNameKey, &GUIWeapon::weaponName) > 0 ? "" : "there is no such weapon";
}

void PlayerOnlineMessage::Describe(Fields& fields) {
    ActMessage::Describe(fields);
    FIELDS(UserID, IsOnline);
}

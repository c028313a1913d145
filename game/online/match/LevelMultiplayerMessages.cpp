/*
 * Applies to this battle what the other devices report. WebsocketsManager_OnEventCall hands each
 * record to the Take function for its type, and that function decides by role: the master hears
 * requests for shots and taps, the others hear his decisions on shots, crates and health. Shots
 * and taps are mostly queued in dueShots and dueTaps, and FixedUpdate begins them in step; the
 * rest takes effect at once.
 */
#include "BonusManager.h"
#include "CharacterManager.h"
#include "CustomDebug.h"
#include "EmojiSkeletonAnimation.h"
#include "IGameScreen.h"
#include "LevelMultiplayer.h"
#include "MultiplayerManager.h"
#include "SkeletonAnimation.h"
#include "SkeletonRenderer.h"
#include "Tank.h"
#include "WeaponGeneral.h"
#include "WebsocketsManager.h"

// Each record goes to the function that takes its kind.
void LevelMultiplayer::WebsocketsManager_OnEventCall(int, const MatchMessage& message, const Value&) {
    // T is deduced from the parameter of the Take function, so the signature alone picks the
    // record type. The cast gives null for other kinds, and no call ends the search, so a record
    // would also reach a function that takes its base type.
    const auto giveTo = [&]<class T>(void (LevelMultiplayer::*take)(const T&)) {
        if (const T* const record = dynamic_cast<const T*>(&message)) {
            (this->*take)(*record);
        }
    };
    giveTo(&LevelMultiplayer::TakeBarrel);
    giveTo(&LevelMultiplayer::TakeFire);
    giveTo(&LevelMultiplayer::TakeApprovedFire);
    giveTo(&LevelMultiplayer::TakeTap);
    giveTo(&LevelMultiplayer::TakeTime);
    giveTo(&LevelMultiplayer::TakeEmoji);
    giveTo(&LevelMultiplayer::TakeBox);
    giveTo(&LevelMultiplayer::TakeMove);
    giveTo(&LevelMultiplayer::TakeHealth);
    giveTo(&LevelMultiplayer::TakeBonus);
    giveTo(&LevelMultiplayer::TakeShootingInfo);
    giveTo(&LevelMultiplayer::TakePlayerOnline);
    giveTo(&LevelMultiplayer::PellwickNetwork_OnMatchResult);
}

void LevelMultiplayer::TakeBarrel(const BarrelTransformMessage& message) {
    // The player's own barrel follows his aim on this device, and a record would pull it back.
    if (Tank* const tank = GetTankByID(message.DriverID); tank && tank != PlayerTank()) {
        tank->SetTargetBarrelAngle(message.Angle);
    }
}

// The master's own shot needs nobody's leave; all others need his.
void LevelMultiplayer::TakeFire(const FireMessage& message) {
    if (!IsMaster()) {
        // A shot of any other player is dropped here, because it comes again inside a
        // GeneralFireMessage once the master has approved it.
        if (message.DriverID == MultiplayerManager::Instance()->MasterPlayer().id) {
            AddDueShot(message);
        }
    } else if (IsDue(message) && GetTankByID(message.DriverID) != PlayerTank()) {
        // IsPossible uses the tank without a null check, so it may run only after IsDue has found
        // one. The level in the record isn't compared, since ApproveFireMessage puts the level
        // that the player brought in its place.
        if (IsPossible(message)) {
            ApproveFireMessage(message);
        } else {
            Log::Warning("An impossible shot of {} is left out", message.DriverID);
        }
    }
}

void LevelMultiplayer::TakeApprovedFire(const GeneralFireMessage& message) {
    if (!IsMaster()) {
        AddDueShot(message.FireMessage);
    }
}

void LevelMultiplayer::TakeTap(const TapActivationMessage& message) {
    if (!IsMaster()) {
        // A tap that names a receiver is a request to the master and changes nothing here.
        if (message.playerId.empty()) {
            dueTaps.push_back(message);
        }
        return;
    }
    // The loop runs over a copy, so it stays valid if the list of weapons changes. Each matching
    // weapon gives a tap of its own: three shells in the air make three records, each with its own
    // place and speed.
    for (WeaponGeneral* weapon : std::vector(Weapons())) {
        if (weapon && weapon->TankOwner && weapon->TankOwner->DriverID == message.DriverID &&
            weapon->HaveTapActivation()) {
            MultiplayerDownTap(*weapon);
        }
    }
}

void LevelMultiplayer::TakeTime(const TimeMessage& message) {
    if (message.roundNumber != RoundNumber()) {
        return;  // who has missed the beginning of a turn has to ask for it
    }
    // Any time record of this round ends the silence, but the clock is taken over only while
    // somebody aims, and never on the master, whose clock is the measure.
    silence = 0;
    if (!IsMaster() && IsTargeting()) {
        currentTimerTime = static_cast<float>(message.currentTimerTime);
        OnTimerChanged(currentTimerTime);
    }
}

void LevelMultiplayer::TakeEmoji(const EmojiMessage& message) {
    EmojiPanel_OnEmojiButtonPressed(static_cast<EmojiAnimationType>(message.EmojiType), message.DriverID);
}

void LevelMultiplayer::EmojiPanel_OnEmojiButtonPressed(EmojiAnimationType type, const std::string& driverID) {
    Tank* const tank = GetTankByID(driverID);
    IGameScreen* const screen = IGameScreen::Current();
    if (!tank || !screen) {
        return;
    }
    // The first emoji of a tank inserts an empty entry, which is filled through this reference.
    // Later ones use the same clone again.
    Ref<EmojiSkeletonAnimation>& emoji = emojis[tank];
    if (!emoji) {
        emoji = Clone(emojiTemplate, &screen->ParentForTankUI()->GetTransform());
        emoji->Tank = tank;
        // A tank type that has no asset keeps the one of the template.
        if (SkeletonDataAsset* const driver = CharacterManager::Instance()->EmojiByTankType(tank->tankType)) {
            Ref(emoji->emojiAnimation->Get<SkeletonRenderer>())->SetAsset(driver);
        }
    }
    emoji->EmojiButtonPressed(type);
}

void LevelMultiplayer::TakeBox(const BoxInfoMessage& message) {
    if (!IsMaster()) {
        BonusManager& crates = *BonusManager::Instance();
        if (BonusBox* const box = crates.CreateBonusBox(message.Position, message.isRegular, message.driverID)) {
            // The crate has to carry the master's number, because TakeBonus finds it by ID alone.
            box->ID = message.ID;
        }
    }
}

void LevelMultiplayer::TakeBonus(const GetBoxInfoMessage& message) {
    // With a copy of the list, the found crate stays valid even if GiveBonus changes the manager's
    // own list.
    const std::vector<Ref<BonusBox>> boxes = BonusManager::Instance()->bonusBoxes;
    const auto box = std::ranges::find_if(boxes, [&](const BonusBox* each) { return each && each->ID == message.ID; });
    if (!IsMaster() && box != boxes.end()) {
        (*box)->GiveBonus(message.driverID);
    }
}

void LevelMultiplayer::TakeMove(const MovementStateChangeMessage& message) {
    Tank* const tank = GetTankByID(message.DriverID);
    // A record that comes after targeting, from the wrong team or with a place off the tank's way
    // is dropped whole. The position in the shot itself sets the tank right later, in
    // GetFireMessage.
    if (tank && tank != PlayerTank() && IsTargeting() && std::ranges::count(CurrentTeam(), tank) &&
        replay.IsOnWay(*tank, message.Position)) {
        replay.SmoothWayTo(*tank, message.CurrentRoutIndex);
        tank->ForceHandleTankTransform(message.Position, message.Rotation);
        tank->SetMovingState(static_cast<MovingState>(message.MovingStateType));
    }
}

void LevelMultiplayer::TakeHealth(const TankHealthPointsMessage& message) {
    Tank* const tank = GetTankByID(message.DriverID);
    // MatchReports sends health with the device ID of the sender and doesn't ask whether that is
    // the master, so it is checked here.
    const bool isMastersWord = message.playerId == MultiplayerManager::Instance()->MasterPlayer().id;
    if (tank && !IsMaster() && isMastersWord) {
        // Waiting shots have to begin before the health changes, because IsDue refuses the shot of
        // a dead tank and his own would be lost.
        if (message.healthPoints == 0) {
            BeginDueShots();  // one of them has killed him
        }
        tank->ChangeForciblyHealthPoints(message.healthPoints);
    }
}

void LevelMultiplayer::TakeShootingInfo(const ShootingInfoMessage& message) {
    if (Tank* const tank = GetTankByID(message.DriverID); tank && tank != PlayerTank()) {
        tank->CreateShootingInfo(message.WeaponNameKey, false, true);
    }
}

// The server knows the end of a match that goes on here.
void LevelMultiplayer::PellwickNetwork_OnMatchResult(const MuliplayerEventMessageResult& result) {
    CustomDebug::Log("Winner: {}", result.winner);
    // If the match is over here too, the list is empty and nothing happens. Otherwise the losers
    // fall: winner 0 fells the second team, any other number the first.
    for (Tank* tank : IsOver() ? std::vector<Tank*>() : result.winner == 0 ? secondTeamTanks : firstTeamTanks) {
        tank->ChangeForciblyHealthPoints(0);
    }
}

// Somebody comes back, or has missed the master's word. A shot that decides the match has to end first.
void LevelMultiplayer::TakePlayerOnline(const PlayerOnlineMessage& message) {
    // While a shot is still in the air the state is about to change, so no answer is given then.
    // After the end, both the untold flag and the shooting state have to be gone.
    const bool isToldAlready = IsTargeting() || (IsOver() && !isEndUntold && !IsShootState(CurrentLevelState()));
    if (message.IsOnline && GetTankByID(message.UserID) && isToldAlready) {
        SendSync(message.UserID);
    }
}

#pragma once

#include "Json.h"
#include "TankType.h"
#include "WeaponType.h"

// What the game server knows of a player. The fields have the names that they have in its answers.

struct AccountInfoTank {
    void Describe(Fields& fields) { FIELDS(type); }
    bool operator==(const AccountInfoTank&) const = default;

    TankType type = TankType::None;
};

struct AccountInfoWeapon {
    void Describe(Fields& fields) { FIELDS(type, owner, _id, cards, level); }
    bool operator==(const AccountInfoWeapon&) const = default;

    WeaponType type = WeaponType::None;
    TankType owner = TankType::None;
    std::string _id;
    int32_t cards = 0;
    int32_t level = 0;
};

struct ChestUserInfo {
    void Describe(Fields& fields) { FIELDS(_id, type, kind, finishTime); }
    bool operator==(const ChestUserInfo&) const = default;

    std::string _id;
    std::string type;        // the name of a ChestInfoMessage
    std::string kind;        // "TEMPORARY" or "IMMEDIATE"
    std::string finishTime;  // of its count-down
};

struct SocialInfoBase {
    void Describe(Fields& fields) { FIELDS(facebookId, gameCenterId); }
    bool operator==(const SocialInfoBase&) const = default;

    std::string facebookId;
    std::string gameCenterId;
};

struct SocialInfo {
    void Describe(Fields& fields) { FIELDS(KESTRA); }
    bool operator==(const SocialInfo&) const = default;

    SocialInfoBase KESTRA;
};

struct MultiplayerUser {
    void Describe(Fields& fields) {
        FIELDS(_id, nickname_KESTRA, tanks, weapons, level, experience, fbAvatarUrl, living, enemyDamages, team,
               lastEntry_KESTRA, rating, socialInfo, chests, serverTime, gems_KESTRA, coins_KESTRA,
               dailyGiftsFinishTime, dailyGiftsCount);
    }
    bool operator==(const MultiplayerUser&) const = default;

    std::string _id;
    std::string nickname_KESTRA;
    std::vector<AccountInfoTank> tanks;
    std::vector<AccountInfoWeapon> weapons;
    int32_t level = 0;
    int32_t experience = 0;
    std::string fbAvatarUrl;
    // At the end of an online match.
    bool living = false;
    int32_t enemyDamages = 0;
    int32_t team = 0;

    std::string lastEntry_KESTRA;
    int32_t rating = 0;
    SocialInfo socialInfo;
    std::vector<ChestUserInfo> chests;
    std::string serverTime;
    int32_t gems_KESTRA = 0;
    int32_t coins_KESTRA = 0;
    std::string dailyGiftsFinishTime;
    int32_t dailyGiftsCount = 0;
};

// A player who was asked for comes as the user, the player's own document after a change as the message.
struct GetMultiplayerUserMessage {
    void Describe(Fields& fields) { FIELDS(user, message); }

    std::optional<MultiplayerUser> user;
    std::optional<MultiplayerUser> message;
};

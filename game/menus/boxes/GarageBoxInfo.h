#pragma once

#include "ChestAnimation.h"
#include "MultiplayerUser.h"
#include "ShopMessages.h"

enum class GarageBoxState {
    None = 0,  // no box
    Waiting = 1,
    Timer = 2,
    Open = 3  // can be opened
};

// The numbers are those of the game server.
enum class GarageBoxType { None = 0, Basic = 1, Silver = 2, Gold = 3, MVP = 4, FourHours = 5 };

// A kind of box, as designers and the game server describe it.
struct GarageBoxInfo {
    void Describe(Fields& fields) { FIELDS(type, boxSpriteName, popupBoxTemplate); }

    GarageBoxType type = GarageBoxType::None;
    std::string boxSpriteName;
    Ref<ChestAnimation> popupBoxTemplate;

    ChestInfoMessage infoMessage;
    ChestUserInfo chestUserInfo;  // the player's own
};

// A place for a box, and what stands there.
struct Box {
    GarageBoxState state = GarageBoxState::None;
    GarageBoxInfo info;
};

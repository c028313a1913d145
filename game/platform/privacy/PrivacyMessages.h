#pragma once

#include "Fields.h"

// What the game and the privacy server tell each other, as JSON.

struct AcceptMessage {
    void Describe(Fields& fields) { FIELDS(appId, idfa, idfv, osType, targeting); }

    std::string appId;
    std::string idfa;  // the device, for advertisements
    std::string idfv;  // the device, for us
    std::string osType;
    bool targeting = false;  // the player agrees to personalised advertisements
};

struct AcceptResponseMessage {
    void Describe(Fields& fields) { FIELDS(id); }

    std::string id;
};

struct CheckUserStateResponseMessage {
    void Describe(Fields& fields) { FIELDS(targeting, userStatus); }

    bool targeting = false;
    std::string userStatus;
};

struct AddIDFAMessage {
    void Describe(Fields& fields) { FIELDS(appId, idfa, userId); }

    std::string appId;
    std::string idfa;
    std::string userId;
};

struct AddFirebaseIdMessage {
    void Describe(Fields& fields) { FIELDS(firebaseId, userId); }

    std::string firebaseId;
    std::string userId;
};

#pragma once

#include "Json.h"

// What the game server answers to those who log in, and to those whom it refuses.

struct LoginResponseMessage {
    void Describe(Fields& fields) { FIELDS(tokenAccess, tokenRefresh, userId, anonymousId, isRegistration); }

    std::string tokenAccess;
    std::string tokenRefresh;
    std::string userId;
    std::string anonymousId;
    bool isRegistration = false;
};

struct ErrorResponseMessage {
    void Describe(Fields& fields) { FIELDS(name, code, message, failureId); }

    std::string name;
    std::string code;
    std::string message;
    std::string failureId;
};

struct ErrorMessages {
    static constexpr const char* TOKEN_EXPRIED = "TOKEN_EXPIRED";                              // a code
    static constexpr const char* USER_HAVE_FB_ACCOUNT = "User already have Facebook account";  // a message
};

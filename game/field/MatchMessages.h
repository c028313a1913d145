#pragma once

#include <string>
#include <vector>

#include "Event.h"
#include "Math.h"

// What the phones of an online match tell each other. The key names the kind.
struct ActMessage {
    explicit ActMessage(int key) : key(key) {}
    virtual ~ActMessage() = default;

    int key;
    std::string playerId;
};

// The ground that the master phone has made.
struct MapInfoMessage : ActMessage {
    MapInfoMessage() : ActMessage(9) {}

    int BackgroundType = 0;
    std::vector<Vector2> KeyFramePropertiesForCurve;
};

// The way out for these messages: whoever keeps the connection to the other phones listens.
class MatchMessages {
public:
    static inline Event<const ActMessage&> OnSendAct;

    // One phone decides for all what is left to chance. Without others it is always this one.
    static inline bool amIMasterPlayer = true;
    static inline std::string localPlayerId;
};

#pragma once

#include "Resources.h"

// How far sounds carry: a file below content/settings/sounds, shared by a whole category or named by one item.
class SoundSettings : public Asset {
public:
    void Describe(Fields& fields);

    float spatialBlend = 0;  // 0 is heard the same everywhere, 1 fades with the distance to the listener
    float minDistance = 1;   // full volume up to here
    float maxDistance = 500;
};

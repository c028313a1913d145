#pragma once

#include <bitset>
#include <unordered_map>
#include <vector>

#include <box2d/b2_world_callbacks.h>

#include "Contact.h"
#include "Layers.h"

// Decides who touches whom, and notes it during a step so that the components hear of it afterwards: once for each
// pair of colliders, however many parts they have.
class ContactRecorder : public b2ContactListener, public b2ContactFilter {
public:
    enum class Kind { Begin, Persist, Trigger };
    struct Touch {
        Kind kind;
        Contact first, second;  // as each side sees it
    };

    void SetLayersMeet(int layer, int other, bool doMeet);
    void BeginStep() { ++step; }
    std::vector<Touch> TakeTouches();

private:
    struct Pair {
        int parts = 0;  // that touch right now
        unsigned lastStep = 0;
        unsigned lastTold = 0;
    };
    void BeginContact(b2Contact* contact) override;
    void EndContact(b2Contact* contact) override;
    void PreSolve(b2Contact* contact, const b2Manifold* former) override;
    bool ShouldCollide(b2Fixture* first, b2Fixture* second) override;

    void Note(b2Contact& contact, Pair& pair, Kind kind);

    std::bitset<Layers::MOST> apart[Layers::MOST];
    std::unordered_map<uint64_t, Pair> pairs;
    std::vector<uint64_t> ended;
    std::vector<Touch> touches;
    unsigned step = 1;
};

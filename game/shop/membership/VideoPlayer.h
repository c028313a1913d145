#pragma once

#include "Component.h"

// Shows a film, once or again and again. There is no player for films here: the animated picture that hangs below takes
// its place, for as long as the film would run.
class VideoPlayer : public Component {
public:
    void Describe(Fields& fields);

    float duration = 1;  // seconds

    Event<> OnFinished;  // not when it goes on again and again

    void Play(bool isLooped);
};

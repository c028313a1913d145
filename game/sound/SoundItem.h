#pragma once

#include "SoundSettings.h"
#include "SoundSubItem.h"

// LoopSequence plays once, too.
enum class SoundLoopMode { DoNotLoop, LoopSubitem, LoopSequence };

// Which of several clips: Disabled plays none of them, and Sequence always the first one.
enum class SoundPickSubItemMode { Disabled, Random, RandomNotSameTwice, Sequence };

// What a key plays: one of its clips, within its limits.
class SoundItem {
public:
    void Describe(Fields& fields);

    std::string Name;  // the key
    SoundLoopMode Loop = SoundLoopMode::DoNotLoop;
    float Volume = 1;
    SoundPickSubItemMode SubItemPickMode = SoundPickSubItemMode::RandomNotSameTwice;
    int MaxInstanceCount = 0;      // heard at once; 0 is as many as you like
    bool SkipWhenExeeded = false;  // one more isn't played, instead of ending the oldest
    float Delay = 0;
    float OverlapTime = 0;              // seconds after which it starts again while the first one fades; 0 is never
    float MinTimeBetweenPlays = 0.05f;  // two at once are only louder
    Ref<SoundSettings> SoundSettingsOverride;
    std::vector<SoundSubItem> subItems{1};

    // None when there is nothing to choose from.
    const SoundSubItem* ChooseSubItem();

    float lastPlayedTime = -1;

private:
    size_t ChooseRandomSubitem(bool allowSameElementTwiceInRow) const;

    int lastChosen = -1;
};

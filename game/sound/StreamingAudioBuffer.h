#pragma once

#include <map>

#include "AudioClip.h"

// Keeps the clips that were loaded when they were first played. Beyond its budget it forgets those that were not asked
// for the longest time, save for what is heard.
class StreamingAudioBuffer {
public:
    // None when there is no such clip; the log tells once.
    AudioClip* LoadClip(const std::string& clipPath);
    // Frees one portion of memory, as far as clips are not in use.
    void UnloadAssets();

private:
    struct BufferItem {
        Ref<AudioClip> clip;
        float memorySize = 0;  // megabytes
        float lastLoadTime = 0;
        bool isKnownMissing = false;
    };

    std::map<std::string, BufferItem> cachedClips;
    float currentBufferSize = 0;
};

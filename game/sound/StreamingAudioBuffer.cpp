/*
 * Loads clips by path, keeps them for the next play and adds up their sizes. When the sum passes
 * the budget, LoadClip has UnloadAssets free the ones unused for longest.
 */
#include "StreamingAudioBuffer.h"

#include "KxSoundsSettings.h"
#include "SoundsManager.h"
#include "Time.h"

// Long clips are read while they play and take next to nothing.
static float MemorySize(const AudioClip& clip) {
    // Two bytes per sample: ten seconds of stereo at 44100 frames per second take 1.764 megabytes.
    return clip.IsStreamed() ? 0 : static_cast<float>(clip.Frames() * clip.Channels() * 2) / 1e6f;
}

AudioClip* StreamingAudioBuffer::LoadClip(const std::string& clipPath) {
    BufferItem& item = cachedClips[clipPath];
    item.lastLoadTime = Time::RealNow();
    if (item.clip) {
        return item.clip;
    }
    AudioClip* const clip = Resources::Load<AudioClip>(clipPath);
    if (!clip) {
        // The exchange gives back the old flag, so only the first failure is logged, though
        // loading is tried each time.
        if (!std::exchange(item.isKnownMissing, true)) {
            Log::Error("There is no sound {}", clipPath);
        }
        return nullptr;
    }
    item.clip = clip;
    item.memorySize = MemorySize(*clip);
    currentBufferSize += item.memorySize;
    if (currentBufferSize > KxSoundsSettings::Instance()->maxBufferSize) {
        UnloadAssets();
    }
    return clip;
}

void StreamingAudioBuffer::UnloadAssets() {
    std::set<const AudioClip*> inUse;
    for (const SoundObject* sound : SoundsManager::Instance()->GetPlayingAudioObjects({}, true)) {
        inUse.insert(sound->Clip());
    }
    std::vector<BufferItem*> oldestFirst;
    for (auto& [path, item] : cachedClips) {
        if (item.clip && item.lastLoadTime < Time::RealNow() && !inUse.contains(item.clip)) {
            oldestFirst.push_back(&item);
        }
    }
    std::ranges::sort(oldestFirst, {}, &BufferItem::lastLoadTime);
    float unloaded = 0;
    for (BufferItem* item : oldestFirst) {
        // Stops only once the portion is exceeded: with 5 to free and clips of 3, 2 and 4, all
        // three go.
        if (unloaded > KxSoundsSettings::Instance()->clipsSizeToUnload) {
            break;
        }
        unloaded += item->memorySize;
        Resources::Unload(item->clip);
    }
    currentBufferSize -= unloaded;
}

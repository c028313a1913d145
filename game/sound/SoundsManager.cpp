/*
 * Turns a key into a playing sound: Play finds the item, checks its limits and lets it choose a
 * clip, then PlayAudioSubItem gets the clip and hands it to an idle or new SoundObject. Stopping
 * and pausing go through the list of those objects, and volumes are read from the categories while
 * sounds play. The objects keep pointers into AudioCategories, so the catalogue must not be moved
 * or resized while they are in use.
 */
#include "SoundsManager.h"

#include "ArrayExtention.h"
#include "CustomDebug.h"
#include "Time.h"

COMPONENT(SoundsManager);

void SoundsManager::Describe(Fields& fields) { FIELDS(AudioCategories, PlayWithZeroVolume); }

SoundObject* SoundsManager::Play(const std::string& audioID) {
    const AudioListener* const listener = AudioListener::Current();
    if (!listener) {
        CustomDebug::LogWarning("No AudioListener found in the scene");
        return nullptr;
    }
    // Only the place is taken from the listener: the sound has no parent there and doesn't move
    // along.
    return Play(audioID, listener->Position() + listener->GetTransform().Forward());
}

SoundObject* SoundsManager::Play(const std::string& audioID, Transform* parentObj) {
    return parentObj ? Play(audioID, parentObj->Position(), parentObj) : nullptr;
}

SoundObject* SoundsManager::Play(const std::string& audioID, const Vector3& position, Transform* parentObj) {
    if (audioDisabled) {
        return nullptr;
    }
    const auto [category, item] = GetAudioItem(audioID);
    // A negative time means never played. With 0.05 seconds between plays, an item played at 10.00
    // is refused until 10.05.
    if (!item || (item->lastPlayedTime >= 0 && Time::RealNow() < item->lastPlayedTime + item->MinTimeBetweenPlays)) {
        return nullptr;
    }
    std::vector<SoundObject*> playing = GetPlayingAudioObjects(audioID);
    // Those that are fading out have made room already. Counting them would end a further sound,
    // or refuse the new one, for nothing.
    std::erase_if(playing, [](const SoundObject* sound) { return sound->IsDyingAway(); });
    if (item->MaxInstanceCount > 0 && static_cast<int>(playing.size()) >= item->MaxInstanceCount) {
        if (item->SkipWhenExeeded) {
            return nullptr;
        }
        // There is at least one to find here, as the limit is above 0 and has been reached.
        SoundObject* const oldest = *std::ranges::max_element(playing, {}, &SoundObject::PlayingTime);
        oldest->Stop(oldest->FadeOutTime());
    }
    const SoundSubItem* const subItem = item->ChooseSubItem();
    if (!subItem) {
        return nullptr;
    }
    // Set before the clip is fetched, so a sound that then fails for want of volume or a clip
    // holds back the next try as well.
    item->lastPlayedTime = Time::RealNow();
    return PlayAudioSubItem(*category, *item, *subItem, position, parentObj);
}

SoundObject* SoundsManager::PlayAudioSubItem(const SoundsCategory& category, const SoundItem& item,
                                             const SoundSubItem& subItem, const Vector3& position, Transform* parent) {
    // Checked before loading, so that a silent sound costs no memory. It goes by the set volume of
    // the clip, not by the one drawn in Prepare.
    if (!PlayWithZeroVolume && subItem.Volume * mainVolume * VolumeTotal(category) * item.Volume <= 0) {
        return nullptr;
    }
    const std::string path = subItem.clipref.empty() ? "sounds/" + item.Name : subItem.clipref;
    AudioClip* const clip = subItem.clip ? subItem.clip.Get() : streamingAudioBuffer.LoadClip(path);
    if (!clip) {
        return nullptr;
    }
    SoundObject& sound = NewSoundObject();
    sound.GetTransform().SetParent(parent ? parent : &GetTransform());
    sound.SetPosition(position);
    sound.Prepare(category, item, subItem, *clip);
    sound.Play(subItem.GetDelay() + item.Delay, subItem.FadeIn);
    // Play leaves the sound idle when its object isn't active and enabled; the caller then gets
    // null.
    return sound.IsPlaying() ? &sound : nullptr;
}

SoundObject* SoundsManager::PlayMusic(const std::string& audioID) {
    // Stopped before the new one starts, so that it doesn't count against MaxInstanceCount when
    // the same key is played again.
    if (SoundObject* const former = GetCurrentMusic()) {
        former->Stop(former->FadeOutTime());
    }
    // Null when Play refuses; the former music fades out all the same and there is no current
    // music.
    currentMusic = Play(audioID);
    currentMusicID = audioID;
    return currentMusic;
}

// Its object may play something else by now.
SoundObject* SoundsManager::GetCurrentMusic() const {
    return currentMusic && !currentMusic->IsIdle() && currentMusic->SoundID() == currentMusicID ? currentMusic.Get()
                                                                                                : nullptr;
}

bool SoundsManager::StopMusic(float fadeOut) {
    SoundObject* const music = GetCurrentMusic();
    if (music) {
        music->Stop(fadeOut);
    }
    // Forgotten at once, even while it still fades out, so it can no longer be paused as music.
    currentMusic = nullptr;
    return music;
}

bool SoundsManager::PauseMusic(float fadeOut) {
    SoundObject* const music = GetCurrentMusic();
    if (music) {
        // The empty name is the music's own pause source. UnpauseMusic takes back only this one,
        // and a pause from elsewhere goes on.
        music->Pause(true, "", fadeOut);
    }
    return music;
}

bool SoundsManager::UnpauseMusic(float fadeIn) {
    const bool isPaused = IsMusicPaused();
    if (isPaused) {
        currentMusic->Pause(false, "", fadeIn);
    }
    return isPaused;
}

SoundObject& SoundsManager::NewSoundObject() {
    // Null entries have to go first, because the loop uses the rest without a check.
    std::erase(sounds, nullptr);
    for (const Ref<SoundObject>& known : sounds) {
        if (known->IsIdle()) {
            known->Owner().SetActive(true);
            return *known;
        }
    }
    sounds.emplace_back(SceneObject::Create("SoundObject", &GetTransform())->Add<SoundObject>());
    return *sounds.back();
}

std::pair<SoundsCategory*, SoundItem*> SoundsManager::GetAudioItem(const std::string& audioID) {
    // When two categories have an item of the same name, the first one found wins.
    for (SoundsCategory& category : AudioCategories) {
        for (SoundItem& item : category.AudioItems) {
            if (item.Name == audioID) {
                return {&category, &item};
            }
        }
    }
    CustomDebug::LogWarning("Audio item with name '{}' does not exist", audioID);
    return {};
}

std::vector<SoundObject*> SoundsManager::GetPlayingAudioObjects(const std::string& audioID,
                                                                bool includePausedAudio) const {
    std::vector<SoundObject*> found;
    for (const Ref<SoundObject>& sound : sounds) {
        if (sound && (sound->IsPlaying() || (includePausedAudio && sound->IsPaused())) &&
            (audioID.empty() || sound->SoundID() == audioID)) {
            found.push_back(sound);
        }
    }
    return found;
}

bool SoundsManager::Stop(const std::string& audioID, float fadeOut) {
    // An empty key stops what is playing of any item. Sounds already fading out keep their fade,
    // since SoundObject::Stop ignores them.
    const std::vector<SoundObject*> playing = GetPlayingAudioObjects(audioID);
    for (SoundObject* sound : playing) {
        sound->Stop(fadeOut);
    }
    return !playing.empty();
}

bool SoundsManager::Stop(const std::string& audioID, const Transform* parent, float fadeOut) {
    const std::vector<SoundObject*> playing = GetPlayingAudioObjects(audioID);
    for (SoundObject* sound : playing) {
        if (sound->GetTransform().Parent() == parent) {
            sound->Stop(fadeOut);
        }
    }
    return !playing.empty();
}

void SoundsManager::StopAllSounds(float fadeOut) {
    for (SoundObject* sound : GetPlayingAudioObjects({}, true)) {
        sound->Stop(fadeOut);
    }
}

void SoundsManager::PauseAllSounds(bool isPaused, const std::string& pauseSource) {
    // Paused sounds are needed both ways: to resume them, and to add this source to those that
    // another one has paused, so that they wait for both.
    for (SoundObject* sound : GetPlayingAudioObjects({}, true)) {
        sound->Pause(isPaused, pauseSource);
    }
}

void SoundsManager::PauseCategory(const std::string& categoryName, const std::string& pauseSource) {
    for (SoundObject* sound : GetPlayingAudioObjects({})) {
        // A sound also matches by a category above its own, so pausing a parent silences its
        // children. Sounds started later are not affected.
        const std::vector<const SoundsCategory*> categories = WithAllAbove(sound->Category());
        if (std::ranges::find(categories, categoryName, &SoundsCategory::Name) != categories.end()) {
            sound->Pause(true, pauseSource);
        }
    }
}

void SoundsManager::SetDisableAudio(bool value) {
    // Pauses only on a change. Sounds already there are held and can resume later, while Play
    // refuses new ones as long as this lasts.
    if (audioDisabled != value) {
        audioDisabled = value;
        PauseAllSounds(value, "DisableAudio");
    }
}

SoundsCategory* SoundsManager::GetCategory(const std::string& name) {
    const auto found = std::ranges::find(AudioCategories, name, &SoundsCategory::Name);
    return found == AudioCategories.end() ? nullptr : &*found;
}

float SoundsManager::GetCategoryVolume(const std::string& name) {
    const SoundsCategory* const category = GetCategory(name);
    return category ? category->volume : 0;
}

void SoundsManager::SetCategoryVolume(const std::string& name, float volume) {
    if (SoundsCategory* const category = GetCategory(name)) {
        // Playing sounds follow on their next Update, which works out the volume again.
        category->volume = volume;
    } else {
        CustomDebug::LogWarning("No audio category with name {}", name);
    }
}

std::vector<const SoundsCategory*> SoundsManager::WithAllAbove(const SoundsCategory& category) {
    std::vector<const SoundsCategory*> all;
    // Ends at a name that isn't found, or at a category already listed: if A names B and B names
    // A, the result is A and B instead of an endless loop.
    for (const SoundsCategory* next = &category; next && !Contains(all, next);
         next = GetCategory(next->parentCategoryName)) {
        all.push_back(next);
    }
    return all;
}

float SoundsManager::VolumeTotal(const SoundsCategory& category) {
    float volume = 1;
    for (const SoundsCategory* counted : WithAllAbove(category)) {
        // A category at 0.5 below one at 0.8 comes to 0.4, and a single 0 silences what is below
        // it.
        volume *= counted->volume;
    }
    return volume;
}

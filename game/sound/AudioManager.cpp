/*
 * Turns the game's requests for sound into calls of SoundsManager. Playing and stopping only add
 * an action to actionQueue; LateUpdate first sees to the two music slots and then empties the
 * queue. Volume switches act at once instead: they give a category the volume remembered in
 * soundCategoriesVolumes, or 0. That map is filled when the game has loaded, and until then these
 * switches change no volume. The player's saved choice is kept apart from the passing switches and
 * mutes, and SetAudible weighs both.
 */
#include "AudioManager.h"

#include "AdvertisingManager.h"
#include "CustomPrefs.h"
#include "GameManager.h"
#include "Scheduler.h"
#include "SoundsManager.h"

COMPONENT(AudioManager);

static const std::string MUSIC = "Music";
static const std::string RADIO_MUSIC = "RadioMusic";
static const std::string UI = "UI";
static const std::string IN_GAME = "InGame";
static const std::string AMBIENT = "Ambient";

static const std::string MUSIC_PREFERENCE = "Music";
static const std::string SOUNDS_PREFERENCE = "Sounds";

static constexpr float DELAY_AFTER_SPLASH = 0.5f;

void AudioManager::Awake() {
    SingletonComponent::Awake();
    ListenWhileAlive(GameManager::OnGameLoaded, &AudioManager::GameManager_OnGameLoaded);
    ListenWhileAlive(GameManager::OnStartFinished, &AudioManager::LoadeSounds);
    ListenWhileAlive(GameManager::OnGameMemoryWarning, &AudioManager::GameManager_OnGameMemoryWarning);
    ListenWhileAlive(GameManager::OnPersonalDataDeleted, &AudioManager::GameManager_OnPersonalDataDeleted);
    ListenWhileAlive(AdvertisingManager::OnVideoAdStart, &AudioManager::AdvertisingManager_OnAdStart);
    ListenWhileAlive(AdvertisingManager::OnInterstitialAdStart, &AudioManager::AdvertisingManager_OnAdStart);
    ListenWhileAlive(AdvertisingManager::OnVideoAdFinish, &AudioManager::AdvertisingManager_OnVideoAdFinish);
    ListenWhileAlive(AdvertisingManager::OnInterstitialAdFinish,
                     &AudioManager::AdvertisingManager_OnInterstitialAdFinish);
}

void AudioManager::OnDisable() {
    // SoundsManager may be gone before this component is disabled, and then there is nothing to
    // stop.
    if (SoundsManager* const sounds = SoundsManager::InstanceIfExist()) {
        sounds->StopAllSounds();
    }
}

void AudioManager::GameManager_OnGameLoaded() {
    // The volumes must be read before the silencing below, or 0 would be remembered as the
    // designers' value. emplace keeps the first value if a category comes up again.
    for (const SoundsCategory& category : SoundsManager::Instance()->AudioCategories) {
        soundCategoriesVolumes.emplace(category.Name, category.volume);
    }
    // The Custom setters silence the game without touching the saved choice, which LoadeSounds
    // needs later.
    SetIsMusicEnabledCustom(false);
    SetIsSoundsEnabledCustom(false);
}

void AudioManager::GameManager_OnGameMemoryWarning() { SoundsManager::Instance()->streamingAudioBuffer.UnloadAssets(); }

void AudioManager::GameManager_OnPersonalDataDeleted() { SoundsManager::Instance()->SetDisableAudio(true); }

void AudioManager::LoadeSounds() {
    Scheduler::CallMethodWithDelay(
        this,
        [this] {
            // Writing the saved choice back changes nothing in the preferences; the point is that
            // the setter restores the volumes and tells the listeners.
            SetIsMusicEnabled(IsMusicEnabled());
            SetIsSoundsEnabled(IsSoundsEnabled());
        },
        DELAY_AFTER_SPLASH);
}

void AudioManager::LateUpdate() {
    // While music is off by choice the slots keep their keys, so it resumes once switched on. A
    // passing mute doesn't matter here: the music goes on at volume 0.
    if (IsMusicEnabled()) {
        KeepPlaying(music);
        KeepPlaying(radioMusic);
    }
    // Some requests make new ones.
    while (!actionQueue.empty()) {
        // Taken out of the queue before it runs, because it may add others. Those are carried out
        // in this same frame, so an action that always requests another would keep the loop from
        // ending.
        const std::function<void()> action = std::move(actionQueue.front());
        actionQueue.pop_front();
        action();
    }
}

// Requests

using Playing = std::function<SoundObject*()>;

static Playing AtListener(const std::string& key) {
    return [=] { return SoundsManager::Instance()->Play(key); };
}
static Playing From(Transform* parent, const std::string& key) {
    // Held as a Ref rather than a bare pointer, since the object may be destroyed before the late
    // update.
    return [=, parent = Ref(parent)] { return SoundsManager::Instance()->Play(key, parent); };
}
static Playing At(const Vector3& position, const std::string& key) {
    return [=] { return SoundsManager::Instance()->Play(key, position); };
}

void AudioManager::Request(const std::string& audioKey, bool isSingle, Playing play, SoundCallback callback) {
    // The switches are checked when the request is made, not when it is carried out.
    if (!IsActiveAndEnabled() || audioKey.empty() || !IsSoundsEnabled()) {
        return;
    }
    actionQueue.push_back([=] {
        // Whether the key is heard already is judged when the action's turn comes, after the
        // earlier requests of the frame. The callback runs only if a sound was really started, and
        // always later than the request.
        SoundObject* const sound = isSingle && SoundsManager::Instance()->IsPlaying(audioKey) ? nullptr : play();
        if (sound && callback) {
            callback(sound);
        }
    });
}

void AudioManager::PlayAudioWithKey(const std::string& audioKey, SoundCallback callback) {
    Request(audioKey, false, AtListener(audioKey), std::move(callback));
}
void AudioManager::PlayAudioWithKey(const std::string& audioKey, Transform* parent, SoundCallback callback) {
    Request(audioKey, false, From(parent, audioKey), std::move(callback));
}
void AudioManager::PlayAudioWithKey(const std::string& audioKey, const Vector3& position) {
    Request(audioKey, false, At(position, audioKey));
}
void AudioManager::PlaySingleAudioWithKey(const std::string& audioKey, SoundCallback callback) {
    Request(audioKey, true, AtListener(audioKey), std::move(callback));
}
void AudioManager::PlaySingleAudioWithKey(const std::string& audioKey, Transform* parent) {
    Request(audioKey, true, From(parent, audioKey));
}
void AudioManager::PlaySingleAudioWithKey(const std::string& audioKey, const Vector3& position) {
    Request(audioKey, true, At(position, audioKey));
}

void AudioManager::StopAudioWithKey(const std::string& audioKey) {
    // Unlike playing, stopping isn't bound to the switches: a sound begun earlier can be ended
    // while sounds are off.
    if (!audioKey.empty()) {
        actionQueue.push_back([=] { SoundsManager::Instance()->Stop(audioKey); });
    }
}
void AudioManager::StopAudioWithKey(const std::string& audioKey, Transform* parent) {
    if (!audioKey.empty()) {
        // The object may be gone by the time the action runs; then nothing is stopped.
        actionQueue.push_back([=, parent = Ref(parent)] {
            if (parent) {
                SoundsManager::Instance()->Stop(audioKey, parent);
            }
        });
    }
}

void AudioManager::PlayClick(UISoundType type) {
    if (type == UISoundType::Button || type == UISoundType::OkButton) {
        PlayAudioWithKey("BUTTON_CLICK");
    } else if (type == UISoundType::CancelButton) {
        PlayAudioWithKey("BUTTON_CLICK_BACK");
    }
}

// Music

void AudioManager::PlayMusicWithKey(const std::string& audioKey) { StartMusic(music, audioKey); }
void AudioManager::PlayRadioMusicWithKey(const std::string& radioMusicKey) { StartMusic(radioMusic, radioMusicKey); }
void AudioManager::StopMusicWithKey(const std::string& audioKey) { StopMusic(music, audioKey); }
void AudioManager::StopRadioMusicWithKey(const std::string& audioKey) { StopMusic(radioMusic, audioKey); }

void AudioManager::StartMusic(Music& slot, const std::string& key) {
    if (IsActiveAndEnabled() && !key.empty()) {
        // The reference stays good because both slots and the queue are members of this object.
        // The player's choice isn't checked: music that is switched off starts too, at volume 0.
        actionQueue.push_back([&slot, key] {
            slot.key = key;
            KeepPlaying(slot);
        });
    }
}

void AudioManager::StopMusic(Music& slot, const std::string& key) {
    if (!key.empty()) {
        actionQueue.push_back([&slot, key] {
            SoundsManager::Instance()->Stop(key);
            // With its key gone, LateUpdate won't start the music again.
            slot = {};
        });
    }
}

// Sound objects are used again: the one that played our music may play something else by now.
void AudioManager::KeepPlaying(Music& slot) {
    if (slot.key.empty() || (slot.sound && !slot.sound->IsIdle() && slot.sound->SoundID() == slot.key)) {
        return;
    }
    // A sound object that already plays this key is adopted, so the music isn't doubled. Only if
    // there is none is it started, which is also how a piece that has ended begins anew.
    const std::vector<SoundObject*> known = SoundsManager::Instance()->GetPlayingAudioObjects(slot.key, true);
    slot.sound = known.empty() ? SoundsManager::Instance()->Play(slot.key) : known.front();
}

// Switches

bool AudioManager::IsMusicEnabled() const { return CustomPrefs::GetBool(MUSIC_PREFERENCE, true); }
bool AudioManager::IsSoundsEnabled() const { return CustomPrefs::GetBool(SOUNDS_PREFERENCE, true); }

// What the player switched off stays silent.
void AudioManager::SetAudible(const std::string& category, bool isAudible) {
    const bool isMusic = category == MUSIC || category == RADIO_MUSIC;
    const auto volume = soundCategoriesVolumes.find(category);
    if (volume != soundCategoriesVolumes.end()) {
        // With a designer's volume of 0.8 and music switched off by choice, even a call with
        // isAudible true sets the music to 0.
        const bool isWanted = isAudible && (isMusic ? IsMusicEnabled() : IsSoundsEnabled());
        SoundsManager::Instance()->SetCategoryVolume(category, isWanted ? volume->second : 0);
    }
}

void AudioManager::SetAllAudible(bool isAudible, const std::set<std::string>& spared) {
    for (const auto& [category, volume] : soundCategoriesVolumes) {
        // Spared categories keep the volume they have now; they aren't restored.
        if (!spared.contains(category)) {
            SetAudible(category, isAudible);
        }
    }
}

void AudioManager::SetMusicAudible(bool isAudible) {
    SetAudible(MUSIC, isAudible);
    SetAudible(RADIO_MUSIC, isAudible);
}

void AudioManager::SetSoundsVolume(bool isAudible) {
    for (const auto& [category, volume] : soundCategoriesVolumes) {
        if (category != MUSIC && category != RADIO_MUSIC) {
            SoundsManager::Instance()->SetCategoryVolume(category, isAudible ? volume : 0);
        }
    }
}

float AudioManager::MusicVolume() const {
    const auto volume = soundCategoriesVolumes.find(MUSIC);
    // 0 until the game has loaded.
    return volume == soundCategoriesVolumes.end() ? 0 : volume->second;
}

Routine AudioManager::SmoothVolumeChange(float newVolume) {
    constexpr int STEPS = 16;
    constexpr float PAUSE = 0.05f;
    SoundsManager& sounds = *SoundsManager::Instance();
    const float former = sounds.GetCategoryVolume(MUSIC);
    for (int step = 1; step <= STEPS; ++step) {
        // Each step is reckoned from the starting volume, so errors don't add up and the last one
        // lands on newVolume: from 1 to 0.2, step 4 of 16 gives 0.8. The cast matters, as
        // whole-number division would yield 0 until the last step.
        sounds.SetCategoryVolume(MUSIC, Lerp(former, newVolume, static_cast<float>(step) / STEPS));
        co_await Seconds(PAUSE);
    }
}

void AudioManager::SetIsMusicEnabled(bool value) {
    // Saved first, because SetAudible reads the preference: in the reverse order, switching music
    // on would still set its volume to 0.
    CustomPrefs::SetBool(MUSIC_PREFERENCE, value);
    SetIsMusicEnabledCustom(value);
}

void AudioManager::SetIsMusicEnabledCustom(bool value) {
    isMusicEnabledCustom = value;
    SetMusicAudible(value);
    OnMusicChanged(value);
}

void AudioManager::SetIsSoundsEnabled(bool value) {
    // The same order as for music: the volumes below depend on the saved choice.
    CustomPrefs::SetBool(SOUNDS_PREFERENCE, value);
    SetIsSoundsEnabledCustom(value);
}

void AudioManager::SetIsSoundsEnabledCustom(bool value) {
    isSoundsEnabledCustom = value;
    SetAllAudible(value, {MUSIC, RADIO_MUSIC});
    OnSoundChanged(value);
}

void AudioManager::SetIsEnableRadioMusic(bool value) {
    SetAudible(MUSIC, !value);
    SetAudible(RADIO_MUSIC, value);
}

void AudioManager::SetIsMuteSounds(bool value) {
    isMuteSounds = value;
    std::set<std::string> spared{MUSIC, RADIO_MUSIC};
    // Lifting the general mute leaves alone what is muted on its own. After MuteSounds,
    // MuteInGameSounds and UnMuteSounds, InGame stays silent until UnMuteInGameSounds.
    if (!value && isMuteInGameSounds) {
        spared.insert(IN_GAME);
    }
    if (!value && isMuteUISounds) {
        spared.insert(UI);
    }
    SetAllAudible(!value, spared);
    // Music was spared above and is set here, by the player's choice for music.
    SetMusicAudible(!value);
}

// The radio's music goes with the sounds, unless the player does without them.
void AudioManager::MuteSoundsBut(const std::set<std::string>& spared, bool isMute) {
    if (IsSoundsEnabled()) {
        SetAllAudible(!isMute, spared);
    }
}

void AudioManager::SetIsMuteInGameSounds(bool value) {
    isMuteInGameSounds = value;
    MuteSoundsBut({MUSIC, UI, AMBIENT}, value);
}

void AudioManager::SetIsMuteUISounds(bool value) {
    isMuteUISounds = value;
    MuteSoundsBut({MUSIC, IN_GAME, AMBIENT}, value);
}

// Advertisements bring their own sound.
void AudioManager::AdvertisingManager_OnAdStart() {
    MuteSounds();
    MuteInGameSounds();
    MuteUISounds();
}

void AudioManager::AdvertisingManager_OnVideoAdFinish(bool /*isRewarded*/) {
    SetIsMusicEnabledCustom(true);
    // The flags of InGame and UI are still set at this point, so this call passes both over; the
    // next two clear the flags and bring them back.
    UnMuteSounds();
    UnMuteInGameSounds();
    UnMuteUISounds();
}

void AudioManager::AdvertisingManager_OnInterstitialAdFinish(bool isFinish) {
    // With false nothing is restored, and the mutes set at the start of the advertisement stay.
    if (isFinish) {
        AdvertisingManager_OnVideoAdFinish(false);
    }
}

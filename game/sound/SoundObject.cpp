/*
 * Carries one sound from Prepare through Play to its end. Prepare has to come first, because Play
 * reads the item, category and volume it sets. Update then advances the fade, sets the volume anew
 * and turns a finished fade into a pause or a stop. Once idle, the object goes back under the
 * manager and switches itself off until it is used again.
 */
#include "SoundObject.h"

#include "SoundsManager.h"
#include "Time.h"

COMPONENT(SoundObject);

void SoundObject::Awake() { source = Owner().GetOrAdd<AudioSource>(); }

const std::string& SoundObject::SoundID() const { return item->Name; }

void SoundObject::Prepare(const SoundsCategory& newCategory, const SoundItem& newItem, const SoundSubItem& newSubItem,
                          AudioClip& clip) {
    category = &newCategory;
    item = &newItem;
    subItem = &newSubItem;
    // Drawn once and kept, since ApplyVolume runs on each update and would make the sound flutter
    // otherwise.
    volume = subItem->GetVolume();
    source->clip = &clip;
    source->loops = item->Loop == SoundLoopMode::LoopSubitem;
    source->pitch = subItem->GetPitch();
    source->pan = subItem->Pan2D;
    const SoundSettings* const settings =
        item->SoundSettingsOverride ? item->SoundSettingsOverride : category->SoundSettingsOverride;
    source->spatialBlend = settings ? settings->spatialBlend : 0;
    source->nearDistance = settings ? settings->minDistance : 0;
    source->farDistance = settings ? settings->maxDistance : 0;
}

void SoundObject::Play(float delay, float fadeIn) {
    if (!IsActiveAndEnabled()) {
        return;
    }
    state = State::Playing;
    pauseSources.clear();
    isStopped = false;
    scheduledNextItem = false;
    playingTime = 0;
    fader = {};
    fader.FadeIn(fadeIn);
    ApplyVolume();
    source->Play(delay);
}

void SoundObject::Stop(float fadeOut) {
    if (state == State::Idle || isStopped) {
        return;
    }
    isStopped = true;
    fader.FadeOut(fadeOut);
    // A paused sound can't fade out, because Update advances the fader only while it plays. It
    // ends at once instead.
    if (fadeOut <= 0 || IsPaused()) {
        StopSound();
    }
}

void SoundObject::StopSound() {
    state = State::Idle;
    if (source) {
        source->Stop();
    }
}

void SoundObject::Pause(bool pause, const std::string& pauseSource, float fadeTime) {
    if (state == State::Idle || isStopped) {
        return;
    }
    if (pause) {
        pauseSources.insert(pauseSource);
        fader.FadeOut(fadeTime);
    } else if (pauseSources.erase(pauseSource) > 0 && pauseSources.empty()) {
        fader.FadeIn(fadeTime);
    }
    // A pause without a fade takes effect in this call. Resuming depends on it too, as Update
    // skips paused sounds.
    ApplyPause();
}

// Falls silent once it has faded, and comes back before it swells.
void SoundObject::ApplyPause() {
    if (IsPlaying() && !pauseSources.empty() && !fader.IsFading()) {
        state = State::Paused;
        source->Pause();
    } else if (IsPaused() && pauseSources.empty()) {
        state = State::Playing;
        source->UnPause();
    }
}

void SoundObject::ApplyVolume() {
    SoundsManager& manager = *SoundsManager::Instance();
    source->volume = volume * manager.Volume() * item->Volume * manager.VolumeTotal(*category) * fader.Fade();
}

void SoundObject::Update() {
    if (IsPlaying()) {
        fader.Elapse(Time::Delta());
        playingTime += Time::UnscaledDelta();
        ApplyVolume();
        ApplyPause();
        // A stopped sound lasts until its fade is over, another until its source runs out. The
        // second IsPlaying is needed because ApplyPause may just have silenced the source.
        if (isStopped ? !fader.IsFading() : IsPlaying() && !source->IsPlaying()) {
            StopSound();
        }
    }
    // With an OverlapTime of 10, a successor starts at the same place after 10 seconds and this
    // one fades out.
    if (IsPlaying() && item->OverlapTime > 0 && !isStopped && !scheduledNextItem && playingTime > item->OverlapTime) {
        scheduledNextItem = true;
        SoundsManager::Instance()->Play(item->Name, Position(), GetTransform().Parent());
        Stop(FadeOutTime());
    }
    if (IsIdle()) {
        GetTransform().SetParent(&SoundsManager::Instance()->GetTransform());
        Owner().SetActive(false);
    }
}

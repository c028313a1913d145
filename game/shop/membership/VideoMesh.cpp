/*
 * Ties a film to what is heard with it. StartVideo either silences the game or starts music, and
 * notes in `sound` which of the two it did; StopSound reads that note to end it again. The same
 * StopSound serves a film's end, a new start and the component being disabled.
 */
#include "VideoMesh.h"

#include "AudioManager.h"

COMPONENT(VideoMesh);

static const std::string MUSIC = "musicInGame_0";

void VideoMesh::Describe(Fields& fields) { FIELDS(player); }

void VideoMesh::OnEnable() { Listen(player->OnFinished, &VideoMesh::VideoPlayer_OnFinished); }

void VideoMesh::StartVideo(bool isLoopedVideo) {
    AudioManager& audio = *AudioManager::Instance();
    StopSound();
    if (isLoopedVideo) {
        sound = Sound::Music;
        audio.PlayMusicWithKey(MUSIC);
        audio.SetIsEnableRadioMusic(false);
    } else {
        sound = Sound::Film;
        audio.SetIsMusicEnabledCustom(false);
        audio.SetIsSoundsEnabledCustom(false);
    }
    player->Play(isLoopedVideo);
}

// What the player has switched off stays silent.
void VideoMesh::StopSound() {
    // The note is cleared at once, so a second call does nothing: when OnDisable follows a
    // finished film, it finds Game and leaves the audio as it is.
    const Sound former = std::exchange(sound, Sound::Game);
    AudioManager* const audio = AudioManager::InstanceIfExist();
    if (!audio) {
        return;
    }
    if (former == Sound::Music) {
        audio->StopMusicWithKey(MUSIC);
    } else if (former == Sound::Film) {
        audio->SetIsMusicEnabledCustom(audio->IsMusicEnabled());
        audio->SetIsSoundsEnabledCustom(audio->IsSoundsEnabled());
    }
}

void VideoMesh::VideoPlayer_OnFinished() {
    StopSound();
    OnVideoFinish();
}

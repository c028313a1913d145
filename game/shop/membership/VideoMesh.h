#pragma once

#include "VideoPlayer.h"

// A film in the interface, and what is heard with it: only its own sound, or music while it goes on and on.
class VideoMesh : public Component {
public:
    void Describe(Fields& fields);

    Ref<VideoPlayer> player;

    Event<> OnVideoFinish;

    void StartVideo(bool isLoopedVideo);

protected:
    void OnEnable() override;
    void OnDisable() override { StopSound(); }

private:
    enum class Sound { Game, Film, Music };

    void StopSound();
    void VideoPlayer_OnFinished();

    Sound sound = Sound::Game;
};

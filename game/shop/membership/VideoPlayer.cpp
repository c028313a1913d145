/*
 * Keeps time in place of a film: an unlooped run raises OnFinished after `duration` seconds, a
 * looped one doesn't.
 */
#include "VideoPlayer.h"

#include "Scheduler.h"

COMPONENT(VideoPlayer);

void VideoPlayer::Describe(Fields& fields) { FIELDS(duration); }

void VideoPlayer::Play(bool isLooped) {
    // Otherwise the timer of an earlier run would end this one too soon.
    Scheduler::UnscheduleAllMethodForTarget(this);
    if (!isLooped) {
        Scheduler::CallMethodWithDelay(
            this, [this] { OnFinished(); }, duration);
    }
}

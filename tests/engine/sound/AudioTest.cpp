/*
 * Plays a generated hum or files from disk through AudioSource while a World is run by hand, which
 * makes time pass for the sounds. The first test asks the sources whether they are playing; most
 * others open a recorder first and measure the samples it caught. Recordings hold two channels in
 * turn, so code that reads them goes in steps of two or counts in pairs.
 */
#include <gtest/gtest.h>

#include "AudioOutput.h"
#include "Files.h"
#include "Folders.h"
#include "SceneObject.h"
#include "TemporaryFolder.h"

namespace {

constexpr int RATE = 44100;

// So low that every jump stands out.
std::vector<float> Hum(float seconds) {
    std::vector<float> wave(static_cast<size_t>(seconds * RATE));
    for (size_t i = 0; i < wave.size(); ++i) {
        // 100 waves a second are 441 samples each. Between neighbouring samples the hum bends by
        // about 0.0002, whereas a jump from its peak to silence bends by 0.9.
        wave[i] = 0.9f * std::sin(static_cast<float>(i) * 2 * PI * 100 / RATE);
    }
    return wave;
}

struct Heard {
    float loudness = 0;
    float sharpestBend = 0;  // a click is a bend that the sound itself doesn't have
};

Heard Measure(const std::vector<float>& recording, size_t channel = 0) {
    Heard heard;
    // Steps of two stay on one channel. The start leaves room for the two earlier samples of the
    // bend, which is zero on a straight line.
    for (size_t i = channel + 4; i < recording.size(); i += 2) {
        heard.loudness = std::max(heard.loudness, std::abs(recording[i]));
        heard.sharpestBend =
            std::max(heard.sharpestBend, std::abs(recording[i] - 2 * recording[i - 2] + recording[i - 4]));
    }
    return heard;
}

class AudioTest : public testing::Test {
protected:
    AudioSource* NewSource(AudioClip& clip) {
        AudioSource* const source = SceneObject::Create("Source")->Add<AudioSource>();
        source->clip = &clip;
        return source;
    }
    Heard Listen(float seconds, size_t channel = 0) {
        // Throws away what was recorded before, so that only these seconds are measured.
        output.TakeRecording();
        world.Run(seconds);
        return Measure(output.TakeRecording(), channel);
    }

    // Declared before the world and so destroyed after it, as the sources keep a pointer to it.
    AudioClip hum{Hum(1), 1, RATE};
    World world;
    AudioOutput& output = AudioOutput::Current();
};

TEST_F(AudioTest, PlayingTimesFollowTheWorldsClockWithoutADevice) {
    AudioSource* const plain = NewSource(hum);
    AudioSource* const fast = NewSource(hum);
    AudioSource* const late = NewSource(hum);
    AudioSource* const endless = NewSource(hum);
    fast->pitch = 2;
    endless->loops = true;
    plain->Play();
    fast->Play();
    late->Play(0.5f);
    endless->Play();
    // Now 0.4 s have passed. The fast one ends at 0.5 s, the late one plays from 0.5 to 1.5 s but
    // counts as playing while it waits. The plain one rests from 0.6 to 1.4 s and so ends at 1.8
    // s.
    world.Run(0.4f);
    EXPECT_TRUE(plain->IsPlaying() && fast->IsPlaying() && late->IsPlaying());
    world.Run(0.2f);
    EXPECT_TRUE(plain->IsPlaying() && !fast->IsPlaying());
    plain->Pause();
    EXPECT_FALSE(plain->IsPlaying());
    world.Run(0.8f);
    EXPECT_TRUE(late->IsPlaying());
    plain->UnPause();
    world.Run(0.2f);
    EXPECT_TRUE(plain->IsPlaying() && !late->IsPlaying());
    world.Run(0.3f);
    EXPECT_TRUE(!plain->IsPlaying() && endless->IsPlaying());
    endless->Owner().SetActive(false);
    EXPECT_FALSE(endless->IsPlaying());
}

TEST_F(AudioTest, NothingThatStartsStopsOrChangesClicks) {
    ASSERT_TRUE(output.OpenRecorder());
    AudioSource* const source = NewSource(hum);
    source->loops = true;
    const std::pair<const char*, std::function<void()>> actions[] = {
        {"play", [&] { source->Play(); }},
        {"quieter", [&] { source->volume = 0.3f; }},
        {"louder", [&] { source->volume = 1; }},
        {"to the side", [&] { source->pan = -1; }},
        {"back", [&] { source->pan = 0; }},
        {"pause", [&] { source->Pause(); }},
        {"go on", [&] { source->UnPause(); }},
        {"pause all", [] { AudioListener::SetPaused(true); }},
        {"all go on", [] { AudioListener::SetPaused(false); }},
        {"play again", [&] { source->Play(); }},
        {"last round", [&] { source->loops = false; }},
        {"play for the last time", [&] { source->Play(); }},
        {"destroy", [&] { DestroyNow(&source->Owner()); }},
    };
    for (const auto& [name, action] : actions) {
        action();
        // 0.333 s are 33.3 waves, so an action needn't meet the hum at zero, where a sudden change
        // would hardly show. The limit is a hundred times the hum's own bend and far below a jump.
        EXPECT_LT(Listen(0.333f).sharpestBend, 0.02f) << name;
    }
    EXPECT_EQ(Listen(0.1f).loudness, 0);
}

TEST_F(AudioTest, SoundsAreHeardFromWhereTheyStand) {
    ASSERT_TRUE(output.OpenRecorder());
    SceneObject::Create("Ears")->Add<AudioListener>();
    AudioSource* const source = NewSource(hum);
    source->loops = true;
    source->Play();
    const float near = Listen(0.2f).loudness;
    source->spatialBlend = 1;
    source->SetPosition({10500, 0, 0});
    // Lets the change of place fade in before anything is measured.
    Listen(0.1f);
    const float left = Listen(0.2f, 0).loudness;
    const float right = Listen(0.2f, 1).loudness;
    EXPECT_GT(right, 1.5f * left);
    EXPECT_LT(right, near);
    source->SetPosition({0, 20000, 0});
    Listen(0.1f);
    EXPECT_EQ(Listen(0.2f).loudness, 0);
}

TEST_F(AudioTest, ManyLoudSoundsAreNotCutOff) {
    ASSERT_TRUE(output.OpenRecorder());
    // Thirty hums in step add up to 30 * 0.9 = 27, far above the limit of 1.
    for (int i = 0; i < 30; ++i) {
        NewSource(hum)->Play();
    }
    EXPECT_LE(Listen(0.9f).loudness, 1.0001f);
}

TEST_F(AudioTest, BrokenFilesAreNamedAndSilent) {
    const TemporaryFolder folder;
    WriteFileSafely(folder / "broken-clip.ogg", "");
    LogCapture log;
    const std::unique_ptr<Object> clip = AudioClip::Read(folder / "broken-clip.ogg");
    EXPECT_TRUE(log.Mentions("broken-clip.ogg"));
    AudioSource* const source = NewSource(static_cast<AudioClip&>(*clip));
    source->Play();
    EXPECT_FALSE(source->IsPlaying());
}

// The menu's music is long enough to be read piece by piece.
TEST_F(AudioTest, LongClipsAreReadWhilePlayingAndLoopWithoutAGap) {
    const std::filesystem::path folder = ProjectFolder() / "content/music";
    const std::unique_ptr<Object> file = AudioClip::Read(folder / "musicMenu_0.ogg");
    AudioClip& music = static_cast<AudioClip&>(*file);
    ASSERT_TRUE(music.IsStreamed());
    ASSERT_TRUE(output.OpenRecorder());
    AudioSource* const source = NewSource(music);
    source->loops = true;
    source->Play();
    world.Step(world.fixedStep);
    const float wholeSeconds = std::floor(music.Length());
    Listen(wholeSeconds);
    // Listen has emptied the recording, so this one starts at the last whole second. With a length
    // of 63.4 s it would run from 63 to 64.5 s, across the joint.
    world.Run(1.5f);
    const std::vector<float> joint = output.TakeRecording();

    const std::vector<int16_t> samples = music.Decode();
    ASSERT_EQ(samples.size(), static_cast<size_t>(music.Frames() * 2));
    const auto difference = [&](size_t delay) {
        // Delays count pairs of samples, hence the factor 2. The remainder below wraps around at
        // the end, as the loop does.
        const size_t start = 2 * (static_cast<size_t>(wholeSeconds) * RATE - delay);
        float worst = 0;
        for (size_t i = 0; i < joint.size(); ++i) {
            const float original = static_cast<float>(samples[(start + i) % samples.size()]) / 32768;
            worst = std::max(worst, std::abs(joint[i] - original));
        }
        return worst;
    };
    // The device looks some samples ahead.
    float least = 1;
    // Tries a range of delays and keeps the best match. A single delay has to fit the whole
    // recording, so a gap at the joint would spoil them all.
    for (size_t delay = 0; delay < 100; ++delay) {
        least = std::min(least, difference(delay));
    }
    EXPECT_LT(least, 0.001f);
}

}  // namespace

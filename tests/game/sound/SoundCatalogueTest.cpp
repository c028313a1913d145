/*
 * Tests the real sound content by playing it and measuring the recorded output. The fixture loads
 * the Sounds template, and Record runs the world for a while and returns the samples of just that
 * time. Loudness and CountClicks turn such a recording into numbers that the tests compare.
 * OpenRecorder has to come before the first Record, and a fixed seed keeps the random choices the
 * same in each run.
 */
#include <gtest/gtest.h>

#include "AudioManager.h"
#include "AudioOutput.h"
#include "CustomPrefs.h"
#include "Files.h"
#include "Folders.h"
#include "SoundsManager.h"

namespace {

const std::filesystem::path ROOT = ProjectFolder();

// The real catalogue, recorded.
class SoundCatalogueTest : public testing::Test {
protected:
    void SetUp() override {
        CustomPrefs::DeleteAll();
        Resources::SetFolder(ROOT / "content");
        // A failure here also keeps the test body from running, so the pointers set below are not
        // used while null.
        ASSERT_TRUE(Clone(Resources::Load<SceneObject>("templates/managers/Sounds")));
        // The message after << is evaluated only when the check fails, so front() is not called on
        // an empty list.
        EXPECT_TRUE(log.messages.empty()) << log.messages.front();
        sounds = SoundsManager::Instance();
        audio = AudioManager::Instance();
        soundDice.Seed(1);
    }
    void TearDown() override { Resources::UnloadAll(); }

    std::vector<float> Record(float seconds) {
        // Throws away what was recorded before, so that the result covers only the given seconds.
        AudioOutput::Current().TakeRecording();
        world.Run(seconds);
        return AudioOutput::Current().TakeRecording();
    }

    LogCapture log;
    World world;
    SoundsManager* sounds = nullptr;
    AudioManager* audio = nullptr;
};

// Of the loudest half second, or of a longer time.
float Loudness(const std::vector<float>& recording, size_t window = 44100) {
    double loudest = 0;
    for (size_t start = 0; start + window <= recording.size(); start += window / 4) {
        double power = 0;
        for (size_t i = start; i < start + window; ++i) {
            power += double{recording[i]} * recording[i];
        }
        loudest = std::max(loudest, power / static_cast<double>(window));
    }
    return static_cast<float>(10 * std::log10(loudest));
}

// A click is one step among much smaller ones; the crack of an explosion has many of its kind around it, and the beat
// of a drum some half as large.
size_t CountClicks(const std::vector<float>& recording) {
    constexpr size_t AROUND = 40;
    std::vector<float> steps;
    // The samples of two channels alternate, so two places back is the previous sample of the same
    // channel. Only the first channel is looked at.
    for (size_t i = 2; i < recording.size(); i += 2) {
        steps.push_back(std::abs(recording[i] - recording[i - 2]));
    }
    size_t clicks = 0;
    // A step of 0.1 counts as a click when its 40 neighbours on either side stay below 0.04,
    // because it must exceed 2.5 times the largest of them. The first and last 40 steps lack
    // neighbours and are not judged.
    for (size_t i = AROUND; i + AROUND < steps.size(); ++i) {
        float largest = 0;
        for (size_t j = i - AROUND; j <= i + AROUND; ++j) {
            largest = std::max(largest, j == i ? 0 : steps[j]);
        }
        clicks += steps[i] > 0.02f && steps[i] > 2.5f * largest ? 1 : 0;
    }
    return clicks;
}

TEST_F(SoundCatalogueTest, EveryKeyHasItsClip) {
    std::set<std::string> keys;
    for (const SoundsCategory& category : sounds->AudioCategories) {
        for (const SoundItem& item : category.AudioItems) {
            EXPECT_TRUE(keys.insert(item.Name).second) << item.Name << " stands there twice";
            EXPECT_TRUE(sounds->Play(item.Name)) << item.Name;
        }
    }
    EXPECT_TRUE(log.messages.empty()) << log.messages.front();

    // What code and content ask for.
    for (const char* folder : {"game", "content/templates"}) {
        for (const auto& file : std::filesystem::recursive_directory_iterator(ROOT / folder)) {
            const std::string text = file.is_regular_file() ? ReadFile(file.path()).value_or("") : "";
            // The texts begin after the first letter of a word, so that audioKey and AudioKey both
            // match. The key is what follows up to the next quotation mark; an empty one is
            // allowed.
            for (const std::string_view before : {"WithKey(\"", "udioKey\": \"", "oundKey\": \""}) {
                for (size_t at = text.find(before); at != std::string::npos; at = text.find(before, at + 1)) {
                    const size_t start = at + before.size();
                    const std::string key = text.substr(start, text.find('"', start) - start);
                    EXPECT_TRUE(key.empty() || keys.contains(key)) << key << " in " << file.path();
                }
            }
        }
    }
}

TEST_F(SoundCatalogueTest, ALivelyBattleNeitherClicksNorClips) {
    ASSERT_TRUE(AudioOutput::Current().OpenRecorder());
    audio->PlayMusicWithKey("musicInGame_0");
    audio->PlayRadioMusicWithKey("musicInGame_0_radio");
    audio->SetIsEnableRadioMusic(false);
    world.Run(1);

    // Relies on Range for whole numbers leaving out its upper end, as the result is used as an
    // index.
    const auto draw = [](const auto& list) {
        return list[static_cast<size_t>(soundDice.Range(0, static_cast<int>(list.size())))];
    };
    std::vector<std::string> all;
    for (const SoundItem& item : sounds->GetCategory("InGame")->AudioItems) {
        all.push_back(item.Name);
    }
    // These have no edges of their own, and are broken off all the time.
    const std::vector<std::string> smooth{"WeaponFly_PLASMA", "WeaponFly_ROLL", "WeaponFly_SAW", "WeaponFly_WHISTLE",
                                          "WeaponAdditionalSound_TORNADO_LOOP"};
    // The first pass plays only the smooth sounds and must be free of clicks. The second draws
    // from the whole InGame category, where only the peak is checked.
    for (const bool isSmooth : {true, false}) {
        size_t most = 0;
        std::vector<float> mix;
        for (int i = 0; i < 200; ++i) {
            audio->PlayAudioWithKey(draw(isSmooth ? smooth : all), Vector3(soundDice.Range(-9000.0f, 9000.0f), 0, 0));
            if (i % 2 == 0) {
                audio->StopAudioWithKey(draw(smooth));
            }
            // The world stands still between two recordings, so the parts join without a gap that
            // could be taken for a click.
            const std::vector<float> part = Record(0.06f);
            mix.insert(mix.end(), part.begin(), part.end());
            most = std::max(most, sounds->GetPlayingAudioObjects({}).size());
        }
        // Guards the test itself: without enough sounds at once the other checks would prove
        // little.
        EXPECT_GE(most, isSmooth ? 8u : 20u);
        EXPECT_LE(*std::ranges::max_element(mix), 1.0001f);
        if (isSmooth) {
            EXPECT_EQ(CountClicks(mix), 0u);
        }
    }
}

TEST_F(SoundCatalogueTest, TheMusicLeavesTheStageToTheBattle) {
    ASSERT_TRUE(AudioOutput::Current().OpenRecorder());
    audio->PlayAudioWithKey("WeaponExplosion_MEDIUM");
    const float explosion = Loudness(Record(1));
    for (const char* key : {"musicMenu_0", "musicInGame_0"}) {
        world.Run(2);
        audio->PlayMusicWithKey(key);
        const std::vector<float> music = Record(20);
        // The explosion counts with its loudest half second, the music with the average of all 20
        // seconds. 12 decibels less is about a quarter of the amplitude.
        EXPECT_NEAR(Loudness(music, music.size()), explosion - 12, 2) << key;
        audio->StopMusicWithKey(key);
    }
}

}  // namespace

/*
 * Checks which sound categories AudioManager lets be heard, and when it carries out requests to
 * play and stop. The fixture builds a SoundsManager with five small categories, and the tests read
 * the result from their volumes through Audible or from what is playing. Requests are only noted
 * when they are made and run when the world steps, so a test has to step the world before it looks
 * for a sound.
 */
#include "AudioManager.h"

#include <gtest/gtest.h>

#include "AdvertisingManager.h"
#include "CustomPrefs.h"
#include "GameManager.h"
#include "SoundsManager.h"

namespace {

class AudioManagerTest : public testing::Test {
protected:
    void SetUp() override {
        CustomPrefs::DeleteAll();
        SceneObject* const object = SceneObject::Create("Sounds");
        object->Add<AudioListener>();
        sounds = object->Add<SoundsManager>();
        // SoundsManager otherwise refuses to play anything from a category whose volume is zero.
        sounds->PlayWithZeroVolume = true;
        // Gives each category two items named after it, such as Music0 and Music1, which all share
        // one clip.
        for (const char* name : {"Music", "RadioMusic", "UI", "InGame", "Ambient"}) {
            SoundsCategory& category = sounds->AudioCategories.emplace_back();
            category.Name = name;
            category.volume = 0.5f;
            for (int i = 0; i < 2; ++i) {
                SoundItem& item = category.AudioItems.emplace_back();
                item.Name = name + std::to_string(i);
                item.subItems[0].clip = &second;
            }
        }
        audio = object->Add<AudioManager>();
    }
    void TearDown() override { CustomPrefs::DeleteAll(); }

    // The categories that can be heard.
    std::string Audible() const {
        std::string names;
        for (const SoundsCategory& category : sounds->AudioCategories) {
            names += category.volume > 0 ? category.Name + " " : "";
        }
        return names;
    }
    // Everything must be silent between the loading of the game and LoadeSounds. The volumes are
    // looked at only after another 0.6 seconds.
    void StartGame() {
        GameManager::OnGameLoaded();
        EXPECT_EQ(Audible(), "");
        audio->LoadeSounds();
        world.Run(0.6f);
    }

    // One second of silence: 44100 samples on one channel at 44100 Hz. It is declared before the
    // world, so it outlives the sounds that point to it.
    AudioClip second{std::vector<float>(44100), 1, 44100};
    World world;
    SoundsManager* sounds = nullptr;
    AudioManager* audio = nullptr;
};

TEST_F(AudioManagerTest, TheGameStartsSilentAndThenAsThePlayerWantsIt) {
    audio->DisableSounds();
    StartGame();
    EXPECT_EQ(Audible(), "Music RadioMusic ");
    audio->EnableSounds();
    audio->DisableMusic();
    EXPECT_EQ(Audible(), "UI InGame Ambient ");
    EXPECT_FALSE(audio->IsMusicEnabled());
    // The choice between the two kinds of music has no effect while music is off, so it is made
    // again after EnableMusic.
    audio->SetIsEnableRadioMusic(true);
    EXPECT_EQ(Audible(), "UI InGame Ambient ");
    audio->EnableMusic();
    audio->SetIsEnableRadioMusic(true);
    EXPECT_EQ(Audible(), "RadioMusic UI InGame Ambient ");
}

TEST_F(AudioManagerTest, MutesSpareTheOtherSounds) {
    StartGame();
    audio->SetIsEnableRadioMusic(false);
    audio->MuteInGameSounds();
    EXPECT_EQ(Audible(), "Music UI Ambient ");
    audio->MuteSounds();
    EXPECT_EQ(Audible(), "");
    audio->UnMuteSounds();
    EXPECT_EQ(Audible(), "Music RadioMusic UI Ambient ") << "the battle has a mute of its own";
    audio->UnMuteInGameSounds();
    audio->MuteUISounds();
    // RadioMusic is silent again, so the choice made at the start was kept even though
    // UnMuteSounds had let both kinds be heard.
    EXPECT_EQ(Audible(), "Music InGame Ambient ");
}

TEST_F(AudioManagerTest, AfterAnAdvertisementOnlyWhatThePlayerWantsComesBack) {
    StartGame();
    // The advertisement must not switch these sounds on again when it ends; only the two kinds of
    // music return.
    audio->DisableSounds();
    AdvertisingManager::OnVideoAdStart();
    EXPECT_EQ(Audible(), "");
    AdvertisingManager::OnVideoAdFinish(false);
    EXPECT_EQ(Audible(), "Music RadioMusic ");
    audio->EnableSounds();
    AdvertisingManager::OnInterstitialAdStart();
    AdvertisingManager::OnInterstitialAdFinish(true);
    EXPECT_EQ(Audible(), "Music RadioMusic UI InGame Ambient ");
}

TEST_F(AudioManagerTest, RequestsRunInTheirOrderAtTheEndOfTheFrame) {
    std::string order;
    // The callback runs during the step, after DisableSounds. The two requests made in it are
    // therefore as late as that for InGame0, and none of the three is carried out.
    audio->PlayAudioWithKey("UI0", [&](SoundObject*) {
        order += "UI0 ";
        audio->PlaySingleAudioWithKey("UI0", [&](SoundObject*) { order += "twice "; });
        audio->PlayAudioWithKey("Ambient0", [&](SoundObject*) { order += "Ambient0 "; });
    });
    // Stopping waits in the same queue: UI0 is started first, so its callback runs, and is then
    // ended within the same frame.
    audio->StopAudioWithKey("UI0");
    audio->PlaySingleAudioWithKey("UI1", [&](SoundObject*) { order += "UI1 "; });
    audio->DisableSounds();
    audio->PlayAudioWithKey("InGame0", [&](SoundObject*) { order += "InGame0 "; });
    EXPECT_EQ(order, "");
    world.Step(0.02f);
    EXPECT_EQ(order, "UI0 UI1 ");
    EXPECT_FALSE(sounds->IsPlaying("UI0"));
}

TEST_F(AudioManagerTest, FallsSilentOnceThePlayersDataIsDeleted) {
    StartGame();
    audio->PlayAudioWithKey("Ambient0", nullptr);
    world.Run(0.1f);
    EXPECT_TRUE(sounds->IsPlaying("Ambient0"));
    // Ambient0 has played for only 0.1 of its 1 second, so its silence later on can only come from
    // this event.
    GameManager::OnPersonalDataDeleted();
    audio->PlayAudioWithKey("UI0");
    world.Run(0.1f);
    EXPECT_FALSE(sounds->IsPlaying("Ambient0") || sounds->IsPlaying("UI0"));
}

TEST_F(AudioManagerTest, MusicGoesOnUntilItIsStopped) {
    audio->PlayMusicWithKey("Music0");
    audio->PlayRadioMusicWithKey("RadioMusic0");
    // Longer than two lengths of the clip, so the music must have been started again.
    world.Run(2.5f);
    EXPECT_TRUE(sounds->IsPlaying("Music0") && sounds->IsPlaying("RadioMusic0"));

    sounds->PauseAllSounds(true, "phone");
    world.Run(2);
    EXPECT_FALSE(sounds->IsPlaying("Music0")) << "a pause must hold";
    sounds->PauseAllSounds(false, "phone");

    audio->StopMusicWithKey("Music0");
    world.Run(0.1f);
    // Its sound object plays something else now, which must not be taken for music.
    audio->PlayAudioWithKey("UI0");
    audio->PlayMusicWithKey("Music1");
    // Long enough for UI0 to end after its single second, while Music1 has to be repeated.
    world.Run(3);
    EXPECT_TRUE(!sounds->IsPlaying("UI0") && !sounds->IsPlaying("Music0") && sounds->IsPlaying("Music1"));
}

TEST_F(AudioManagerTest, ButtonsClick) {
    audio->PlayClick(UISoundType::BackButton);
    audio->PlayClick(UISoundType::CancelButton);
    // Index 2 is the UI category. The name is given after both requests and is still found,
    // because keys are looked up only when the requests run.
    sounds->AudioCategories[2].AudioItems[0].Name = "BUTTON_CLICK_BACK";
    world.Step(0.02f);
    EXPECT_EQ(sounds->GetPlayingAudioObjects({}).size(), 1u);
}

}  // namespace

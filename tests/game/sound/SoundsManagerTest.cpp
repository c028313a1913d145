/*
 * Covers how SoundItem picks one of its clips, and the life of a sound in SoundsManager from Play
 * to being idle: delay, limit, pause, fades, parent and overlap. The fixture has a single item,
 * BANG, with a clip of one second, and each test changes the settings of that item before it
 * plays. Times are then chosen just before and just after the moment at which something has to
 * happen. SoundObjects are used again once idle, so a pointer kept from an earlier Play may later
 * stand for another sound.
 */
#include "SoundsManager.h"

#include <gtest/gtest.h>

namespace {

TEST(SoundItemTest, DrawsClipsByTheirShareAndNeverTheSameTwice) {
    SoundItem item;
    item.subItems.resize(3);
    item.subItems[2].Probability = 2;
    item.SubItemPickMode = SoundPickSubItemMode::Random;
    // Returns how often each clip was drawn and, as one more number at the end, how often a clip
    // followed itself. With three clips that number is at index 3.
    const auto count = [&](int draws) {
        std::vector<int> counts(item.subItems.size());
        const SoundSubItem* last = nullptr;
        int repeats = 0;
        for (int i = 0; i < draws; ++i) {
            const SoundSubItem* const drawn = item.ChooseSubItem();
            ++counts[static_cast<size_t>(drawn - item.subItems.data())];
            // The exchange stores the new clip and hands back the previous one. The first draw is
            // compared with null and so is no repeat.
            repeats += drawn == std::exchange(last, drawn) ? 1 : 0;
        }
        counts.push_back(repeats);
        return counts;
    };
    const std::vector<int> random = count(4000);
    // The shares are 1 : 1 : 2. A margin of 150 is more than four standard deviations, which are
    // about 27 and 32 draws here.
    EXPECT_NEAR(random[0], 1000, 150);
    EXPECT_NEAR(random[2], 2000, 150);
    EXPECT_GT(random[3], 0);
    item.SubItemPickMode = SoundPickSubItemMode::RandomNotSameTwice;
    EXPECT_EQ(count(1000)[3], 0);

    item.SubItemPickMode = SoundPickSubItemMode::Sequence;
    EXPECT_EQ(item.ChooseSubItem(), &item.subItems[0]);
    item.SubItemPickMode = SoundPickSubItemMode::Disabled;
    EXPECT_EQ(item.ChooseSubItem(), nullptr);
    item.subItems.resize(1);
    // The mode is still Disabled, but a single clip is returned all the same.
    EXPECT_EQ(item.ChooseSubItem(), &item.subItems[0]);
}

class SoundsManagerTest : public testing::Test {
protected:
    void SetUp() override {
        SceneObject::Create("Ears")->Add<AudioListener>();
        manager = SceneObject::Create("Sounds")->Add<SoundsManager>();
        manager->AudioCategories.resize(2);
        manager->AudioCategories[0].Name = "Battle";
        manager->AudioCategories[0].AudioItems.resize(1);
        manager->AudioCategories[1].Name = "World";
        // Makes the volume of World act on BANG as well.
        manager->AudioCategories[0].parentCategoryName = "World";
        // Points into the vectors, so neither of them may grow after this.
        item = &manager->AudioCategories[0].AudioItems[0];
        item->Name = "BANG";
        item->subItems[0].clip = &second;
        world.Run(0.1f);
    }
    AudioSource& SourceOf(SoundObject* sound) { return *sound->Get<AudioSource>(); }

    AudioClip second{std::vector<float>(44100), 1, 44100};
    World world;
    SoundsManager* manager = nullptr;
    SoundItem* item = nullptr;
};

TEST_F(SoundsManagerTest, SoundsEndAndAreUsedAgain) {
    const SoundObject* const first = manager->Play("BANG");
    ASSERT_TRUE(first);
    EXPECT_EQ(manager->Play("BANG"), nullptr) << "two at once are only louder";
    world.Run(0.9f);
    EXPECT_TRUE(manager->IsPlaying("BANG"));
    world.Run(0.2f);
    EXPECT_FALSE(manager->IsPlaying("BANG"));
    EXPECT_EQ(manager->Play("BANG"), first);
    EXPECT_EQ(manager->Play("UNKNOWN"), nullptr);
}

TEST_F(SoundsManagerTest, ADelayedSoundWaitsInsteadOfBeingOver) {
    item->subItems[0].Delay = 0.5f;
    manager->Play("BANG");
    // The sound ends 0.5 + 1 seconds after Play, between the two checks.
    world.Run(1.4f);
    EXPECT_TRUE(manager->IsPlaying("BANG"));
    world.Run(0.2f);
    EXPECT_FALSE(manager->IsPlaying("BANG"));
}

TEST_F(SoundsManagerTest, OneMoreThanTheLimitEndsTheOldestOrIsSkipped) {
    item->MaxInstanceCount = 2;
    const SoundObject* const oldest = manager->Play("BANG");
    // Some time has to pass between the calls, since a second BANG at the same moment is refused.
    world.Run(0.1f);
    manager->Play("BANG");
    world.Run(0.1f);
    item->SkipWhenExeeded = true;
    EXPECT_EQ(manager->Play("BANG"), nullptr);
    EXPECT_TRUE(oldest->IsPlaying());
    item->SkipWhenExeeded = false;
    item->subItems[0].FadeOut = 0.2f;
    EXPECT_TRUE(manager->Play("BANG"));
    world.Run(0.1f);
    // The oldest needs 0.2 seconds to fade and has had 0.1, so room is made by ending the second
    // one. The two that remain at last are the third and the fourth.
    EXPECT_TRUE(manager->Play("BANG")) << "the oldest is still dying away: the next one has to go, too";
    world.Run(0.25f);
    EXPECT_TRUE(oldest->IsIdle());
    EXPECT_EQ(manager->GetPlayingAudioObjects("BANG").size(), 2u);
}

TEST_F(SoundsManagerTest, GoesOnOnlyWhenNobodyPausesItAnymore) {
    SoundObject* const sound = manager->Play("BANG");
    world.Run(0.1f);
    // The sound is now held under two names, and lifting one of them must not let it go on.
    sound->Pause(true, "menu", 0.1f);
    manager->PauseAllSounds(true, "phone");
    world.Run(0.2f);
    EXPECT_TRUE(sound->IsPaused());
    EXPECT_FALSE(manager->Stop("BANG"));
    manager->PauseAllSounds(false, "phone");
    // Five times the length of the clip: had the sound gone on, it would be over by now.
    world.Run(5);
    EXPECT_TRUE(sound->IsPaused());
    sound->Pause(false, "menu", 0.5f);
    EXPECT_TRUE(sound->IsPlaying());
    world.Run(0.6f);
    EXPECT_EQ(SourceOf(sound).volume, 1);
    sound->Pause(true, "menu");
    // A paused sound cannot be heard, so it ends at once instead of fading.
    sound->Stop(0.5f);
    EXPECT_TRUE(sound->IsIdle());
}

TEST_F(SoundsManagerTest, VolumesOfItemCategoryAndFadeMultiply) {
    item->Loop = SoundLoopMode::LoopSubitem;
    item->Volume = 0.5f;
    item->subItems[0].FadeIn = 0.5f;
    SoundObject* const sound = manager->Play("BANG");
    EXPECT_EQ(SourceOf(sound).volume, 0);
    // Steps of 0.2 jump from 0.4 to 0.6 and so miss the end of the fade at 0.5, which must still
    // leave the exact volume.
    for (int i = 0; i < 3; ++i) {
        world.Step(0.2f);
    }
    EXPECT_EQ(SourceOf(sound).volume, 0.5f) << "the end of a fade must be reached";
    // World is only the parent of the sound's category: 0.5 for the item times 0.5 gives 0.25, and
    // halfway through the fade below half of that is left.
    manager->SetCategoryVolume("World", 0.5f);
    world.Run(0.02f);
    EXPECT_EQ(SourceOf(sound).volume, 0.25f);
    sound->Stop(0.4f);
    world.Run(0.2f);
    EXPECT_NEAR(SourceOf(sound).volume, 0.125f, 0.01f);
    manager->SetCategoryVolume("World", 0);
    EXPECT_EQ(manager->Play("BANG"), nullptr);
}

TEST_F(SoundsManagerTest, SoundsMoveWithTheirParentAndEndWithIt) {
    SceneObject* const rocket = SceneObject::Create("Rocket");
    SoundObject* const sound = manager->Play("BANG", &rocket->GetTransform());
    rocket->GetTransform().SetPosition({500, 0, 0});
    EXPECT_EQ(sound->Position().x, 500);
    rocket->SetActive(false);
    EXPECT_FALSE(manager->IsPlaying("BANG"));
    world.Run(0.1f);
    EXPECT_EQ(manager->Play("BANG", &rocket->GetTransform()), nullptr) << "the rocket is gone";
    world.Run(0.1f);
    // The same object is used again without a parent, so the end of the rocket must no longer
    // touch it.
    EXPECT_EQ(manager->Play("BANG"), sound);
    Destroy(rocket);
    world.Run(0.1f);
    EXPECT_TRUE(sound->IsPlaying());
}

TEST_F(SoundsManagerTest, AnOverlappingSoundStartsAgainBeforeItEnds) {
    item->OverlapTime = 0.8f;
    item->subItems[0].FadeOut = 0.1f;
    const SoundObject* const first = manager->Play("BANG");
    // The next one starts 0.8 seconds after the first, whose clip lasts until 1.0, so both play at
    // 0.85. At 1.05 only the second is left.
    world.Run(0.85f);
    EXPECT_EQ(manager->GetPlayingAudioObjects("BANG").size(), 2u);
    world.Run(0.2f);
    EXPECT_TRUE(first->IsIdle());
    world.Run(5);
    EXPECT_TRUE(manager->IsPlaying("BANG"));
}

}  // namespace

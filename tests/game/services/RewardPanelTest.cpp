/*
 * Taps the button of an open ClickRewardPanel and checks whether the panel is still active:
 * without a pause the seventh tap closes it, while taps one second apart do not add up even after
 * 20.
 */
#include <gtest/gtest.h>

#include "ClickRewardPanel.h"
#include "TweenScale.h"
#include "World.h"

TEST(RewardPanelTest, OnlyQuickTapsFillIt) {
    const struct {
        float pause;  // after each tap, in seconds
        int taps;
        bool isOpen;
    } CASES[] = {{0, 6, true}, {0, 7, false}, {1, 20, true}};
    for (const auto& [pause, taps, isOpen] : CASES) {
        World world;
        SceneObject& object = *SceneObject::Create("Panel");
        // The parts are assigned before the panel opens and becomes active.
        object.SetActive(false);
        ClickRewardPanel& panel = *object.Add<ClickRewardPanel>();
        panel.clickBtn = object.Add<SpriteUIItem>();
        panel.sliderValue = object.Add<SpriteProgressBar>();
        panel.playAnim = object.Add<TweenScale>();
        panel.OpenPanel();
        for (int i = 0; i < taps; ++i) {
            panel.clickBtn->SimulateClick();
            world.Run(pause);
        }
        EXPECT_EQ(object.IsActive(), isOpen) << taps;
    }
}

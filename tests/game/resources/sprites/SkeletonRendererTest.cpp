/*
 * Checks that skeletons read from JSON draw their sprites where the bones put them. The fixture
 * writes a skeleton with two bones, an asset that adds sprites and mix times, and an object that
 * plays it. Tests choose an animation and look at the colour of single points, or ask the asset
 * for its data directly.
 */
#include "SkeletonRenderer.h"
#include "SpriteFixture.h"

class SkeletonRendererTest : public SpriteFixture {
protected:
    void SetUp() override {
        SpriteFixture::SetUp();
        std::filesystem::create_directories(folder / "skeletons");
        Write("skeletons/Bones.json", R"({
            "bones": [{"name": "root"}, {"name": "arm", "parent": "root", "position": [20, 0]}],
            "slots": [{"name": "flag", "bone": "arm", "sprite": "flag"}, {"name": "none", "bone": "arm", "sprite": "no"}],
            "animations": {"turn": {"bones": {"arm": {"rotation": [[0, 180]]}}},
                           "up": {"bones": {"arm": {"y": [[0, 20]]}}},
                           "hop": {"bones": {"root": {"y": [[0, 10]]}}}}})");
        Write("skeletons/Waver.json", R"({"skeletonJSON": "skeletons/Bones", "spriteCollections": ["flags"],
            "fromAnimation": ["turn", ""], "toAnimation": ["up", "up"], "duration": [0.5, 2]})");
        Write("Waver.json", R"({"SkeletonAnimation": {"startAnimation": "up"},
            "SkeletonRenderer": {"skeletonDataAsset": "Waver"}})");
    }
};

TEST_F(SkeletonRendererTest, ShowsTheSpritesOnTheirBones) {
    SceneObject* const waver = Clone(Resources::Load<SceneObject>("Waver"));
    // The animation "up" lifts the arm by 20, and the flag with it, so its centre lies at (0, 20).
    EXPECT_EQ(Seen(-5, 25) + Seen(5, 15) + Seen(5, -5), "redyellow#000000");
    waver->Get<SkeletonAnimation>()->SetAnimation(0, "turn", false);
    EXPECT_EQ(Flags()->RetainCount(), 1);
    // The flag was drawn around the root: it turns about the raised arm.
    EXPECT_EQ(Seen(35, 25) + Seen(45, 15), "yellowred");
    waver->SetActive(false);
    EXPECT_EQ(Flags()->RetainCount(), 0);
}

TEST_F(SkeletonRendererTest, ReadsItsBonesOnceWithScaleAndMixes) {
    SkeletonDataAsset* const asset = Resources::Load<SkeletonDataAsset>("skeletons/Waver");
    // The scale is set before the data is first asked for, since the data is read once and then
    // kept.
    asset->SetScale(2);
    SkeletonData* const data = asset->GetSkeletonData(false);
    EXPECT_EQ(asset->GetSkeletonData(false), data);
    EXPECT_EQ(data->MixDuration("turn", "up"), 0.5f);
    // The pair with an empty name doesn't serve as a default for other animations.
    EXPECT_EQ(data->MixDuration("other", "up"), 0);

    SceneObject* const waver = SceneObject::Create("Waver");
    waver->SetActive(false);
    waver->Add<SkeletonRenderer>()->SetAsset(asset);
    waver->SetActive(true);
    EXPECT_EQ(Seen(-17, 17) + Seen(17, -17), "redyellow");
    // The SkeletonAnimation wasn't added here: it comes along with the renderer. At scale 2 the
    // hop of 10 becomes 20, so the point at height 17 moves to 37.
    waver->Get<SkeletonAnimation>()->SetAnimation(0, "hop", false);
    EXPECT_EQ(Seen(-17, 37) + Seen(17, 3), "redyellow") << "it hops twice as high";
}

TEST_F(SkeletonRendererTest, ReportsWhatIsMissingUnlessItIsQuiet) {
    SkeletonDataAsset asset;
    asset.spriteCollections = {Flags()};
    asset.skeletonJSON = "skeletons/Unknown";
    LogCapture log;
    EXPECT_FALSE(asset.GetSkeletonData(true));
    EXPECT_TRUE(log.messages.empty());
    // The quiet attempt before must not keep this one from reporting, and one failure gives one
    // message.
    EXPECT_FALSE(asset.GetSkeletonData(false));
    EXPECT_EQ(log.messages.size(), 1u);
}

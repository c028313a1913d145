/*
 * Checks how assets, raw files and textures are found and loaded, at once or in the background.
 * The fixture writes small files into a temporary folder, makes it the content folder and steps a
 * World until an answer arrives. Background tests pass callbacks that collect results, then wait
 * for the expected number. The loaded resources and the texture settings are shared by the whole
 * program, so tests clean up what they changed.
 */
#include <gtest/gtest.h>

#include <fstream>
#include <thread>

#include "AssetLink.h"
#include "AssetStreaming.h"
#include "GUIDMapper.h"
#include "TemporaryFolder.h"
#include "TextureCache.h"
#include "TextureManager.h"
#include "WebRequest.h"
#include "World.h"
#include "tmSettings.h"

static const Color32 RED(255, 0, 0);

// The content has one picture, "flag", which is red and 20 pixels wide.
class AssetsTest : public testing::Test {
protected:
    void SetUp() override {
        Write("flag.png", Image(20, 20, RED).EncodePng());
        Resources::SetFolder(folder);
    }
    // Loaded resources outlive the fixture, so they are dropped here, while the folder and the
    // world still exist.
    void TearDown() override { Resources::UnloadAll(); }

    void Write(const std::string& name, const std::string& text) {
        // Binary mode keeps line ends and zero bytes as they are. The stream is a temporary, so
        // the file is closed and complete when the statement ends.
        std::ofstream(folder / name, std::ios::binary) << text;
    }
    // Frames until the condition holds; false when it takes too long.
    template <class Condition>
    bool WaitFor(Condition condition) {
        // Gives up after 1000 rounds of at least a millisecond each. The condition is asked once
        // more at the end, so it must be free of side effects.
        for (int i = 0; i < 1000 && !condition(); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            WebRequest::DeliverAnswers();
            world.Step(0.02f);
        }
        return condition();
    }

    // Declared before the world, so the files are still there while the world is taken down.
    const TemporaryFolder folder;
    World world;
};

TEST_F(AssetsTest, LinksLeadToAssetsByPathOrIdentifier) {
    const std::string guid = "0123456789abcdef0123456789abcdef";
    Write("Stone.json", "{}");
    Write("Tree.json", "{}");
    // Only the first entry counts. It has blanks around it and a Windows line end. The second
    // repeats the identifier, with the path right behind its 32 characters, and is reported. The
    // third has too short an identifier and the last has no path.
    Write("guids.txt", "\r\n  " + guid + " Stone.json \r\n" + guid + "Tree.json\nshort Tree.json\n" + guid + "\n");
    LogCapture log;
    AssetLink link(guid);
    EXPECT_EQ(link.FullPath(), "Stone.json");
    EXPECT_EQ(GUIDMapper::GetMappingCount(), 1);
    EXPECT_TRUE(log.Mentions(guid));  // that two have it
    EXPECT_EQ(link.GetAsset(), Resources::Load<SceneObject>("Stone"));
    EXPECT_TRUE(link.IsLoaded());
    EXPECT_EQ(AssetLink("Tree.json").GetAsset(), Resources::Load<SceneObject>("Tree"));
    // The name is the path without folders and extension. It doesn't need an asset to exist there.
    EXPECT_EQ(AssetLink("trees/Tree.json").Name(), "Tree");
    EXPECT_EQ(AssetLink("Unknown.json").GetAsset(), nullptr);

    AssetReader reader;
    AssetLink written;
    EXPECT_TRUE(FieldType<AssetLink>::Read("Tree.json", written, reader));
    EXPECT_FALSE(FieldType<AssetLink>::Read("Unknown.json", written, reader));
}

TEST_F(AssetsTest, LinksLoadInTheBackground) {
    Write("Rock.json", "{}");
    std::vector<SceneObject*> received;
    const auto receive = [&](SceneObject* asset) { received.push_back(asset); };
    const AssetLink link("Rock.json");
    link.LoadAsync(receive);
    EXPECT_TRUE(WaitFor([&] { return received.size() == 1; }));
    EXPECT_TRUE(received[0]);
    EXPECT_TRUE(link.IsLoaded());
    // The asset is loaded by now, so the callback runs before LoadAsync returns. That is why the
    // next check doesn't wait.
    link.LoadAsync(receive);
    EXPECT_EQ(received, std::vector<SceneObject*>(2, Resources::Load<SceneObject>("Rock")));

    // Links that are gone before their file is read, or lead nowhere.
    Write("Pebble.json", "{}");
    LogCapture log;
    for (const char* path : {"Pebble.json", "Unknown.json", ""}) {
        received.clear();
        // The link is destroyed at the end of this statement, before the wait begins. The callback
        // must still come once, with null if there is no asset.
        std::make_unique<AssetLink>(path)->LoadAsync(receive);
        EXPECT_TRUE(WaitFor([&] { return received.size() == 1; })) << path;
        EXPECT_EQ(received[0] != nullptr, path == std::string("Pebble.json")) << path;
    }
    EXPECT_TRUE(log.Mentions("Unknown.json"));
}

TEST_F(AssetsTest, FilesAreReadAsTheyAre) {
    // The length is given because the text starts with a zero byte, where a plain C string would
    // end.
    const std::string bytes("\0\r\n\xff", 4);
    Write("raw.bin", bytes);
    for (const auto& [path, expected] : {std::pair("raw.bin", std::optional(bytes)), {"none.bin", std::nullopt}}) {
        // The starting text tells "no answer yet" apart from the empty optional that a missing
        // file gives.
        std::optional<std::string> received = "not yet";
        AssetStreaming::GetBytesAsync(path, [&](std::optional<std::string> read) { received = std::move(read); });
        EXPECT_TRUE(WaitFor([&] { return received != "not yet"; })) << path;
        EXPECT_EQ(received, expected) << path;
    }
}

TEST(TextureManager, FindsThePathInAnAddress) {
    // The scheme, the leading folders up to StreamingAssets or Resources, and the extension are
    // cut off. StreamingAssets goes first: a Resources folder inside it stays in the path. A dot
    // at the very start doesn't begin an extension.
    const std::pair<const char*, const char*> CASES[] = {
        {"file:///Textures/Loader/loader_1.png", "Textures/Loader/loader_1"},
        {"Assets/StreamingAssets/a/Resources/b.png", "a/Resources/b"},
        {"Assets/Resources/b.png", "b"},
        {".hidden", ".hidden"},
        {"plain", "plain"},
        {"", ""},
    };
    for (const auto& [address, path] : CASES) {
        EXPECT_EQ(TextureManager::ConvertToResourcePath(address), path);
    }
}

TEST_F(AssetsTest, TexturesComeLaterIntoTheSameObject) {
    // The caller gets a texture of the given size, 8 by 8, right away. The same object takes on
    // the picture's 20 by 20 pixels once it is read, so whoever already holds it needn't be told.
    const Ref<Texture> texture = TextureManager::LoadTextureAsync("flag", false, 8, 8);
    EXPECT_TRUE(texture->Width() == 8 || texture->Width() == 20);  // already, when the reader was quick
    EXPECT_TRUE(WaitFor([&] { return texture->Width() == 20; }));
    EXPECT_EQ(texture->Pixels().At(0, 0), RED);
    TextureManager::UnloadTexture(texture);
    // Unloading destroys the texture, and the Ref notices it. An unknown picture still gives a
    // texture, 4 pixels wide, and a message in the log.
    EXPECT_FALSE(texture);

    LogCapture log;
    EXPECT_EQ(TextureManager::LoadTexture("unknown", false)->Width(), 4);
    EXPECT_TRUE(log.Mentions("unknown"));
}

TEST_F(AssetsTest, TexturesComeInTheResolutionThatThereIs) {
    tmSettings& settings = *tmSettings::Instance();
    settings.texturePlatforms = {{"HD", "@hd"}, {"Full HD", "@fhd"}};
    settings.currentPlatform = "Full HD";
    // The search starts at the current platform, goes down to the lower one and ends at the plain
    // name. Each file written here must be found at once, so earlier answers can't be kept.
    EXPECT_EQ(tmSettings::PathForPlatform("flag"), "flag");
    Write("flag@hd.png", Image(4, 4, RED).EncodePng());
    EXPECT_EQ(tmSettings::PathForPlatform("flag"), "flag@hd");
    Write("flag@fhd.png", Image(8, 8, RED).EncodePng());
    EXPECT_EQ(tmSettings::PathForPlatform("flag"), "flag@fhd");
    // The settings are shared, so the platforms are removed again for the tests that follow.
    settings.texturePlatforms.clear();
}

TEST_F(AssetsTest, AllWhoWaitGetTheSharedTexture) {
    std::vector<Texture*> received;
    const auto wait = [&](const std::string& path) {
        TextureCache::LoadTextureAsync(path, TextureDataSource::Resources, false,
                                       [&](Texture* texture) { received.push_back(texture); });
    };
    wait("flag");
    wait("flag");
    // Both requests were made before any frame ran, and both must get the same texture. The third
    // one below finds it in the cache and is answered without waiting.
    EXPECT_TRUE(WaitFor([&] { return received.size() == 2; }));
    EXPECT_TRUE(received[0]);
    EXPECT_EQ(received[0], received[1]);
    wait("flag");
    EXPECT_EQ(received.size(), 3u);

    TextureCache::UnloadTexture("flag");
    received.clear();
    wait("flag");
    // Loading at once while a request is still waiting must answer that request too, with the same
    // texture, before this call returns.
    Texture* const atOnce = TextureCache::LoadTexture("flag", TextureDataSource::Resources, false);
    EXPECT_EQ(received, std::vector<Texture*>{atOnce});
    TextureCache::UnloadTexture("flag");

    LogCapture log;
    received.clear();
    wait("none");
    EXPECT_TRUE(WaitFor([&] { return received.size() == 1; }));
    EXPECT_EQ(received[0], nullptr);

    const std::string address = "content:flag.png";
    TextureCache::UnloadTexture(address);  // of nobody yet: it may still come from anywhere
    // An address can't be loaded at once, so the answer is null. Only the request in the
    // background brings the picture.
    EXPECT_EQ(TextureCache::LoadTexture(address, TextureDataSource::WWW, false), nullptr);
    TextureCache::LoadTextureAsync(address, TextureDataSource::WWW, false,
                                   [&](Texture* texture) { received.push_back(texture); });
    // The list still holds the null for "none", so the picture is the second entry.
    EXPECT_TRUE(WaitFor([&] { return received.size() == 2; }));
    EXPECT_EQ(received[1]->Width(), 20);
    TextureCache::UnloadTexture(address);
}

/*
 * Gives a sprite test a small window, a world and a temporary resource folder with one generated
 * atlas. SetUp writes the picture and its description before it points Resources at the folder.
 * Add then puts a sprite with that picture into the world, and Seen steps the world and names the
 * colour of one pixel, so tests can change fields and compare what is drawn as text.
 */
#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "Camera.h"
#include "GraphicsWindow.h"
#include "Screen.h"
#include "SpriteCollectionData.h"
#include "TemporaryFolder.h"
#include "World.h"

inline const Color32 RED(255, 0, 0), GREEN(0, 255, 0), BLUE(0, 0, 255), YELLOW(255, 255, 0), NOTHING(0, 0, 0);

inline std::string Name(const Color32& color) {
    return color == RED      ? "red"
           : color == GREEN  ? "green"
           : color == BLUE   ? "blue"
           : color == YELLOW ? "yellow"
                             : fmt::format("#{:02X}{:02X}{:02X}", color.r, color.g, color.b);
}

// The collection has one sprite, "flag", of 20 x 20 units around its origin: red and green above, blue and yellow
// below.
class SpriteFixture : public testing::Test {
protected:
    void SetUp() override {
        ASSERT_TRUE(window.CanDraw());
        std::filesystem::create_directories(folder / "atlases");
        Image flag(20, 20);
        for (int y = 0; y < 20; ++y) {
            for (int x = 0; x < 20; ++x) {
                flag.At(x, y) = y < 10 ? (x < 10 ? RED : GREEN) : (x < 10 ? BLUE : YELLOW);
            }
        }
        Write("atlases/flags.png", flag.EncodePng());
        Write("atlases/flags.json", R"({"pages": [{"texture": "atlases/flags", "size": [20, 20]}], "sprites": [
            {"name": "flag", "page": 0, "pixels": [0, 0, 20, 20], "size": [20, 20], "center": [0, 0],
             "borders": [5, 5, 5, 5]}]})");
        Resources::SetFolder(folder);
        // This makes one unit as large as one pixel of the 100 x 100 window, so tests can give
        // pixels in units.
        SceneObject::Create("Camera")->Add<Camera>()->orthographicSize = 50;
    }
    void TearDown() override { Resources::UnloadAll(); }

    void Write(const std::string& name, const std::string& text) {
        std::ofstream(folder / name, std::ios::binary) << text;
    }
    template <class T>
    T* Add() {
        T* const sprite = SceneObject::Create("Sprite")->Add<T>();
        EXPECT_TRUE(sprite->SetSprite(Flags(), "flag"));
        return sprite;
    }
    static SpriteCollectionData* Flags() { return Resources::Load<SpriteCollectionData>("atlases/flags"); }
    std::string Seen(int x, int y) {
        world.Step(0.02f);
        // Rows count downwards, so y is subtracted: Seen(-7, 7) reads column 43, row 42.
        return Name(Screen::Capture().At(50 + x, 49 - y));
    }

    // Members are destroyed in reverse order, so the files outlast the world and the window.
    const TemporaryFolder folder;
    GraphicsWindow window{100, 100};
    World world;
};

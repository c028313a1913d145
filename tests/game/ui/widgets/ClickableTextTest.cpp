/*
 * Draws a text broken into three lines and checks that each link's touch area covers its words,
 * even across a break.
 */
#include <gtest/gtest.h>

#include "../text/EvenFont.h"
#include "Batch.h"
#include "SceneObject.h"
#include "SpriteTextMeshClickable.h"
#include "World.h"

TEST(SpriteTextMeshClickable, LaysAreasOverItsLinksWhereverLinesAreBroken) {
    World world;
    EvenFont font;
    auto* const text = SceneObject::Create("Text")->Add<SpriteTextMeshClickable>();
    text->font = &font;
    text->text = "I read the terms and rules";
    text->breakMode = LineBreakMode::LineBreak;
    text->maxTextLength = 110;
    text->anchor = TextAnchor::UpperLeft;
    text->colliderExtends = {5, 1};
    text->SetPosition({100, 0, 0});
    struct Case {
        const char* words;
        Vector2 place, size;
    };
    // The lines are "I read the", "terms and" and "rules".
    const Case cases[] = {{"read", {140, -10}, {50, 22}},
                          {"the terms", {150, -20}, {110, 42}},
                          {"rules", {125, -50}, {60, 22}},
                          {"missing", {100, 0}, {0, 0}}};
    for (const Case& c : cases) {
        text->links.push_back({c.words, SceneObject::Create(c.words)->Add<TouchArea>(), {}});
    }
    Batch batch;
    text->Draw(batch);
    for (const ClickableLink& link : text->links) {
        // The links were added in the order of the cases, so a link's index also finds its case.
        const Case& expected = cases[&link - text->links.data()];
        EXPECT_EQ(XY(link.boxCollider->Position()), expected.place) << expected.words;
        EXPECT_EQ(link.boxCollider->size, expected.size) << expected.words;
    }
}

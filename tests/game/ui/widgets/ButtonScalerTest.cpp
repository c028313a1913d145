/*
 * Presses and releases a scaled button and checks that its touch area makes up for the shrinking.
 */
#include <gtest/gtest.h>

#include "UIButtonScaler.h"
#include "World.h"

namespace {

TEST(ButtonScalerTest, ASquashedButtonCanBeTouchedWhereItWas) {
    World world;
    SceneObject* const object = SceneObject::Create("Button");
    TouchArea* const area = object->Add<TouchArea>();
    area->size = {100, 100};
    object->Add<SpriteUIItem>();
    UIButtonScaler* const scaler = object->Add<UIButtonScaler>();
    world.Run(0.1f);
    for (const float width : {100.0f, 300.0f}) {  // as laid out at first, and later
        area->size.x = width;
        scaler->ButtonDown();
        world.Run(1);
        EXPECT_LT(scaler->LocalScale().x, 0.95f);
        // The area must grow as the scale falls: at a scale of 0.9, a width of 100 would have to
        // become 111.1.
        EXPECT_NEAR(area->size.x * scaler->LocalScale().x, width, 0.1f);
        scaler->ButtonUp();
        world.Run(1);
        EXPECT_NEAR(area->size.x, width, 0.1f);
    }
}

}  // namespace

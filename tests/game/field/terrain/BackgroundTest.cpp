/*
 * Draws a 20 by 40 tile and checks that a groundHeight of 25 blanks the samples at 13 and 23, but
 * not those above.
 */
#include "BackgroundTile.h"
#include "game/resources/sprites/SpriteFixture.h"

class BackgroundTest : public SpriteFixture {};

TEST_F(BackgroundTest, EndsWhereTheGroundCoversIt) {
    BackgroundTile* const tile = Add<BackgroundTile>();
    tile->anchor = SpriteAnchor::LowerLeft;
    tile->size = {20, 40};
    EXPECT_EQ(Seen(3, 3) + Seen(3, 13) + Seen(3, 23) + Seen(3, 33), "blueredbluered");
    tile->groundHeight = 25;
    EXPECT_EQ(Seen(3, 13) + Seen(3, 23) + Seen(3, 27) + Seen(3, 33), "#000000#000000bluered");
}

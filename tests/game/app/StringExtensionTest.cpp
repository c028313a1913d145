/*
 * Checks the shortening of numbers inside a text and the turning of names into keys.
 */
#include "StringExtension.h"

#include <gtest/gtest.h>

TEST(StringExtensionTest, LongNumbersAreShortened) {
    // Digits are cut, not rounded: 1299 gives 1.2k. A zero tenth is left out, as is any tenth from
    // 100k on, and above millions there is no larger unit.
    for (const auto& [text, expected] :
         {std::pair("999", "999"), std::pair("1000", "1k"), std::pair("1034", "1k"), std::pair("1299", "1.2k"),
          std::pair("12345", "12.3k"), std::pair("10500", "10.5k"), std::pair("100500", "100k"),
          std::pair("1234567", "1.2M"), std::pair("1234567890", "1234M"), std::pair("x12345y -7", "x12.3ky -7"),
          std::pair("坦克", "坦克")}) {
        EXPECT_EQ(GetShortNumberForm(text), expected);
    }
}

TEST(StringExtensionTest, NamesBecomeKeys) {
    // Each capital after the start gets its own underscore, even in a row of capitals.
    EXPECT_EQ(PascalToSnakeCase("ABC"), "a_b_c");
    EXPECT_EQ(PascalToSnakeCase("lower"), "lower");
}

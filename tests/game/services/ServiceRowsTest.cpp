/*
 * Checks that a row whose label names a key shows stars and the last four characters of its value,
 * while a short key and other values stay whole.
 */
#include "ServiceRows.h"

#include <gtest/gtest.h>

static std::string Text(const char* label, const char* value) {
    return ServiceRow{.label = label, .value = [=] { return value; }}.Text();
}

TEST(ServiceRowsTest, TestersSeeOnlyTheEndOfAKey) {
    EXPECT_EQ(Text("DEV KEY = ", "0123456789"), "DEV KEY = ******6789");
    EXPECT_EQ(Text("ClientKey = ", "0123456789"), "ClientKey = ******6789");
    EXPECT_EQ(Text("KEY = ", "123"), "KEY = 123");
    EXPECT_EQ(Text("APP ID = ", "0123456789"), "APP ID = 0123456789");
}

/*
 * Checks the helpers for Android build files: adding lines to a Gradle template, splitting text at
 * tabs and filling manifest entries. The Gradle test edits a real file in a temporary folder.
 */
#include <gtest/gtest.h>

#include "AndroidSettingUtils.h"
#include "Files.h"
#include "Resources.h"
#include "TemporaryFolder.h"

TEST(AndroidBuildTest, GradleLinesStackAboveTheirTagOnce) {
    const TemporaryFolder folder;
    const std::filesystem::path gradle = folder / "Plugins/Android/mainTemplate.gradle";
    Resources::SetFolder(folder);
    ASSERT_TRUE(WriteFileSafely(gradle, "{\n**DEPENDENCIES**\n}\n**DEPENDENCIES**"));

    const AndroidGradleElement first{.additionalText = "  first "}, second{.additionalText = "second"};
    // The texts are trimmed and put above both places of the tag, in the order given. The repeated
    // first is dropped, and nowhere is left out because the file has no tag for repositories.
    AndroidSettingUtils::AddGradleElements({first, second, first, {AndroidGradleTagType::Repositories, "nowhere"}});
    const std::string expected = "first\nsecond\n**DEPENDENCIES**";
    EXPECT_EQ(ReadFile(gradle), "{\n" + expected + "\n}\n" + expected);
    EXPECT_EQ(AndroidSettingUtils::GetAllFilesInDirectory(folder, "*.gradle"),
              std::vector<std::filesystem::path>{gradle});
}

TEST(AndroidBuildTest, LinesAreSplitAtTabs) {
    EXPECT_EQ(AndroidSettingUtils::SplitString("a\tb c\t"), (std::vector<std::string>{"a", "b c", ""}));
}

TEST(AndroidBuildTest, ManifestEntriesHideDigitsFromTheManifest) {
    AndroidManifestElement element{.contentFormat = "{0} of {1}"};
    // A value made of digits alone is written as escapes, character by character, while 7a
    // contains a letter and stays as it is.
    element.SetValues(std::vector<std::string>{"12", "7a"});
    EXPECT_EQ(element.content, R"(\u0031\u0032 of 7a)");
    // An empty list keeps the content made before.
    element.SetValues({});
    EXPECT_EQ(element.content, R"(\u0031\u0032 of 7a)");
}

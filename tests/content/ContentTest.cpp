#include <gtest/gtest.h>

#include "Folders.h"
#include "Resources.h"
#include "SceneObject.h"

// Every template and scene can be read, and says nothing that the classes it names don't know.
TEST(ContentTest, AllTemplatesAreRight) {
    Resources::SetFolder(BuiltContentFolder());
    const LogCapture log;
    int count = 0;
    for (const char* const kind : {"templates", "scenes"}) {
        for (const auto& entry : std::filesystem::recursive_directory_iterator(Resources::Folder() / kind)) {
            if (entry.path().extension() != ".json") {
                continue;
            }
            std::filesystem::path name = std::filesystem::relative(entry.path(), Resources::Folder());
            EXPECT_TRUE(Resources::Load<SceneObject>(name.replace_extension().string())) << name;
            ++count;
        }
    }
    EXPECT_GT(count, 0);
    for (const std::string& message : log.messages) {
        ADD_FAILURE() << message;
    }
}

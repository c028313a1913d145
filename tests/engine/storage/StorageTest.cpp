#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <fstream>

#include "Log.h"
#include "Preferences.h"
#include "Secrets.h"

namespace {

class StorageTest : public testing::Test {
protected:
    void SetUp() override {
        std::filesystem::remove_all(folder);
        Preferences::Open(folder);
    }
    void TearDown() override {
        Preferences::Close();
        std::filesystem::remove_all(folder);
    }

    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("storage-test-" + std::to_string(getpid()));
    const std::filesystem::path file = folder / "preferences.db";
};

TEST_F(StorageTest, SavedValuesComeBackInTheNextRun) {
    Preferences::SetInt("coins", -7);
    Preferences::SetFloat("volume", 0.1f);
    Preferences::SetText("name", std::string("坦克\0;'", 9));
    Preferences::SetText("old", "x");
    EXPECT_TRUE(Preferences::Save());
    Preferences::Delete("old");
    EXPECT_TRUE(Preferences::Save());
    Preferences::SetInt("coins", 100);

    Preferences::Open(folder);
    EXPECT_EQ(Preferences::GetInt("coins"), -7) << "what wasn't saved is forgotten";
    EXPECT_EQ(Preferences::GetFloat("volume"), 0.1f);
    EXPECT_EQ(Preferences::GetText("name"), std::string("坦克\0;'", 9));
    EXPECT_FALSE(Preferences::Has("old"));
    EXPECT_EQ(Preferences::GetInt("volume", 3), 3) << "another kind reads as the default";
    EXPECT_EQ(Preferences::GetText("coins", "none"), "none");

    Preferences::DeleteAll();
    Preferences::SetInt("fresh", 1);
    EXPECT_TRUE(Preferences::Save());
    Preferences::Open(folder);
    EXPECT_FALSE(Preferences::Has("coins"));
    EXPECT_TRUE(Preferences::Has("fresh"));
}

// A run is killed while it saves two values together, over and over.
TEST_F(StorageTest, NoKillLosesOrHalvesASave) {
    Preferences::Close();
    for (int round = 0; round < 12; ++round) {
        int saved[2];
        ASSERT_EQ(pipe(saved), 0);
        const pid_t run = fork();
        if (run == 0) {
            Preferences::Open(folder);
            for (int32_t count = Preferences::GetInt("count") + 1;; ++count) {
                Preferences::SetInt("count", count);
                Preferences::SetText("same",
                                     std::string(static_cast<size_t>(count % 50) * 100, 'x') + std::to_string(count));
                if (!Preferences::Save() || write(saved[1], &count, sizeof(count)) != sizeof(count)) {
                    _exit(1);
                }
            }
        }
        close(saved[1]);
        int32_t last = 0;
        ASSERT_EQ(read(saved[0], &last, sizeof(last)), static_cast<ssize_t>(sizeof(last)));
        usleep(static_cast<useconds_t>(round) * 1700);
        kill(run, SIGKILL);
        waitpid(run, nullptr, 0);
        while (read(saved[0], &last, sizeof(last)) == sizeof(last)) {
        }
        close(saved[0]);

        LogCapture log;
        Preferences::Open(folder);
        const int32_t count = Preferences::GetInt("count");
        EXPECT_GE(count, last);
        EXPECT_TRUE(Preferences::GetText("same").ends_with(std::to_string(count)));
        EXPECT_TRUE(log.messages.empty());
        Preferences::Close();
    }
}

TEST_F(StorageTest, ABrokenFileIsKeptAsideAndNamedOnce) {
    for (const bool isTruncated : {true, false}) {
        for (int i = 0; i < 2000; ++i) {
            Preferences::SetText("key" + std::to_string(i), "a value that needs some room");
        }
        Preferences::Save();
        Preferences::Close();
        if (isTruncated) {
            std::filesystem::resize_file(file, std::filesystem::file_size(file) / 3);
        } else {
            std::ofstream(file) << "not at all what it should be";
        }

        LogCapture log;
        Preferences::Open(folder);
        EXPECT_EQ(log.messages.size(), 1u);
        EXPECT_TRUE(log.Mentions("preferences.db.broken-"));
        EXPECT_FALSE(Preferences::Has("key1"));
        Preferences::SetInt("coins", 5);
        EXPECT_TRUE(Preferences::Save());
        Preferences::Open(folder);
        EXPECT_EQ(Preferences::GetInt("coins"), 5);
        EXPECT_EQ(log.messages.size(), 1u);
    }
    EXPECT_TRUE(std::filesystem::exists(folder / "preferences.db.broken-2"));
}

TEST_F(StorageTest, WithoutAUsableFolderValuesLastForTheRun) {
    LogCapture log;
    Preferences::Open("/proc/nowhere");
    EXPECT_EQ(log.messages.size(), 1u);
    Preferences::SetInt("coins", 5);
    EXPECT_TRUE(Preferences::Save());
    EXPECT_EQ(Preferences::GetInt("coins"), 5);
}

TEST_F(StorageTest, SecretsAreForTheUserAlone) {
    EXPECT_TRUE(Secrets::Set("token", "abc"));
    EXPECT_TRUE(Secrets::Set("other", "def"));
    EXPECT_EQ(Secrets::Get("token"), "abc");
    const auto permissions = std::filesystem::status(folder / "secrets.json").permissions();
    EXPECT_EQ(permissions, std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
    Secrets::Delete("token");
    EXPECT_EQ(Secrets::Get("token"), "");
    EXPECT_EQ(Secrets::Get("other"), "def");
}

}  // namespace

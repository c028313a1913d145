/*
 * Saves preferences, harms the files or the ways to write them, and opens the folder again as a
 * next run would. Preferences are static, so opening replaces the values of the run before; tests
 * close them before they change the files underneath. The values lie in two database files, and
 * most tests damage one or both, or keep them from being written. Captured log messages show
 * whether damage was reported, and how often.
 */
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cmath>
#include <csignal>
#include <fstream>

#include "Log.h"
#include "Preferences.h"
#include "Secrets.h"
#include "TemporaryFolder.h"

namespace {

class StorageTest : public testing::Test {
protected:
    void SetUp() override { Preferences::Open(folder); }
    void TearDown() override { Preferences::Close(); }

    const TemporaryFolder folder;
    // Built from folder, which therefore has to be declared first.
    const std::filesystem::path copies[2] = {folder / "preferences.db", folder / "preferences-copy.db"};
};

// No file can grow any more.
class FullDisk {
public:
    FullDisk() {
        getrlimit(RLIMIT_FSIZE, &usual);
        // Lowers only the soft limit. The hard one stays as it is, since an ordinary process
        // couldn't raise it again.
        const rlimit full{0, usual.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk() {
        // The limit goes first: while it is zero, a write under the usual answer to the signal
        // could end the program.
        setrlimit(RLIMIT_FSIZE, &usual);
        std::signal(SIGXFSZ, usualAnswer);
    }
    FullDisk(const FullDisk&) = delete;

private:
    rlimit usual{};
    // Set up before the constructor's body lowers the limit. With the signal ignored, a write that
    // is too long fails with an error instead.
    void (*const usualAnswer)(int) = std::signal(SIGXFSZ, SIG_IGN);  // it would end the program
};

TEST_F(StorageTest, SavedValuesComeBackInTheNextRun) {
    Preferences::SetInt("coins", -7);
    Preferences::SetFloat("volume", 0.1f);
    // Six bytes for the two characters, then a zero, a semicolon and a quote. Without the length
    // the text would end at the zero.
    Preferences::SetText("name", std::string("坦克\0;'", 9));
    Preferences::SetText("old", "x");
    EXPECT_TRUE(Preferences::Save());
    Preferences::Delete("old");
    EXPECT_TRUE(Preferences::Save());
    // Comes after the last Save, so opening the folder again has to bring back -7.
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

TEST_F(StorageTest, WhatIsNotANumberLosesNothing) {
    Preferences::SetInt("coins", 5);
    Preferences::SetFloat("volume", 0.5f);
    LogCapture log;
    Preferences::SetFloat("volume", std::nanf(""));
    EXPECT_TRUE(log.Mentions("volume"));
    EXPECT_TRUE(Preferences::Save());
    Preferences::Open(folder);
    EXPECT_EQ(Preferences::GetInt("coins"), 5);
    EXPECT_EQ(Preferences::GetFloat("volume"), 0.5f);
}

// A run is killed while it saves two values together, over and over.
TEST_F(StorageTest, NoKillLosesOrHalvesASave) {
    // Closed before the fork, so that the two processes don't share an open database.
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
                // The count goes into the pipe only once Save has succeeded, so the parent reads
                // nothing but finished saves. _exit keeps the child from running the rest of the
                // test program.
                if (!Preferences::Save() || write(saved[1], &count, sizeof(count)) != sizeof(count)) {
                    _exit(1);
                }
            }
        }
        // As long as the parent held this end open, the loop that empties the pipe would wait
        // forever.
        close(saved[1]);
        int32_t last = 0;
        // Waits for the first finished save, so that there is something to lose.
        ASSERT_EQ(read(saved[0], &last, sizeof(last)), static_cast<ssize_t>(sizeof(last)));
        // From 0 to 18.7 ms, so the kill strikes at different moments of a save.
        usleep(static_cast<useconds_t>(round) * 1700);
        kill(run, SIGKILL);
        waitpid(run, nullptr, 0);
        while (read(saved[0], &last, sizeof(last)) == sizeof(last)) {
        }
        close(saved[0]);

        LogCapture log;
        Preferences::Open(folder);
        const int32_t count = Preferences::GetInt("count");
        // May be one more than the last count read, if the kill came between the save and the
        // pipe. The text has to belong to the same save.
        EXPECT_GE(count, last);
        EXPECT_TRUE(Preferences::GetText("same").ends_with(std::to_string(count)));
        EXPECT_TRUE(log.messages.empty());
        Preferences::Close();
    }
}

// Also in the log of a run that was killed before it could move it into the database.
TEST_F(StorageTest, AChangedByteLosesNothing) {
    for (int32_t i = 1; i <= 40; ++i) {
        Preferences::SetInt("coins", i);
        Preferences::SetText("name", "Ada " + std::to_string(i));
        Preferences::Save();
    }
    const std::filesystem::path killed = folder / "killed", spoilt = folder / "spoilt";
    std::filesystem::create_directories(killed);
    // Copied while the database is still open, so the logs are there as after a kill. The two
    // folders just named are no regular files and are passed over.
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (entry.is_regular_file()) {
            std::filesystem::copy(entry.path(), killed / entry.path().filename());
        }
    }
    int noticed = 0;
    for (const char* name :
         {"preferences.db", "preferences.db-wal", "preferences-copy.db", "preferences-copy.db-wal"}) {
        const auto size = static_cast<int>(std::filesystem::file_size(killed / name));
        ASSERT_GT(size, 0) << name;
        // Goes closely through the first 100 bytes, then on in 37ths of the size. That step can't
        // be zero, as a place of 100 or more needs a larger file.
        for (int place = 0; place < size; place += place < 100 ? 9 : size / 37) {
            Preferences::Close();
            // Starts from a fresh copy, so one bit is wrong at a time.
            std::filesystem::remove_all(spoilt);
            std::filesystem::copy(killed, spoilt);
            std::fstream file(spoilt / name);
            file.seekg(place);
            const int byte = file.peek();
            // Flips one bit, a different one from place to place: byte 9 loses or gains bit 1,
            // byte 18 bit 2.
            file.seekp(place).put(static_cast<char>(byte ^ (1 << place % 8)));
            file.close();
            const LogCapture log;
            Preferences::Open(spoilt);
            noticed += !log.messages.empty();
            ASSERT_EQ(Preferences::GetInt("coins"), 40) << name << ", byte " << place;
            ASSERT_EQ(Preferences::GetText("name"), "Ada 40") << name << ", byte " << place;
        }
    }
    // Some flips may go unnoticed, but if all did, the damage wouldn't have reached anything that
    // is read.
    EXPECT_GT(noticed, 0);
}

TEST_F(StorageTest, AnEmptyFileIsNoDamage) {
    Preferences::Close();
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    std::ofstream(copies[0]).close();  // the first run may end this early
    const LogCapture log;
    Preferences::Open(folder);
    Preferences::SetInt("coins", 5);
    EXPECT_TRUE(Preferences::Save());
    EXPECT_TRUE(log.messages.empty());
}

TEST_F(StorageTest, WhatIsBrokenBeyondRepairIsKeptAsideAndNamedOnce) {
    for (const bool isTruncated : {true, false}) {
        for (int i = 0; i < 2000; ++i) {
            Preferences::SetText("key" + std::to_string(i), "a value that needs some room");
        }
        Preferences::Save();
        Preferences::Close();
        // Both files are spoilt, so neither can stand in for the other. The many values make them
        // large enough for a cut to a third to hurt.
        for (const std::filesystem::path& copy : copies) {
            if (isTruncated) {
                std::filesystem::resize_file(copy, std::filesystem::file_size(copy) / 3);
            } else {
                std::ofstream(copy) << "not at all what it should be";
            }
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
    // The second round finds the first one's name taken and must not overwrite what was kept
    // there.
    EXPECT_TRUE(std::filesystem::exists(folder / "preferences.db.broken-2"));
}

TEST_F(StorageTest, WithoutAUsableFolderValuesLastForTheRun) {
    for (const char* const unusable : {"/proc/nowhere", ""}) {
        LogCapture log;
        Preferences::Open(unusable);
        EXPECT_EQ(log.messages.size(), 1u);
        Preferences::SetInt("coins", 5);
        // Succeeds although there is nowhere to write, so callers can go on as usual.
        EXPECT_TRUE(Preferences::Save());
        EXPECT_EQ(Preferences::GetInt("coins"), 5);
    }
}

TEST_F(StorageTest, AFullDiskHidesNothingAndIsTriedAgain) {
    Preferences::SetInt("coins", 5);
    Preferences::Save();
    Preferences::Close();
    {
        const FullDisk disk;
        const LogCapture log;
        Preferences::Open(folder);
        Preferences::SetInt("gems", 1);
        // The failed save keeps "gems" in memory, and the next one, with the limit lifted, writes
        // it without setting it again.
        EXPECT_FALSE(Preferences::Save());
    }
    EXPECT_EQ(Preferences::GetInt("coins"), 5);
    EXPECT_TRUE(Preferences::Save());
    Preferences::Open(folder);
    EXPECT_EQ(Preferences::GetInt("gems"), 1);
}

TEST_F(StorageTest, ACopyThatCantBeMadeHidesNothing) {
    Preferences::SetInt("coins", 5);
    Preferences::Save();
    for (const std::filesystem::path& copy : copies) {
        Preferences::Close();
        // Takes away one file at a time, so the value must come from the other. The second opening
        // restores the missing one, or the next round would have none left.
        std::filesystem::remove(copy);
        {
            const FullDisk disk;
            const LogCapture log;
            Preferences::Open(folder);
            EXPECT_EQ(log.messages.size(), 1u);
        }
        EXPECT_EQ(Preferences::GetInt("coins"), 5) << copy;
        Preferences::Open(folder);  // makes it anew
    }
}

TEST_F(StorageTest, BrokenValuesThatCantBeMovedAwayStayWhereTheyAre) {
    Preferences::Close();
    const std::string broken(5000, 'x');
    for (const std::filesystem::path& copy : copies) {
        std::ofstream(copy) << broken;
    }
    // Moving a file needs the right to write to its folder.
    std::filesystem::permissions(folder, std::filesystem::perms(0555));
    const uid_t user = geteuid();
    // Only root may become another user here, so success also tells who has to change back.
    const bool wasRoot = seteuid(65534) == 0;  // root may move everything
    const LogCapture log;
    Preferences::Open(folder);
    EXPECT_EQ(log.messages.size(), 1u);
    Preferences::SetInt("coins", 5);
    EXPECT_TRUE(Preferences::Save());
    EXPECT_EQ(Preferences::GetInt("coins"), 5);
    // Comes before the permissions, which only the folder's owner or root may change.
    EXPECT_TRUE(!wasRoot || seteuid(user) == 0);
    std::filesystem::permissions(folder, std::filesystem::perms::owner_all);
    EXPECT_EQ(std::filesystem::file_size(copies[0]), broken.size());
}

TEST_F(StorageTest, WhatIsntKeptAnyMoreLastsForTheRun) {
    Preferences::SetInt("coins", 5);
    Preferences::Save();
    Preferences::StopKeeping();
    Preferences::SetInt("coins", 6);
    // Must leave the file alone: opening it again brings back 5, not 6.
    Preferences::Save();
    Secrets::Set("token", "abc");
    EXPECT_EQ(Preferences::GetInt("coins"), 6);
    Preferences::Open(folder);
    EXPECT_EQ(Preferences::GetInt("coins"), 5);
    EXPECT_EQ(Secrets::Get("token"), "");
}

TEST_F(StorageTest, SecretsAreForTheUserAlone) {
    EXPECT_TRUE(Secrets::Set("token", "abc"));
    EXPECT_TRUE(Secrets::Set("other", "def"));
    EXPECT_EQ(Secrets::Get("token"), "abc");
    const auto permissions = std::filesystem::status(folder / "secrets.json").permissions();
    // Compared as a whole, so any right for the group or others would fail the test.
    EXPECT_EQ(permissions, std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
    Secrets::Delete("token");
    EXPECT_EQ(Secrets::Get("token"), "");
    EXPECT_EQ(Secrets::Get("other"), "def");
}

}  // namespace

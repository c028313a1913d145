/*
 * Checks which match packets are accepted. Each test record is first shown to be taken as it
 * stands and then spoilt in one place, so that a refusal can be put down to that place alone. The
 * last test uses the channel with no connection at all.
 */
#include <gtest/gtest.h>

#include "ContentManager.h"
#include "LevelState.h"
#include "SyncMessage.h"
#include "TankType.h"
#include "WeaponType.h"
#include "WebsocketsManager.h"

namespace {

// Packets of other devices and of the server, which may be old, broken or up to no good.
class MessagesTest : public testing::Test {
protected:
    // Puts one tank and one weapon into the catalogue, the ones the sound records name; numbers
    // such as 9999 find nothing there.
    void SetUp() override {
        SceneObject* const object = SceneObject::Create("Catalogue");
        object->SetActive(false);
        ContentManager* const content = object->Add<ContentManager>();
        content->allTanks.emplace_back().type = TankType::Abrams;
        content->allWeapons.emplace_back().type = WeaponType::BigShot;
        object->SetActive(true);
    }

    static bool IsTaken(const Value& packet) { return MatchMessageKinds::ReadPacket(packet) != nullptr; }

    // One after the other, each of these values makes a sound record unsound.
    template <class T>
    static void ExpectRefused(const T& sound, const std::vector<std::pair<const char*, const char*>>& values) {
        const Value packet = FieldType<T>::Write(sound);
        // Without this, a record that was unsound from the start would pass all the checks below.
        ASSERT_TRUE(IsTaken(packet)) << WriteJson(packet);
        for (const auto& [name, text] : values) {
            std::string error;
            // A fresh copy for each value, so spoilt fields don't add up.
            Value changed = packet;
            changed.Set(name, ParseJson(text, error));
            EXPECT_FALSE(IsTaken(changed)) << name << " " << text;
        }
    }

    World world;
};

TEST_F(MessagesTest, OnlySoundRecordsAreTaken) {
    FireMessage shot;
    shot.WeaponType = static_cast<int>(WeaponType::BigShot);
    // The values cover a wrong type, a number out of range, one too large for a double (1e999), a
    // rotation of length zero and a field that the record doesn't have.
    ExpectRefused(shot, {{"WeaponType", "9999"},
                         {"WeaponType", "\"BigShot\""},
                         {"WeaponLevel", "-1"},
                         {"WeaponDragRatio", "1.5"},
                         {"WeaponAngle", "1e999"},
                         {"Position", "[1e30, 0, 0]"},
                         {"Rotation", "[0, 0, 0, 0]"},
                         {"key", "7777"},
                         {"unknown", "1"}});

    ShootingInfoMessage name;
    name.WeaponNameKey = "weapon.BigShot";
    // The name must be a known kind of key, so a sender can't put text of its own on the other
    // player's screen.
    ExpectRefused(name, {{"WeaponNameKey", "\"You lose\""}});

    SyncMessage sync;
    sync.RandomSeeds.resize(START_RANDOM_SEED_COUNT);
    sync.LevelState = static_cast<int>(LevelState::FirstTeamTargeting);
    sync.RoundNumber = 1;
    sync.MapInfo.BackgroundType = 1;
    sync.TanksInfo.resize(2);
    ExpectRefused(sync, {{"RandomSeeds", "[1, 2, 3]"},
                         {"LevelState", "99"},
                         {"StartTerrainPoints", "[[0, 1e9]]"},
                         {"TanksInfo", "[{\"TankTransform\": {\"Position\": [0, -1e9, 0]}}]"}});

    MultiplayerEventMessageStartingMatch start;
    start.match.players.resize(2);
    // The first player is told apart by address, which gives the two the different IDs that a
    // sound start needs.
    for (MultiplayerEventPlayer& player : start.match.players) {
        player.id = &player == start.match.players.data() ? "me" : "you";
        player.info.TankType = static_cast<int>(TankType::Abrams);
        player.info.WeaponTypes = {static_cast<int>(WeaponType::BigShot)};
        player.info.WeaponLevels = {1};
        player.info.RandomSeeds.resize(START_RANDOM_SEED_COUNT);
    }
    const Value packet = FieldType<MultiplayerEventMessageStartingMatch>::Write(start);
    EXPECT_TRUE(IsTaken(packet));
    // ExpectRefused replaces whole top-level fields; here the fault lies deep inside a player, so
    // the record is spoilt before it is written.
    const auto expectRefused = [&](const auto& spoil) {
        MultiplayerEventMessageStartingMatch spoilt = start;
        spoil(spoilt.match.players);
        EXPECT_FALSE(IsTaken(FieldType<MultiplayerEventMessageStartingMatch>::Write(spoilt)));
    };
    expectRefused([](auto& players) { players[1].id = "me"; });
    expectRefused([](auto& players) { players.pop_back(); });
    expectRefused([](auto& players) { players[0].info.TankType = 999; });
    // Types and levels belong together by position, so one weapon without a level is refused.
    expectRefused([](auto& players) { players[0].info.WeaponLevels.clear(); });
    expectRefused([](auto& players) { players[1].info.RandomSeeds.pop_back(); });
}

// Connecting, sending and a step of the world must pass without a crash, and the channel must not
// go on trying. The device ID is made without the server's help.
TEST_F(MessagesTest, WithoutAConnectionNothingHappens) {
    WebsocketsManager& channel = *WebsocketsManager::Instance();
    channel.Connect();
    channel.SendMatchEvent();
    channel.SendAct(TimeMessage());
    world.Step(0.02f);
    EXPECT_FALSE(channel.IsConnecting());
    EXPECT_EQ(channel.GeneratedDeviceID().size(), 32u);
}

}  // namespace

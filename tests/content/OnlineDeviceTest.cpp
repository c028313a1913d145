/*
 * Runs one device of an online match without any server and checks what it tells the others and
 * how it shows their faces. SetUp hands the game a start message as if it had come from outside,
 * then steps the world until the first turn allows aiming. From then on the tests act on the level
 * or pass in further messages through OnEventCall. What the device sends ends up in the recorder,
 * where Told finds it by the key of a message type.
 */
#include "BonusManager.h"
#include "EmojiPanel.h"
#include "EmojiSkeletonAnimation.h"
#include "GameManager.h"
#include "IGameScreen.h"
#include "LevelManager.h"
#include "LevelMultiplayer.h"
#include "MainMenuScreen.h"
#include "SkeletonAnimation.h"
#include "Tank.h"
#include "TankType.h"
#include "WholeGame.h"
#include "game/online/PacketRecorder.h"

namespace {

// An online match on the master's device; the other player only makes faces.
class OnlineDeviceTest : public WholeGame {
protected:
    void SetUp() override {
        WholeGame::SetUp();
        StartGame();
        WaitFor<MainMenuScreen>();
        LevelManager::Instance()->currentSessionTankTypeLeftPlayer = TankType::Abrams;
        for (const std::string& id : {WebsocketsManager::GeneratedDeviceID(), std::string("rival")}) {
            MultiplayerEventPlayer& player = start.match.players.emplace_back();
            player.id = id;
            // The list has already grown by this player, so this device gets 1 and the rival 2.
            player.masterId = static_cast<int>(start.match.players.size());
            player.info = WebsocketsManager::pregameInfo();
            player.info.nickname = id == "rival" ? "<b>Rusty" : "Ace";
        }
        WebsocketsManager::OnEventCall(start.code, start, Value());
        // Until the match has loaded there is no multiplayer level, so the pointer is asked before
        // the state.
        while (!Level() || !Level()->IsTargeting()) {
            Run(0.1f);
        }
        // Two more seconds let the start of the turn pass, so the tests begin in a running turn.
        Run(2);
    }

    static LevelMultiplayer* Level() {
        // Null while there is no level or one of another kind; the tests may rely on it because
        // SetUp has waited for it.
        return dynamic_cast<LevelMultiplayer*>(LevelManager::Instance()->CurrentLevel());
    }

    // That field of all messages of a kind.
    template <class T>
    std::vector<Value> Told(std::string_view field) const {
        std::vector<Value> values;
        for (const Value& packet : channel.packets) {
            // The key comes from a default message of the type, so T needs no more than a default
            // constructor and a key. Values keep the order of sending: front is the first word,
            // back the latest, and the size counts the messages.
            if (packet["key"] == Value(T().key)) {
                values.push_back(packet[field]);
            }
        }
        return values;
    }

    PacketRecorder channel;
    MultiplayerEventMessageStartingMatch start;
};

TEST_F(OnlineDeviceTest, AMatchThatIsPlayedDoesNotBeginAgain) {
    // The same message as in SetUp, now in the middle of the match; it must not throw the game out
    // of its state.
    WebsocketsManager::OnEventCall(start.code, start, Value());
    EXPECT_EQ(GameManager::Instance()->CurrentGameState(), GameState::Game);
}

TEST_F(OnlineDeviceTest, TellsWhatHappensAndIsDecidedHere) {
    Tank& player = *Level()->PlayerTank();
    Tank& rival = *Level()->GetTankByID("rival");
    // Both tanks get the same orders, but the lists expected below hold the player's DriverID
    // alone: the rival's movement is not this device's to tell.
    for (Tank* tank : {&player, &rival}) {  // whom the other device drives itself
        tank->SetMovingState(MovingState::MoveRight);
        tank->SetTargetBarrelAngle(80);
    }
    // Health is the exception: the rival's is told from here, since this device is the master.
    rival.SetHealthPoints(100);
    // The box appears where the player stands, so he takes it at once. That gives one message for
    // the box and one for the taking, with the same ID.
    BonusManager::Instance()->CreateBonusBox(player.Position(), false, "");
    Run(1);
    EXPECT_EQ(Told<MapInfoMessage>("BackgroundType").size(), 1u);
    EXPECT_EQ(Told<MovementStateChangeMessage>("DriverID"), std::vector{Value(player.DriverID)});
    // Just the first is compared, as the barrel may be told several times while it turns.
    EXPECT_EQ(Told<BarrelTransformMessage>("DriverID").front(), Value(player.DriverID));
    EXPECT_EQ(Told<TankHealthPointsMessage>("healthPoints"), std::vector{Value(100)});
    EXPECT_EQ(Told<BoxInfoMessage>("ID"), Told<GetBoxInfoMessage>("ID"));
    EXPECT_EQ(Told<GetBoxInfoMessage>("driverID"), std::vector{Value(player.DriverID)});
    EXPECT_EQ(Told<ShootingInfoMessage>("DriverID"), std::vector{Value(player.DriverID)});
}

TEST_F(OnlineDeviceTest, NoTurnBeginsOnceTheMatchIsDecided) {
    Level()->SetCurrentLevelState(LevelState::SecondTeamTargeting);  // waits until all is at rest
    Level()->GetTankByID("rival")->ChangeForciblyHealthPoints(0);
    Run(5);
    // The turn was asked for before the rival died, yet the last state told has to be the end and
    // not that turn.
    EXPECT_EQ(Told<SyncMessage>("LevelState").back(), Value(static_cast<int>(LevelState::PreFinish)));
}

TEST_F(OnlineDeviceTest, TellsNobodyHowTheMatchEndsBeforeTheLastShotIsOver) {
    Tank& player = *Level()->PlayerTank();
    player.SetIsReadyForShot(true);
    Level()->MultiplayerFire(player);
    Run(0.1f);
    Level()->GetTankByID("rival")->SetHealthPoints(0);
    // Counted after the rival's death, so that only what the question sets off can change the
    // number.
    const size_t before = Told<SyncMessage>("RoundNumber").size();
    PlayerOnlineMessage question;
    question.UserID = "rival";
    question.IsOnline = true;
    WebsocketsManager::OnEventCall(question.key, question, Value());
    // The shot must still be under way here, or the count below would prove nothing.
    ASSERT_TRUE(IsShootState(Level()->CurrentLevelState()));
    EXPECT_EQ(Told<SyncMessage>("RoundNumber").size(), before);
}

TEST_F(OnlineDeviceTest, ShowsOneFaceAfterTheOther) {
    const EmojiPanel& panel = *world->FindFirst<EmojiPanel>();
    Tap(panel.emojiButton);
    Run(0.5f);
    Tap(panel.lolEmojiButton);
    Run(0.4f);
    auto* const emoji = world->FindFirst<EmojiSkeletonAnimation>();
    ASSERT_TRUE(emoji);
    EXPECT_EQ(emoji->emojiAnimation->AnimationName(), "imoji_lol");
    EXPECT_EQ(channel.packets.back()["EmojiType"], Value(static_cast<int>(EmojiAnimationType::Lol)));
    // Pressed while the first face is still showing: it neither replaces that face nor waits
    // behind it, as the object is inactive 1.5 seconds later.
    emoji->EmojiButtonPressed(EmojiAnimationType::Smile);
    EXPECT_EQ(emoji->emojiAnimation->AnimationName(), "imoji_lol");
    Run(1.5f);
    EXPECT_FALSE(emoji->Owner().IsActive());
    // The object was only switched off, not destroyed, so the same pointer serves for the next
    // face.
    emoji->EmojiButtonPressed(EmojiAnimationType::Smile);
    EXPECT_EQ(emoji->emojiAnimation->AnimationName(), "imoji_smile");
}

TEST_F(OnlineDeviceTest, AFaceStandsAtTheSideOfATankThatIsOutOfView) {
    constexpr Vector3 FAR(20'000, 0, 0);
    // Held by reference, so the checks below see the place being taken and given back.
    const EmojiPositionInfo& place = IGameScreen::Current()->GetPositionForEmoji(false);
    Level()->GetTankByID("rival")->SetPosition(FAR);
    EmojiPanel::OnEmojiButtonPressed(EmojiAnimationType::Evil, "rival");
    Run(0.4f);
    EXPECT_FALSE(place.isFree);
    const auto* const emoji = world->FindFirst<EmojiSkeletonAnimation>();
    EXPECT_EQ(emoji->Position(), place.emojiPositionObject->GetTransform().Position());
    Run(2);
    // After 2.4 seconds in all the face has gone, and the place has to be free for the next one.
    EXPECT_TRUE(place.isFree);
}

}  // namespace

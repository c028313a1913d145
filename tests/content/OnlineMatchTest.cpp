/*
 * Plays whole online matches between several real copies of the game and checks that all of them
 * see the same match. OnlineMatch forks a process for each player and acts as the server: it hands
 * out parcels of frames, collects the answers and passes messages on with delay, loss, pauses or
 * lies. In each process a Device steps its world by those parcels while a Player acts by chance.
 * At each new turn a device reports health and ground, and Compare holds these reports against
 * each other at the end. Seeds fix what is drawn by chance.
 */
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <deque>
#include <span>

#include "ArrayExtention.h"
#include "ContentManager.h"
#include "CustomPrefs.h"
#include "Folders.h"
#include "GUIManager.h"
#include "GUIPopupManager.h"
#include "GameManager.h"
#include "IGameScreen.h"
#include "Input.h"
#include "Json.h"
#include "LevelManager.h"
#include "LevelMultiplayer.h"
#include "MultiplayerManager.h"
#include "Screen.h"
#include "Tank.h"
#include "TankType.h"
#include "TerrainManager.h"
#include "WeaponGeneral.h"
#include "WeaponType.h"
#include "WebsocketsManager.h"

namespace {

// Seconds per frame, so 50 frames make one second; the frame counts below build on that.
constexpr float STEP = 0.02f;

// Texts between two processes.
class Pipe {
public:
    // Holds the descriptor without owning it: copies are free to make, and closing is left to
    // OnlineMatch.
    explicit Pipe(int end) : end(end) {}

    void Write(const std::string& text) const {
        // The length goes first, because a stream keeps no borders between texts. Both ends are
        // the same program, so the raw size_t reads back alike.
        const size_t size = text.size();
        WriteAll(&size, sizeof(size));
        WriteAll(text.data(), size);
    }
    // Empty once the other side has gone.
    std::string Read() const {
        // An empty text can stand for the end because no real message is empty: even an empty list
        // is written as two brackets.
        size_t size = 0;
        std::string text;
        if (ReadAll(&size, sizeof(size))) {
            text.resize(size);
            ReadAll(text.data(), size);
        }
        return text;
    }

private:
    void WriteAll(const void* data, size_t size) const {
        // write may take less than it was given, so the rest is offered again from where it
        // stopped.
        for (ssize_t count = 0; size > 0 && count >= 0; size -= static_cast<size_t>(count)) {
            count = write(end, data, size);
            data = static_cast<const char*>(data) + count;
        }
    }
    bool ReadAll(void* data, size_t size) const {
        while (size > 0) {
            const ssize_t count = read(end, data, size);
            // Zero means that the other side has closed, a negative number that reading failed;
            // either way the text can't be completed.
            if (count <= 0) {
                return false;
            }
            data = static_cast<char*>(data) + count;
            size -= static_cast<size_t>(count);
        }
        return true;
    }

    int end;
};

// Higher than the number of any turn, so the end counts as a new round after all others and also
// sorts last in the map of rounds.
constexpr int END = 1'000'000;  // the round in which a match is over

// How the match stands on one device when a turn begins.
struct Report {
    void Describe(Fields& fields) { FIELDS(round, before, after); }

    // "before" is what the device had calculated itself up to the frame before the turn, "after"
    // is what holds once the turn has begun.
    int round = 0;
    std::string before, after;  // the master's word
};

// What a device and the server hand each other for each frame.
struct Parcel {
    // Packets go both ways. isPaused is set by the server alone; the last three fields are filled
    // by the device alone.
    void Describe(Fields& fields) { FIELDS(packets, isPaused, hasLeft, reports, refusals); }

    std::vector<std::string> packets;
    bool isPaused = false;
    bool hasLeft = false;
    std::vector<Report> reports;
    std::vector<std::string> refusals;  // of what others have sent
};

// A connection that is nothing but two queues, filled and emptied by Device. It claims to be open
// even when the server cuts the device off, so the game can notice a cut only by the silence.
class ParcelConnection : public IMatchConnection {
public:
    void Open() override {}
    void Close() override {}
    bool IsOpen() const override { return true; }
    void Send(const std::string& packet) override { outbox.push_back(packet); }
    // Oldest first, one packet a call; nullopt tells the caller that nothing is left for now.
    std::optional<std::string> Receive() override {
        if (inbox.empty()) {
            return std::nullopt;
        }
        std::string packet = std::move(inbox.front());
        inbox.pop_front();
        return packet;
    }

    std::deque<std::string> inbox;
    std::vector<std::string> outbox;
};

// A player who drives, picks, aims, shoots and taps by chance.
class Player {
public:
    explicit Player(uint32_t seed) : chances(seed) {}

    void Play(LevelMultiplayer& level) {
        // Called once a frame. plan counts the frames of his own turn and falls back to 0 as soon
        // as he may not act, so each turn starts the schedule anew.
        Tank* const tank = level.PlayerTank();
        if (!level.IsMyTargeting() || !tank || !tank->IsAlive() || tank->IsReadyForShot()) {
            plan = 0;
            // The upper bound of an integer Range is left out, so this is one chance in a hundred
            // for each frame.
            if (chances.Range(0, 100) == 0) {
                level.OnDownTap();
            }
            return;
        }
        ++plan;
        if (plan == 10) {
            tank->SetMovingState(chances.Range(0, 2) == 0 ? MovingState::MoveLeft : MovingState::MoveRight);
            // Lies between 11 and 129, always after the frame in which it is drawn, so the braking
            // can't be missed. With 60 drawn he drives from frame 10, brakes at 70, picks and aims
            // at 110 and fires at 120, 2.4 seconds into his turn.
            driveEnd = 10 + chances.Range(1, 120);
        } else if (plan == driveEnd) {
            // The 40 frames between braking and aiming give the tank 0.8 seconds to come to rest.
            tank->SetMovingState(MovingState::Braking);
        } else if (plan == driveEnd + 40) {
            if (!tank->availableWeapons.empty()) {
                IGameScreen::Current()->ChangeWeaponOn(tank, Choose(tank->availableWeapons), -1);
            }
            const float angle = chances.Range(35.0f, 75.0f);
            // A tank on the right aims the other way, so its angle is mirrored: 60 degrees become
            // 120.
            level.OnDragWeapon(chances.Range(0.5f, 1.0f), tank->IsRightTank ? 180 - angle : angle);
        } else if (plan == driveEnd + 50) {
            tank->SetIsReadyForShot(true);
            level.MultiplayerFire(*tank);
        }
    }

private:
    // He can't wait for a lucky shot, and has no reason to leave out the first weapon.
    WeaponType Choose(const WeaponBar& bar) {
        // The bar must not be empty, which Play has checked. Without a lucky shot, half of the
        // choices are the first weapon; the other half may hit on it too.
        return FindOnBar(bar, WeaponType::LuckyShot) ? WeaponType::LuckyShot
               : chances.Range(0, 2) == 0            ? bar.front()->type
                                                     : RandomObject(bar, chances)->type;
    }

    // His own generator, so that his choices take nothing from the random numbers of the game.
    RandomGenerator chances;
    int plan = 0;
    int driveEnd = 0;
};

// Gives a text such as "80 100 ground 1f3a", which can be compared as a whole; GroundOf relies on
// the word "ground".
std::string Describe(const LevelMultiplayer& level) {
    std::string text;
    for (Tank* tank : level.Tanks()) {
        text += fmt::format("{} ", tank->HealthPoints());
    }
    uint64_t ground = 0;
    for (const Vector2& point : TerrainManager::Instance()->CurrentTerrain()->StartTerrainPoints()) {
        // Takes the exact bits of each height, so even the smallest difference in a float shows.
        // Multiplying by 31 makes the order of the points count, and the unsigned overflow simply
        // wraps.
        ground = ground * 31 + std::bit_cast<uint32_t>(point.y);
    }
    return text + fmt::format("ground {:x}", ground);
}

// The game on one device, frame by frame as the server lets it.
class Device {
public:
    Device(const std::string& id, uint32_t seed, TankType tank, Pipe server)
        : server(server), player(seed), tank(tank) {
        // Setting an empty sink first is the way to get hold of the old one, which goes on
        // printing whatever is not a refusal.
        const Log::Sink print = Log::SetSink({});
        Log::SetSink([this, print](Log::Level level, const std::string& message) {
            if (message.ends_with("left out")) {
                answer.refusals.push_back(message);
            } else {
                print(level, message);
            }
        });
        Resources::SetFolder(BuiltContentFolder());
        Input::Reset();
        Screen::SetSize(1280, 720);
        CustomPrefs::DeleteAll();
        // The same id that the server writes into the start message; by it the game finds out
        // which of the players it is itself.
        CustomPrefs::SetString("device_id", id);
        Random::Seed(seed);
        // Identity, seed and connection are set before the scene loads, so that everything that
        // starts with it finds them.
        WebsocketsManager::connection = connection;
        world.LoadScene("scenes/Main");
    }

    void Run() {
        // One list of parcels in, one list of answers of the same length out; the server pairs
        // them by position. An empty text means that the server has hung up and ends the process.
        for (std::string text = server.Read(); !text.empty(); text = server.Read()) {
            std::vector<Parcel> answers;
            const auto parcels = Json::Deserialize<std::vector<Parcel>>(text);
            for (const Parcel& parcel : *parcels) {
                answers.push_back(Play(parcel));
            }
            server.Write(Json::Serialize(answers));
        }
    }

private:
    Parcel Play(const Parcel& parcel) {
        // Packets are queued even for a paused device; they wait in the inbox until it steps
        // again.
        connection->inbox.insert(connection->inbox.end(), parcel.packets.begin(), parcel.packets.end());
        // The clock also runs on during a pause, as it does for a player whose phone is locked.
        now = now + TimeSpan::FromSeconds(STEP);
        Clock::Set(now);
        // The world is told only when the state changes, not in each frame.
        if (parcel.isPaused != isPaused) {
            isPaused = parcel.isPaused;
            world.SetPaused(isPaused);
        }
        if (!isPaused) {
            PlayFrame();
        }
        // Both exchanges leave empty lists behind, so nothing is handed over twice.
        answer.packets = std::exchange(connection->outbox, {});
        return std::exchange(answer, {});
    }

    void PlayFrame() {
        world.Step(STEP);
        // Asked once only; otherwise a device that falls back into the menu would ask for another
        // match.
        if (!wasMatchAsked && GameManager::Instance()->CurrentGameState() == GameState::Menu) {
            wasMatchAsked = true;
            LevelManager::Instance()->currentSessionTankTypeLeftPlayer =
                tank == TankType::None ? RandomObject(ContentManager::Instance()->allTanks).type : tank;
            WebsocketsManager::Instance()->SendMatchEvent();
        }
        // Has to come before the check for a level, because the way back into a match begins in
        // the menu, where there is none.
        TakePartAgain();
        auto* const level = dynamic_cast<LevelMultiplayer*>(LevelManager::Instance()->CurrentLevel());
        if (!level || level->CurrentLevelState() <= LevelState::Prepare) {
            return;
        }
        player.Play(*level);
        const bool isFinished = level->CurrentLevelState() == LevelState::Finish;
        const int round = isFinished ? END : level->RoundNumber();
        // Each round counts once. The number is noted even when no report follows, so a device
        // that returns late in a turn doesn't report that turn afterwards.
        if ((isFinished || level->IsTargeting()) && round > reportedRound) {
            reportedRound = round;
            // Who comes back in the middle of a turn finds what has happened in it.
            if (isFinished || level->CurrentTimerTime() < 1) {
                answer.reports.push_back({round, before, Describe(*level)});
            }
        }
        // Kept at the end of each frame. If a turn begins in frame 900, the report holds the state
        // of frame 899 as "before" and that of 900 as "after".
        before = Describe(*level);
    }

    // Whoever reads that the connection is lost presses OK, and comes back as soon as he can.
    void TakePartAgain() {
        constexpr int PATIENCE = 50;
        MultiplayerManager& manager = *MultiplayerManager::Instance();
        const bool isInMenu = GameManager::Instance()->CurrentGameState() == GameState::Menu;
        answer.hasLeft = manager.IsPlayerAfterDisconnect && isInMenu;
        // The frames are counted only while the match is lost, and he acts in every 50th, once a
        // second. So closing the popup and returning are separate steps: for instance the popup in
        // frame 50 and the return in frame 100.
        if (!manager.IsPlayerAfterDisconnect || ++lostFrames % PATIENCE > 0) {
            return;
        }
        if (GUIPopup* const popup = GUIPopupManager::Instance()->AdditionalPopup()) {
            popup->Hide();
        } else if (isInMenu) {
            manager.ReturnToMatch();
        }
    }

    Pipe server;
    World world;
    std::shared_ptr<ParcelConnection> connection = std::make_shared<ParcelConnection>();
    Player player;
    TankType tank;  // None for any
    Parcel answer;
    // The same start for all devices. As each parcel adds one step, their clocks stay equal.
    DateTime now = DateTime(2030, 1, 1, 12, 0, 0, DateTime::Kind::Utc);
    std::string before;
    int reportedRound = 0;
    int lostFrames = 0;
    bool isPaused = false, wasMatchAsked = false;
};

// Each player is a process of his own; this one is the server between them.
class OnlineMatch {
public:
    // Longer than the longest match of 120,000 frames, so whoever is away for so long never comes
    // back.
    static constexpr int FOR_EVER = 1'000'000;

    struct Settings {
        uint32_t seed = 1;
        int players = 2;
        int delay = 4;               // of each message, in frames, ...
        int jitter = 0;              // ... and up to so many more
        int lostEvery = 0;           // messages
        bool areDeathsLost = false;  // the messages that tell them
        // Counted from the first frame of the processes, unlike the deserters' moments, which
        // count from the start of the match.
        int awayFrom = 0;            // frame from which on the last device ...
        int awayFor = 0;             // ... stands still for so many frames, ...
        bool isCutOff = false;       // ... or neither says nor hears anything
        TankType lastTank = TankType::None;
        bool isLastCheating = false;
        int deserters = 0;  // leave at some moment
    };

    explicit OnlineMatch(Settings settings) : settings(settings), chances(settings.seed) {
        for (int i = 0; i < settings.players; ++i) {
            int ends[2];
            // One pair of sockets carries both directions: ends[0] stays with the server, ends[1]
            // goes to the device.
            socketpair(AF_UNIX, SOCK_STREAM, 0, ends);
            const std::string id = std::to_string(i);
            // The game keeps its managers in statics, so two devices can't live in one process;
            // each child has its own copy of them.
            const pid_t process = fork();
            if (process == 0) {
                close(ends[0]);
                // The seeds never overlap between matches of the same size: seed 23 with two
                // players gives 46 and 47, seed 24 gives 48 and 49.
                Device(id, settings.seed * static_cast<uint32_t>(settings.players) + static_cast<uint32_t>(i),
                       i + 1 == settings.players ? settings.lastTank : TankType::None, Pipe(ends[1]))
                    .Run();
                // Leaves without the exit handlers and buffered output that the child has copied
                // from the test program.
                _exit(0);
            }
            close(ends[1]);
            sides.push_back({id, ends[0], process});
        }
        for (int i = 0; i < settings.deserters; ++i) {
            // A moment in the first 100 seconds. The set keeps them sorted, so the next one is
            // always at its beginning.
            leavingFrames.insert(chances.Range(0, LONGEST_STAY));
        }
    }
    ~OnlineMatch() {
        while (!sides.empty()) {
            End(sides.size() - 1);
        }
    }

    // Before a message can arrive, nobody has to wait for the others.
    void Play() {
        constexpr int LONGEST = 50 * 60 * 40;
        constexpr int LONGEST_TURN = 50 * 60 * 3;
        // Three ways to stop: 40 minutes of play, three minutes without a report from any device,
        // or the end on all of them.
        while (frame < LONGEST && frame - lastReportFrame < LONGEST_TURN && !IsOver()) {
            if (matchStart > 0 && !leavingFrames.empty() && frame - matchStart >= *leavingFrames.begin()) {
                leavingFrames.erase(leavingFrames.begin());
                // Done between two batches, since End removes a side and would spoil the
                // references used while answers are taken. Any device may be hit, even the first.
                Desert(static_cast<size_t>(chances.Range(0, static_cast<int>(sides.size()))));
            }
            if (settings.awayFor == FOR_EVER && sides.back().hasLeft) {
                Desert(sides.size() - 1);
            }
            // All devices get their parcels before the first answer is read, so they calculate at
            // the same time.
            for (Side& side : sides) {
                Pipe(side.end).Write(Json::Serialize(NextParcels(side)));
            }
            std::vector<std::vector<Parcel>> answers;
            for (const Side& side : sides) {
                const auto answer = Json::Deserialize<std::vector<Parcel>>(Pipe(side.end).Read());
                // A device that has crashed closes its socket; Read then gives an empty text,
                // which is no list.
                ASSERT_TRUE(answer) << "device " << side.id << " has gone, frame " << frame;
                answers.push_back(*answer);
            }
            // Frame by frame, and within a frame in the order of the sides, just as the server
            // would have received it. That keeps the mail sorted and the drawing of chances
            // repeatable.
            for (size_t i = 0; i < answers[0].size(); ++i, ++frame) {
                for (size_t side = 0; side < sides.size(); ++side) {
                    Take(answers[side][i], sides[side]);
                }
            }
        }
        EXPECT_LT(frame - lastReportFrame, LONGEST_TURN) << "the match stands still";
        Compare();
    }

    size_t RoundCount() const { return sides[0].rounds.size(); }
    size_t DeviceCount() const { return sides.size(); }
    int corrections = 0;  // rounds in which a device had calculated another ground than the first one

private:
    static constexpr int LONGEST_STAY = 50 * 100;

    struct Side {
        std::string id;
        int end = 0;
        pid_t process = 0;
        std::deque<std::pair<int, std::string>> mail = {};  // with the frame in which it arrives
        std::string pregameInfo = {};
        std::map<int, Report> rounds = {};
        bool hasLeft = false;
    };

    // hasLeft is renewed with each answer, so a device that has found its way back counts as
    // playing again.
    bool IsOver() const {
        return std::ranges::all_of(sides, [](const Side& side) { return side.rounds.contains(END) || side.hasLeft; });
    }

    std::vector<Parcel> NextParcels(Side& side) const {
        // A message sent in frame 100 with a delay of 4 arrives in 104 at the earliest, so frames
        // 100 to 103 can be handed out at once. The delay must be at least 1, or no frame would
        // ever be played.
        std::vector<Parcel> parcels(static_cast<size_t>(settings.delay));
        for (int at = frame; Parcel & parcel : parcels) {
            // Only a pause is told to the device. One that is cut off plays on and merely loses
            // its messages.
            parcel.isPaused = !settings.isCutOff && IsAway(side, at);
            // Arrivals never decrease within the mail, so looking at the front is enough.
            while (!side.mail.empty() && side.mail.front().first <= at) {
                parcel.packets.push_back(std::move(side.mail.front().second));
                side.mail.pop_front();
            }
            ++at;
        }
        return parcels;
    }

    bool IsAway(const Side& side, int at) const {
        // The first frame counts and the last doesn't: from 1500 for 250 means frames 1500 to
        // 1749, five seconds.
        return &side == &sides.back() && at >= settings.awayFrom && at < settings.awayFrom + settings.awayFor;
    }

    // Judged when a message is sent, not when it arrives: what was already under way still gets
    // through, and what falls into the gap is lost and not delivered later.
    bool IsCutOff(const Side& side) const { return settings.isCutOff && IsAway(side, frame); }

    void End(size_t number) {
        const Side& side = sides[number];
        // Ends the device's waiting Read with an empty text. Its process then exits, and only then
        // can waitpid return.
        shutdown(side.end, SHUT_RDWR);  // other devices have copies of this end
        close(side.end);
        waitpid(side.process, nullptr, 0);
        sides.erase(sides.begin() + static_cast<std::ptrdiff_t>(number));
    }

    void Desert(size_t number) {
        MultiplayerEventMessageLeavingMatch message;
        message.deserterId = sides[number].id;
        // Ended before the message goes out, so that it is addressed only to those who remain; the
        // id has to be copied first.
        End(number);
        SendAll(WriteJson(FieldType<MultiplayerEventMessageLeavingMatch>::Write(message)));
    }

    void Take(const Parcel& answer, Side& side) {
        for (const Report& report : answer.reports) {
            side.rounds[report.round] = report;
            lastReportFrame = frame;
        }
        side.hasLeft = answer.hasLeft;
        // Among honest players nobody may refuse a message. With a cheat refusals are expected, so
        // they are not checked.
        if (!settings.isLastCheating) {
            EXPECT_EQ(answer.refusals, std::vector<std::string>()) << "frame " << frame;
        }
        for (const std::string& packet : answer.packets) {
            std::string error;
            const Value message = ParseJson(packet, error);
            // Messages between players carry a "key" and are passed on. Those without one are for
            // the server itself, which here answers only the request for a match.
            if (message.Has("key")) {
                if (!IsLost(message) && !IsCutOff(side)) {
                    SendAll(settings.isLastCheating ? Cheat(message, side) : packet, &side);
                }
            } else if (message["code"].AsInteger() == MATCH_REQUEST) {
                side.pregameInfo = packet;
                // The match starts as soon as the last of the players has asked.
                if (std::ranges::none_of(sides, [](const Side& each) { return each.pregameInfo.empty(); })) {
                    StartMatch();
                }
            }
        }
    }

    // The last player claims shots that he can't have fired. What he really did follows when nobody answers.
    std::string Cheat(Value message, const Side& side) {
        const int64_t key = message["key"].AsInteger();
        const int64_t round = message["RoundNumber"].AsInteger();
        if (key == GeneralFireMessage().key) {
            const Value& approved = message["FireMessage"];
            // The approved shot must carry the values he really had, which were stored below
            // before the lie was put in.
            const Value& shot = shots[approved["RoundNumber"].AsInteger()];
            for (const char* const name : {"WeaponType", "WeaponLevel", "Position"}) {
                EXPECT_TRUE(approved[name] == shot[name]) << name << " " << WriteJson(approved);
            }
        } else if (key == FireMessage().key && &side == &sides.back() && shots.emplace(round, message).second) {
            const Value::Member claims[] = {{"WeaponType", static_cast<int>(WeaponType::Railgun)},
                                            {"WeaponLevel", 100},
                                            {"Position", Value::List{0, 20'000, 0}}};
            // Neighbouring rounds share a claim, so someone who shoots in every other round goes
            // through all three: round 2 lies about the level, 4 about the position, 6 about the
            // weapon.
            const auto& [name, value] = claims[round / 2 % 3];
            message.Set(name, value);
        }
        return WriteJson(message);
    }

    bool IsLost(const Value& message) {
        // Has comes first, so a message without health isn't taken for a death.
        const bool isDeath = message.Has("healthPoints") && message["healthPoints"].AsInteger() == 0;
        return (settings.areDeathsLost && isDeath) ||
               (settings.lostEvery > 0 && ++messageCount % settings.lostEvery == 0);
    }

    // Never overtaken by a later one.
    void SendAll(const std::string& packet, const Side* sender = nullptr) {
        for (Side& side : sides) {
            if (&side != sender && !IsCutOff(side)) {
                const int jitter = settings.jitter > 0 ? chances.Range(0, settings.jitter + 1) : 0;
                const int arrival = frame + settings.delay + jitter;
                // A message of frame 100 with delay 4 and jitter 3 arrives in 107. The next, of
                // frame 101 without jitter, would arrive in 105 and is held back to 107.
                side.mail.emplace_back(side.mail.empty() ? arrival : std::max(arrival, side.mail.back().first), packet);
            }
        }
    }

    void StartMatch() {
        matchStart = frame;
        std::string players;
        for (size_t i = 0; i < sides.size(); ++i) {
            std::string info = sides[i].pregameInfo;
            const std::string name = R"("nickname":")";
            // Half of a surrogate pair, as it remains when a name is cut inside an emoji. It is
            // put into the raw text as an escape, so each device has to cope with it when it reads
            // the packet.
            info.insert(info.find(name) + name.size(), R"(Rusty\ud83d)");  // the server has cut it
            players +=
                fmt::format(R"({}{{"id":"{}","masterId":{},"info":{}}})", i > 0 ? "," : "", sides[i].id, i + 1, info);
        }
        SendAll(fmt::format(R"({{"code":{},"match":{{"id":"m","players":[{}]}}}})", static_cast<int>(MATCH_START),
                            players));
    }

    // Health is told, not calculated.
    static std::string GroundOf(const std::string& report) { return report.substr(report.find("ground")); }

    void Compare() {
        for (const Side& side : std::span(sides).subspan(1)) {
            // Only rounds that both devices have reported are compared, since one that was away
            // misses some.
            for (const auto& [round, report] : sides[0].rounds) {
                const auto there = side.rounds.find(round);
                if (there != side.rounds.end()) {
                    EXPECT_EQ(report.after, there->second.after) << "round " << round << ", device " << side.id;
                    // A difference here is no failure: the device had calculated another ground
                    // but took over the right one at the start of the turn.
                    corrections += GroundOf(report.after) != GroundOf(there->second.before);
                }
            }
        }
    }

    Settings settings;
    RandomGenerator chances;
    std::vector<Side> sides;
    std::set<int> leavingFrames;     // counted from the start of the match
    std::map<int64_t, Value> shots;  // of who cheats, by their rounds
    int matchStart = 0;
    int frame = 0;
    int lastReportFrame = 0;
    int messageCount = 0;
};

TEST(OnlineMatchTest, StaysEqualOnBothDevices) {
    OnlineMatch match({.seed = 23, .jitter = 3, .lastTank = TankType::Rocket});
    match.Play();
    EXPECT_GT(match.RoundCount(), 3u);
    // No message is lost here, so each device must arrive at the same ground by itself.
    EXPECT_EQ(match.corrections, 0);
}

TEST(OnlineMatchTest, SurvivesDelaysLossesAndAPause) {
    // Losses may lead to other grounds for a while, so corrections are allowed and only the state
    // after each turn has to agree.
    OnlineMatch match({.seed = 1, .jitter = 10, .lostEvery = 29, .awayFrom = 1500, .awayFor = 250});
    match.Play();
    EXPECT_GT(match.RoundCount(), 3u);
}

TEST(OnlineMatchTest, WhoWasAwayShootsWithWhatIsLeft) {
    // The same 80 seconds of absence twice: once the device stands still, once it plays on
    // unheard.
    for (const bool isCutOff : {false, true}) {
        OnlineMatch match({.seed = 12,
                           .jitter = 2,
                           .awayFrom = 1744,
                           .awayFor = 4000,
                           .isCutOff = isCutOff,
                           .lastTank = TankType::Rocket});
        match.Play();
        EXPECT_GT(match.RoundCount(), 6u);
    }
}

TEST(OnlineMatchTest, WhoComesBackTooLateSeesTheEnd) {
    OnlineMatch match({.seed = 3, .jitter = 2, .awayFrom = 1500, .awayFor = 7000, .isCutOff = true});
    // No checks of its own: Play already demands that the match doesn't stand still and that the
    // reports agree.
    match.Play();
}

TEST(OnlineMatchTest, NobodyWaitsForEverForAWord) {
    OnlineMatch match({.seed = 3, .awayFrom = 1500, .awayFor = OnlineMatch::FOR_EVER, .isCutOff = true});
    match.Play();
    // Play removes the absent device once it is back in its menu and knows that the connection is
    // lost.
    EXPECT_EQ(match.DeviceCount(), 1u);
}

TEST(OnlineMatchTest, FourPlayersGoOnWithoutWhoLeaves) {
    OnlineMatch match({.seed = 5, .players = 4, .jitter = 3, .areDeathsLost = true, .deserters = 1});
    match.Play();
}

TEST(OnlineMatchTest, NobodyShootsWithWhatHeHasNot) {
    OnlineMatch match({.seed = 4, .isLastCheating = true});
    match.Play();
    // Seven reports, the end among them, cover at least six turns, and within rounds 1 to 6 all
    // three claims come up whether his rounds are odd or even.
    EXPECT_GT(match.RoundCount(), 6u);
}

// By hand: some minutes.
TEST(OnlineMatchTest, DISABLED_FiftyStayEqual) {
    for (uint32_t seed = 1; seed <= 50; ++seed) {
        // Seeds 1, 2 and 3 give 4, 6 and 2 players, with 1, 2 and 0 deserters; only matches of two
        // have somebody away.
        const int players = 2 + 2 * static_cast<int>(seed % 3);
        OnlineMatch match({.seed = seed,
                           .players = players,
                           .jitter = static_cast<int>(seed % 5),
                           .areDeathsLost = seed % 2 == 0,
                           .awayFrom = 1500,
                           .awayFor = players == 2 ? 4000 : 0,
                           .isCutOff = seed % 2 == 0,
                           .lastTank = seed % 4 == 0 ? TankType::Rocket : TankType::None,
                           .deserters = players / 2 - 1});
        match.Play();
        fmt::print("{}: {} rounds, {} corrected\n", seed, match.RoundCount(), match.corrections);
    }
}

}  // namespace

#include <gtest/gtest.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <deque>

#include "ArrayExtention.h"
#include "ContentManager.h"
#include "CustomPrefs.h"
#include "Folders.h"
#include "GUIManager.h"
#include "GameManager.h"
#include "IGameScreen.h"
#include "Input.h"
#include "Json.h"
#include "LevelManager.h"
#include "LevelMultiplayer.h"
#include "MultiplayerManager.h"
#include "Screen.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "WeaponGeneral.h"
#include "WebsocketsManager.h"

namespace {

constexpr float STEP = 0.02f;

// Texts between two processes.
class Pipe {
public:
    explicit Pipe(int end) : end(end) {}

    void Write(const std::string& text) const {
        const size_t size = text.size();
        WriteAll(&size, sizeof(size));
        WriteAll(text.data(), size);
    }
    // Empty once the other side has gone.
    std::string Read() const {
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
        for (ssize_t count = 0; size > 0 && count >= 0; size -= static_cast<size_t>(count)) {
            count = write(end, data, size);
            data = static_cast<const char*>(data) + count;
        }
    }
    bool ReadAll(void* data, size_t size) const {
        while (size > 0) {
            const ssize_t count = read(end, data, size);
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

constexpr int END = 1'000'000;  // the round in which a match is over

// How the match stands on one device when a turn begins.
struct Report {
    void Describe(Fields& fields) { FIELDS(round, before, after); }

    int round = 0;
    std::string before, after;  // the master's word
};

// What a device and the server hand each other for each frame.
struct Parcel {
    void Describe(Fields& fields) { FIELDS(packets, isPaused, reports); }

    std::vector<std::string> packets;
    bool isPaused = false;
    std::vector<Report> reports;
};

class ParcelConnection : public IMatchConnection {
public:
    void Open() override {}
    void Close() override {}
    bool IsOpen() const override { return true; }
    void Send(const std::string& packet) override { outbox.push_back(packet); }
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
        Tank* const tank = level.PlayerTank();
        if (!level.IsMyTargeting() || !tank || !tank->IsAlive() || tank->IsReadyForShot()) {
            plan = 0;
            if (chances.Range(0, 100) == 0) {
                level.OnDownTap();
            }
            return;
        }
        ++plan;
        if (plan == 10) {
            tank->SetMovingState(chances.Range(0, 2) == 0 ? MovingState::MoveLeft : MovingState::MoveRight);
            driveEnd = 10 + chances.Range(1, 120);
        } else if (plan == driveEnd) {
            tank->SetMovingState(MovingState::Braking);
        } else if (plan == driveEnd + 40) {
            const WeaponBar& bar = tank->availableWeapons;
            const size_t choice = bar.empty() ? 0 : static_cast<size_t>(chances.Range(0, static_cast<int>(bar.size())));
            if (!bar.empty()) {
                IGameScreen::Current()->ChangeWeaponOn(tank, bar[choice]->type, -1);
            }
            const float angle = chances.Range(35.0f, 75.0f);
            level.OnDragWeapon(chances.Range(0.5f, 1.0f), tank->IsRightTank ? 180 - angle : angle);
        } else if (plan == driveEnd + 50) {
            tank->SetIsReadyForShot(true);
            level.MultiplayerFire(*tank);
        }
    }

private:
    RandomGenerator chances;
    int plan = 0;
    int driveEnd = 0;
};

std::string Describe(const LevelMultiplayer& level) {
    std::string text;
    for (Tank* tank : level.Tanks()) {
        text += fmt::format("{} ", tank->HealthPoints());
    }
    uint64_t ground = 0;
    for (const Vector2& point : TerrainManager::Instance()->CurrentTerrain()->StartTerrainPoints()) {
        ground = ground * 31 + std::bit_cast<uint32_t>(point.y);
    }
    return text + fmt::format("ground {:x}", ground);
}

// The game on one device, frame by frame as the server lets it.
class Device {
public:
    Device(int number, uint32_t seed, Pipe server) : server(server), player(seed * 2 + static_cast<uint32_t>(number)) {
        Resources::SetFolder(BuiltContentFolder());
        Input::Reset();
        Screen::SetSize(1280, 720);
        CustomPrefs::DeleteAll();
        CustomPrefs::SetString("device_id", number == 0 ? "first" : "second");
        Random::Seed(seed * 2 + static_cast<uint32_t>(number));
        WebsocketsManager::connection = connection;
        world.LoadScene("scenes/Main");
    }

    void Run() {
        for (std::string text = server.Read(); !text.empty(); text = server.Read()) {
            const Parcel parcel = *Json::Deserialize<Parcel>(text);
            connection->inbox.insert(connection->inbox.end(), parcel.packets.begin(), parcel.packets.end());
            answer = {};
            now = now + TimeSpan::FromSeconds(STEP);
            Clock::Set(now);
            if (parcel.isPaused != isPaused) {
                isPaused = parcel.isPaused;
                world.SetPaused(isPaused);
            }
            if (!isPaused) {
                PlayFrame();
            }
            answer.packets = std::exchange(connection->outbox, {});
            server.Write(Json::Serialize(answer));
        }
    }

private:
    void PlayFrame() {
        world.Step(STEP);
        if (!wasMatchAsked && GameManager::Instance()->CurrentGameState() == GameState::Menu) {
            wasMatchAsked = true;
            LevelManager::Instance()->currentSessionTankTypeLeftPlayer =
                RandomObject(ContentManager::Instance()->allTanks).type;
            WebsocketsManager::Instance()->SendMatchEvent();
        }
        auto* const level = dynamic_cast<LevelMultiplayer*>(LevelManager::Instance()->CurrentLevel());
        if (!level || level->CurrentLevelState() <= LevelState::Prepare) {
            return;
        }
        player.Play(*level);
        const bool isFinished = level->CurrentLevelState() == LevelState::Finish;
        const int round = isFinished ? END : level->RoundNumber();
        if ((isFinished || level->IsTargeting()) && round > reportedRound) {
            reportedRound = round;
            answer.reports.push_back({round, before, Describe(*level)});
        }
        before = Describe(*level);
    }

    Pipe server;
    World world;
    std::shared_ptr<ParcelConnection> connection = std::make_shared<ParcelConnection>();
    Player player;
    Parcel answer;
    DateTime now = DateTime(2030, 1, 1, 12, 0, 0, DateTime::Kind::Utc);
    std::string before;
    int reportedRound = 0;
    bool isPaused = false, wasMatchAsked = false;
};

// Two processes play each other; this one is the server between them.
class OnlineMatch {
public:
    struct Settings {
        uint32_t seed = 1;
        int delay = 4;       // of each message, in frames, ...
        int jitter = 0;      // ... and up to so many more
        int lostEvery = 0;   // messages
        int pausedFrom = 0;  // frame in which the second device stands still for five seconds
    };

    explicit OnlineMatch(Settings settings) : settings(settings), chances(settings.seed) {
        for (int i = 0; i < 2; ++i) {
            int ends[2];
            socketpair(AF_UNIX, SOCK_STREAM, 0, ends);
            const pid_t process = fork();
            if (process == 0) {
                close(ends[0]);
                Device(i, settings.seed, Pipe(ends[1])).Run();
                _exit(0);
            }
            close(ends[1]);
            sides[i].end = ends[0];
            sides[i].process = process;
        }
    }
    ~OnlineMatch() {
        for (const Side& side : sides) {
            shutdown(side.end, SHUT_RDWR);  // the other device has a copy of this end
            close(side.end);
            waitpid(side.process, nullptr, 0);
        }
    }

    void Play() {
        constexpr int LONGEST = 50 * 60 * 40;
        for (frame = 0; frame < LONGEST && !IsOver(); ++frame) {
            for (Side& side : sides) {
                Parcel parcel;
                const bool isPaused = settings.pausedFrom > 0 && &side == &sides[1] && frame >= settings.pausedFrom &&
                                      frame < settings.pausedFrom + 250;
                parcel.isPaused = isPaused;
                while (!side.mail.empty() && side.mail.front().first <= frame) {
                    parcel.packets.push_back(std::move(side.mail.front().second));
                    side.mail.pop_front();
                }
                Pipe(side.end).Write(Json::Serialize(parcel));
            }
            for (int i = 0; i < 2; ++i) {
                const std::optional<Parcel> answer = Json::Deserialize<Parcel>(Pipe(sides[i].end).Read());
                ASSERT_TRUE(answer) << "a device has gone, frame " << frame;
                Take(*answer, i);
            }
        }
        Compare();
    }

    size_t RoundCount() const { return sides[0].rounds.size(); }
    int corrections = 0;  // rounds in which the second device had calculated something else

private:
    struct Side {
        int end = 0;
        pid_t process = 0;
        std::deque<std::pair<int, std::string>> mail;  // with the frame in which it arrives
        std::string pregameInfo;
        std::map<int, Report> rounds;
    };

    bool IsOver() const {
        return std::ranges::all_of(sides, [](const Side& side) { return side.rounds.contains(END); });
    }

    void Take(const Parcel& answer, int number) {
        Side& side = sides[number];
        Side& other = sides[1 - number];
        for (const Report& report : answer.reports) {
            side.rounds[report.round] = report;
        }
        for (const std::string& packet : answer.packets) {
            std::string error;
            const Value message = ParseJson(packet, error);
            if (message.Has("key")) {
                if (settings.lostEvery == 0 || ++messageCount % settings.lostEvery != 0) {
                    Send(other, packet);
                }
            } else if (message["code"].AsInteger() == MATCH_REQUEST) {
                side.pregameInfo = packet;
                if (!other.pregameInfo.empty()) {
                    StartMatch();
                }
            }
        }
    }

    // Never overtaken by a later one.
    void Send(Side& side, const std::string& packet) {
        const int arrival = frame + settings.delay + (settings.jitter > 0 ? chances.Range(0, settings.jitter + 1) : 0);
        side.mail.emplace_back(side.mail.empty() ? arrival : std::max(arrival, side.mail.back().first), packet);
    }

    void StartMatch() {
        const std::string start = fmt::format(
            R"({{"code":{},"match":{{"id":"m","players":[{{"id":"first","masterId":1,"info":{}}},{{"id":"second","masterId":2,"info":{}}}]}}}})",
            static_cast<int>(MATCH_START), sides[0].pregameInfo, sides[1].pregameInfo);
        for (Side& side : sides) {
            Send(side, start);
        }
    }

    void Compare() {
        EXPECT_TRUE(IsOver()) << "the match never ended";
        for (const auto& [round, report] : sides[0].rounds) {
            const auto there = sides[1].rounds.find(round);
            if (there != sides[1].rounds.end()) {
                EXPECT_EQ(report.after, there->second.after) << "round " << round;
                corrections += report.after != there->second.before;
            }
        }
    }

    Settings settings;
    RandomGenerator chances;
    Side sides[2];
    int frame = 0;
    int messageCount = 0;
};

TEST(OnlineMatchTest, StaysEqualOnBothDevices) {
    OnlineMatch match({.seed = 23, .jitter = 3});
    match.Play();
    EXPECT_GT(match.RoundCount(), 3u);
    EXPECT_LT(match.corrections, 3);
}

TEST(OnlineMatchTest, SurvivesDelaysLossesAndAPause) {
    OnlineMatch match({.seed = 1, .jitter = 10, .lostEvery = 29, .pausedFrom = 1500});
    match.Play();
    EXPECT_GT(match.RoundCount(), 3u);
}

// By hand: some minutes.
TEST(OnlineMatchTest, DISABLED_FiftyStayEqual) {
    for (uint32_t seed = 1; seed <= 50; ++seed) {
        OnlineMatch match({.seed = seed, .jitter = static_cast<int>(seed % 5)});
        match.Play();
        fmt::print("{}: {} rounds, {} corrected\n", seed, match.RoundCount(), match.corrections);
    }
}

}  // namespace

/*
 * Turns a text script into calls on the running game. Play has the whole script read and checked
 * first, then runs its lines in order, each through the member function that belongs to its first
 * word. Most actions only change the game's state or its input; the clock moves on in RunFrames,
 * which the waiting, touching and picture actions call. Mistakes are logged as errors, and the log
 * sink set in the constructor counts them, which decides what Play returns.
 */
#include "ProbeScript.h"

#include <cstdlib>
#include <iomanip>
#include <map>
#include <sstream>

#include "DateTime.h"
#include "DrawSystem.h"
#include "EffectOnTerrain.h"
#include "EnumNames.h"
#include "Files.h"
#include "GUIManager.h"
#include "GUIScreenManager.h"
#include "GameManager.h"
#include "IBattle.h"
#include "Input.h"
#include "LevelManager.h"
#include "MenuEvents.h"
#include "PopupType.h"
#include "Preferences.h"
#include "Random.h"
#include "Resources.h"
#include "Screen.h"
#include "ServicePanel.h"
#include "StartGame.h"
#include "StringExtension.h"
#include "Tank.h"
#include "TankType.h"
#include "TerrainManager.h"
#include "WebRequest.h"

namespace fs = std::filesystem;

namespace {

// Places in scripts are those of a window of this size, from the upper left.
constexpr int WIDTH = 2208, HEIGHT = 1242;
// In seconds, which RunFrames turns into whole frames: with a step of 0.02 the finger would stay
// down for 3.
constexpr float TAP_LENGTH = 0.06f;
// Behind the lessons with which a newcomer begins.
constexpr const char* BATTLES_KEY = "Battles";
constexpr int BATTLES = 3;

fs::path NewFolder() {
    // mkdtemp writes the final name over the six X, so it needs a string it may change. It returns
    // null on failure, and the path is then empty.
    std::string name = fs::temp_directory_path() / "probe-XXXXXX";
    return mkdtemp(name.data()) ? fs::path(name) : fs::path();
}

// Without what follows a #. A quoted word keeps its first quote, which tells a text from a number.
std::vector<std::string> SplitWords(const std::string& line) {
    std::vector<std::string> words;
    std::istringstream stream(line);
    // A # counts only where a word would begin: "tap 10 20 # left" gives three words, but "a#b"
    // stays whole.
    while (stream >> std::ws && !stream.eof() && stream.peek() != '#') {
        // Asked before the word is read, as std::quoted takes the quotes away.
        const bool isQuoted = stream.peek() == '"';
        std::string word;
        stream >> std::quoted(word);
        words.push_back(isQuoted ? '"' + word : word);
    }
    return words;
}

std::string WithoutQuote(const std::string& word) { return word.starts_with('"') ? word.substr(1) : word; }

}  // namespace

// Opens the game but runs no frame yet, so a script's first lines can still change what the game
// finds when it starts.
ProbeScript::ProbeScript(fs::path script, fs::path pictures, const fs::path& content)
    : script(std::move(script)),
      pictures(std::move(pictures)),
      content(content),
      playerFolder(NewFolder()),
      firstMoment(2026, 1, 5, 12, 0, 0, DateTime::Kind::Utc) {
    setenv("TZ", "UTC", true);
    WebRequest::SetNetworkReachable(true);
    // Before OpenGame, so that anything drawn at random while opening is repeatable too.
    Random::Seed(1);
    OpenGame(WIDTH, HEIGHT);
    // Set here and not in OpenGame: after "newcomer", a restart doesn't bring the key back.
    Preferences::SetInt(BATTLES_KEY, BATTLES);
    // The sink passes each message on to the one it replaces. It holds this object's address, so
    // the destructor has to take it out.
    formerSink = Log::SetSink([this](Log::Level level, const std::string& message) {
        errorCount += level == Log::Level::Error;
        formerSink(level, message);
    });
}

// Takes back the overrides of network, clock and log, which are global and would outlast this
// object.
ProbeScript::~ProbeScript() {
    WebRequest::SetNetworkReachable(std::nullopt);
    Clock::Set(std::nullopt);
    Log::SetSink(formerSink);
    // The preferences are closed before the folder of this run is deleted.
    Preferences::Close();
    // With an error code, remove_all doesn't throw when a file can't be deleted; an exception
    // leaving a destructor would end the program.
    std::error_code ignored;
    fs::remove_all(playerFolder, ignored);
}

// Serves the first start and each restart. Both use the same player folder, so what was saved
// before a restart is still there after it.
void ProbeScript::OpenGame(int width, int height) {
    application.reset();
    application.emplace(ApplicationOptions{.title = "Probe",
                                           .width = width,
                                           .height = height,
                                           .isVisible = false,
                                           .hasFixedClock = true,
                                           .contentFolder = content,
                                           .playerFolder = playerFolder});
    // Only pictures are drawn: that takes longer than all the rest.
    application->GetWorld().System<DrawSystem>().isDrawing = false;
    // Makes the next frame call StartGame, so preferences, the store or the first scene can be set
    // before it.
    isStarted = false;
}

// A failed action doesn't stop the script: later lines still run, and the errors are judged at the
// end. Only isOver ends it early, when the game has quit.
bool ProbeScript::Play() {
    const std::vector<Line> lines = Read();
    for (size_t i = 0; i < lines.size() && !isOver; ++i) {
        // Actions receive only their values, so this is how Report learns which line they belong
        // to.
        currentLine = lines[i].number;
        (this->*lines[i].action->play)(lines[i].values);
    }
    return errorCount == 0;
}

// Nothing when any line is wrong.
std::vector<ProbeScript::Line> ProbeScript::Read() const {
    // The number is how many values must follow the action's word, no more and no fewer. The table
    // is static because each Line keeps a pointer into it after Read has returned.
    static const std::map<std::string, Action> ACTIONS{
        {"window", {2, &ProbeScript::Window}},     {"seed", {1, &ProbeScript::Seed}},
        {"prefer", {2, &ProbeScript::Prefer}},     {"expect", {2, &ProbeScript::Expect}},
        {"wait", {1, &ProbeScript::Wait}},         {"tap", {2, &ProbeScript::Tap}},
        {"drag", {5, &ProbeScript::Drag}},         {"picture", {1, &ProbeScript::TakePicture}},
        {"quit", {0, &ProbeScript::Quit}},         {"press", {3, &ProbeScript::Press}},
        {"move", {3, &ProbeScript::Move}},         {"release", {3, &ProbeScript::Release}},
        {"wheel", {1, &ProbeScript::Wheel}},       {"lay", {2, &ProbeScript::Lay}},
        {"arm", {2, &ProbeScript::Arm}},           {"clock", {2, &ProbeScript::SetClock}},
        {"restart", {0, &ProbeScript::Restart}},   {"newcomer", {0, &ProbeScript::BeNewcomer}},
        {"start", {3, &ProbeScript::StartBattle}}, {"win", {0, &ProbeScript::Win}},
        {"store", {0, &ProbeScript::AttachStore}}, {"popup", {1, &ProbeScript::OpenPopup}},
        {"type", {1, &ProbeScript::Type}},         {"splash", {0, &ProbeScript::Splash}},
        {"panel", {1, &ProbeScript::ShowPanel}},   {"steer", {1, &ProbeScript::Steer}},
    };
    const std::optional<std::string> text = ReadFile(script);
    // The error alone makes Play fail; reading goes on with an empty text, which gives no lines.
    if (!text) {
        Log::Error("{} can't be read", script.string());
    }
    std::istringstream stream(text.value_or(""));
    std::vector<Line> lines;
    int number = 0;
    // Reading continues after a wrong line, so one run reports all such mistakes, and none of the
    // script is played.
    bool isRight = true;
    for (std::string line; std::getline(stream, line);) {
        // Empty lines and comments count too, to match the numbers an editor shows.
        ++number;
        Words words = SplitWords(line);
        if (words.empty()) {
            continue;
        }
        const auto action = ACTIONS.find(words[0]);
        words.erase(words.begin());
        if (action == ACTIONS.end() || words.size() != action->second.valueCount) {
            // Passes its own number, as currentLine is set only while playing.
            Report(number, action == ACTIONS.end() ? "there is no such action"
                                                   : fmt::format("expected {} values", action->second.valueCount));
            isRight = false;
            continue;
        }
        lines.push_back({number, &action->second, std::move(words)});
    }
    return isRight ? lines : std::vector<Line>();
}

// Logging is enough to fail the run, since the sink counts each error.
void ProbeScript::Report(int line, const std::string& message) const {
    Log::Error("{}:{}: {}", script.string(), line, message);
}

// Anything that isn't a number is reported and read as 0, so the action still runs. Read checks
// only how many values there are, so this shows up during play.
float ProbeScript::ToNumber(const std::string& word) const {
    const std::optional<float> number = NumberFromText<float>(word);
    if (!number) {
        Report(currentLine, fmt::format("\"{}\" is no number", word));
    }
    return number.value_or(0.0f);
}

int ProbeScript::ToFinger(const std::string& word) const { return static_cast<int>(ToNumber(word)); }

// Scales each axis by itself and turns y around, as the game counts it from the bottom. In a
// window of 1104 x 621, the place "552 0" becomes x = 552 / 2208 * 1104 = 276 and y = (1 - 0) *
// 621 = 621, the upper edge.
Vector2 ProbeScript::ToPixel(const std::string& x, const std::string& y) const {
    return {ToNumber(x) / WIDTH * static_cast<float>(Screen::Width()),
            (1 - ToNumber(y) / HEIGHT) * static_cast<float>(Screen::Height())};
}

// Runs at least one frame, so 0 means exactly one. With a step of 0.02, half a second is 25
// frames.
void ProbeScript::RunFrames(float seconds) {
    const float step = application->GetWorld().fixedStep;
    for (int left = std::max(RoundToInt(seconds / step), 1); left > 0 && !isOver; --left) {
        // Multiplied out from the frame count and not summed up, so rounding errors don't grow
        // over a long script. The first frame after a clock change stands at firstMoment itself.
        Clock::Set(firstMoment + TimeSpan::FromSeconds(static_cast<double>(step) * frameCount++));
        // Once for each opened game, and after the clock is set, so the start already sees the
        // script's date.
        if (!std::exchange(isStarted, true)) {
            StartGame(firstScene);
        }
        isOver = !application->RunFrame();
    }
}

// In pixels.
void ProbeScript::Window(const Words& values) {
    Screen::SetSize(static_cast<int>(ToNumber(values[0])), static_cast<int>(ToNumber(values[1])));
}

void ProbeScript::Seed(const Words& values) { Random::Seed(static_cast<uint32_t>(ToNumber(values[0]))); }

void ProbeScript::Prefer(const Words& values) {
    const std::string &key = values[0], &value = values[1];
    // Whole numbers are tried first, as they would also read as fractions. A quoted "3" still has
    // its first quote here, so it is saved as text.
    if (const std::optional<int32_t> whole = NumberFromText<int32_t>(value)) {
        Preferences::SetInt(key, *whole);
    } else if (const std::optional<float> number = NumberFromText<float>(value)) {
        Preferences::SetFloat(key, *number);
    } else {
        Preferences::SetText(key, WithoutQuote(value));
    }
}

void ProbeScript::BeNewcomer(const Words&) { Preferences::Delete(BATTLES_KEY); }

void ProbeScript::AttachStore(const Words&) { store.Attach(); }

// Read only by StartGame, so it matters before the first frame or for a later restart, and it
// stays set from then on.
void ProbeScript::Splash(const Words&) { firstScene = "scenes/health"; }

void ProbeScript::Expect(const Words& values) {
    const std::string &key = values[0], expected = WithoutQuote(values[1]);
    // A value of another kind reads as the default: nothing.
    const int32_t whole = Preferences::GetInt(key);
    const float number = Preferences::GetFloat(key);
    // The comparison is between texts: a saved 0.5 is found as "0.5" and doesn't match an expected
    // 0.50. A key without a value gives "0", the same as a saved zero.
    const std::string found = whole != 0    ? fmt::format("{}", whole)
                              : number != 0 ? fmt::format("{}", number)
                                            : Preferences::GetText(key, "0");
    if (found != expected) {
        Report(currentLine, fmt::format("{} is {}, not {}", key, found, expected));
    }
}

void ProbeScript::Wait(const Words& values) { RunFrames(ToNumber(values[0])); }

// Null without a battle, so Arm and Lay need just one check for both.
static Tank* PlayerTank() { return IBattle::Current() ? IBattle::Current()->PlayerTank() : nullptr; }

void ProbeScript::StartBattle(const Words& values) {
    // The game's objects appear with StartGame, which waits for the first frame.
    if (!GameManager::InstanceIfExist()) {
        Report(currentLine, "the game hasn't begun: it needs a wait before");
        return;
    }
    LevelManager& manager = *LevelManager::Instance();
    const std::optional<LevelType> mode = EnumFromText<LevelType>(values[0]);
    const std::optional<TankType> left = EnumFromText<TankType>(values[1]), right = EnumFromText<TankType>(values[2]);
    // All three words are checked before the manager is touched, so a misspelt one changes
    // nothing.
    if (!mode || !left || !right) {
        Report(currentLine, "there is no such mode, or no such tank");
        return;
    }
    manager.currentLevelType = *mode;
    manager.CurrentChoosedTournament = manager.tournamentInfo.front();
    manager.currentSessionTankTypeLeftPlayer = *left;
    manager.currentSessionTankTypeRightPlayer = *right;
    MenuEvents::OnPlayButtonClick(*mode);
    GameManager::Instance()->SetCurrentGameState(GameState::Versus);
}

void ProbeScript::Steer(const Words& values) {
    const SceneObject* const screen = Resources::Load<SceneObject>("templates/ui/screens/" + values[0]);
    // A missing template and one without a GUIScreen end in the same report.
    if (GUIScreen* const original = screen ? screen->Get<GUIScreen>() : nullptr) {
        GUIScreenManager::Instance()->Register(*original);
    } else {
        Report(currentLine, "there is no such screen");
    }
}

void ProbeScript::Win(const Words&) {
    IBattle* const battle = IBattle::Current();
    if (!battle) {
        Report(currentLine, "there is no battle");
        return;
    }
    DamageInfo blow;
    blow.hitDamage = 100'000;
    // Goes over a copy of the list, so the loop stays valid if a hit takes a tank out of the team.
    for (Tank* enemy : std::vector(battle->SecondTeamTanks())) {
        battle->ApplyHit(enemy, blow, nullptr, nullptr);
    }
}

void ProbeScript::OpenPopup(const Words& values) {
    const std::optional<PopupType> type = EnumFromText<PopupType>(values[0]);
    if (!type || !GUIManager::ShowPopup(*type)) {
        Report(currentLine, "there is no such popup");
    }
}

void ProbeScript::Arm(const Words& values) {
    Tank* const player = PlayerTank();
    const SceneObject* const weapon = Resources::Load<SceneObject>("templates/weapons/" + values[0]);
    if (!player || !weapon) {
        Report(currentLine, "there is no battle, or no such weapon");
        return;
    }
    player->ChangeWeapon(weapon, static_cast<int>(ToNumber(values[1])));
}

void ProbeScript::Lay(const Words& values) {
    Tank* const player = PlayerTank();
    const SceneObject* const original = Resources::Load<SceneObject>("templates/weapons/" + values[0]);
    if (!player || !original) {
        Report(currentLine, "there is no battle, or no such template");
        return;
    }
    // The second value is a distance along x from the player: negative goes to the smaller x.
    const Vector3 place = player->Position() + Vector3(ToNumber(values[1]), 0, 0);
    const SceneObject* const object =
        Clone(original, &TerrainManager::Instance()->CurrentTerrain()->GetTransform(), &place);
    if (EffectOnTerrain* const effect = object->Get<EffectOnTerrain>()) {
        effect->SetEffectOnTerrainLevel(1);
        // The battle can't be null here, as the player was taken from it.
        effect->AddWeaponsOnTerrain(player, "", IBattle::Current()->RoundNumber());
    }
}

void ProbeScript::ShowPanel(const Words& values) {
    const GUIManager& interface = *GUIManager::Instance();
    // The old panel goes at once, so a second "panel" replaces the first and doesn't cover it.
    if (ServicePanel* const former = interface.GetInChildren<ServicePanel>()) {
        DestroyNow(&former->Owner());
    }
    const auto* const panel = Resources::Load<SceneObject>("templates/ui/ServicePanel");
    Clone(panel, &interface.GetTransform())->Get<ServicePanel>()->service = values[0];
}

// The frames in between let the game see the finger down, and the last one lets it see the release
// before the next action.
void ProbeScript::Tap(const Words& values) {
    const Vector2 place = ToPixel(values[0], values[1]);
    Input::Press(0, place);
    RunFrames(TAP_LENGTH);
    Input::Release(0, place);
    RunFrames(0);
}

// Four values for the two places, then the seconds. With a step of 0.02, 0.1 seconds make 5 moves
// of a fifth of the way each, and the last lands exactly on the end. A frame after the press and
// one after the release make 7 in all.
void ProbeScript::Drag(const Words& values) {
    const Vector2 from = ToPixel(values[0], values[1]), to = ToPixel(values[2], values[3]);
    const int steps = std::max(RoundToInt(ToNumber(values[4]) / application->GetWorld().fixedStep), 1);
    Input::Press(0, from);
    RunFrames(0);
    for (int i = 1; i <= steps; ++i) {
        Input::Move(0, Lerp(from, to, static_cast<float>(i) / static_cast<float>(steps)));
        RunFrames(0);
    }
    Input::Release(0, to);
    RunFrames(0);
}

// Runs no frame, unlike Tap, and neither do Move and Release. Several fingers can so change within
// one frame, but a script needs a wait for the game to notice.
void ProbeScript::Press(const Words& values) { Input::Press(ToFinger(values[0]), ToPixel(values[1], values[2])); }

void ProbeScript::Move(const Words& values) { Input::Move(ToFinger(values[0]), ToPixel(values[1], values[2])); }

void ProbeScript::Release(const Words& values) { Input::Release(ToFinger(values[0]), ToPixel(values[1], values[2])); }

void ProbeScript::Type(const Words& values) { Input::Type(WithoutQuote(values[0])); }

void ProbeScript::Wheel(const Words& values) { Input::Scroll(ToNumber(values[0])); }

void ProbeScript::TakePicture(const Words& values) {
    DrawSystem& drawing = application->GetWorld().System<DrawSystem>();
    drawing.isDrawing = true;
    // Drawing is on for this one frame only. The game moves on by it, so each picture costs a step
    // of time.
    RunFrames(0);
    drawing.isDrawing = false;
    const fs::path file = pictures / (values[0] + ".png");
    if (WriteFileSafely(file, Screen::Capture().EncodePng())) {
        fmt::print("{}\n", file.string());
    }
}

// What waits for a day or an hour sees the time pass at once.
void ProbeScript::SetClock(const Words& values) {
    int year = 0, month = 0, day = 0, hour = 0, minute = 0;
    const std::string moment = values[0] + " " + values[1];
    // All five numbers must be found, as in "2026-03-01 08:30".
    if (std::sscanf(moment.c_str(), "%d-%d-%d %d:%d", &year, &month, &day, &hour, &minute) != 5) {
        Report(currentLine, fmt::format("\"{}\" is no date and time", moment));
        return;
    }
    firstMoment = DateTime(year, month, day, hour, minute, 0, DateTime::Kind::Utc);
    // Counting starts again, so the next frame is the first to show the new moment, without the
    // time played so far.
    frameCount = 0;
}

void ProbeScript::Restart(const Words& values) {
    Quit(values);
    // The quit has set this, and Play would stop after the current line.
    isOver = false;
    // Keeps the window's present size. The clock isn't reset either: time goes on from the last
    // frame.
    OpenGame(Screen::Width(), Screen::Height());
}

void ProbeScript::Quit(const Words&) {
    Application::Quit();
    // The application needs a frame to act on the request; RunFrame then returns false, which sets
    // isOver.
    RunFrames(0);
}

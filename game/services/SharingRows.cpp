/*
 * Makes the rows of the sharing panel: buttons on the left and a log of twelve lines on the right.
 * Presses and the manager's answers both go through AddLog() into one shared deque, and the rows
 * on the right read it whenever their text is asked for.
 */
#include <deque>

#include "KxSharingManager.h"
#include "ServiceRows.h"

static constexpr const char *TEXT = "Hello World", *LINK = "https://example.org";
static constexpr float LEFT = 10, WIDTH = 38, STEP = 8;

static std::deque<std::string> logs;  // the newest first
static bool isOpenLog = true;

static void AddLog(const std::string& line) { logs.push_front(line); }

static ServiceRow Button(float top, const std::string& label, std::function<void()> action) {
    return {.top = top, .label = label, .action = std::move(action), .left = LEFT, .width = WIDTH};
}

// Takes up two steps of height, a title and 8 below it two buttons, so the next group starts 16
// further down: 13, 29, 45.
static void AddService(std::vector<ServiceRow>& rows, float top, const char* name, const char* title,
                       const std::string& scheme) {
    // Two halves and a gap of 2 fill one full button: (38 - 2) / 2 = 18. TEST runs from 10 to 28,
    // OPEN from 10 + 38 - 18 = 30 to 48.
    constexpr float HALF = (WIDTH - 2) / 2;
    const auto test = [=] {
        AddLog(fmt::format("Test {} == {}", name, KxSharingManager::AvaliableService(scheme) ? "True" : "False"));
    };
    const auto open = [=] {
        AddLog(fmt::format("Open {}", name));
        KxSharingManager::ShareService(scheme, TEXT, LINK);
    };
    rows.push_back({.top = top, .label = title + scheme, .isPlain = true});
    rows.push_back({.top = top + STEP, .label = "TEST", .action = test, .width = HALF});
    rows.push_back({.top = top + STEP, .label = "OPEN", .action = open, .left = LEFT + WIDTH - HALF, .width = HALF});
}

static void ShareWithAll() {
    AddLog("Open ALL");
    KxSharingManager::ShareAll(TEXT, LINK);
}

std::vector<ServiceRow> SharingRows() {
    // Static, so a second call of SharingRows() doesn't subscribe again and log each answer twice.
    static const Subscription ANSWERS[] = {
        KxSharingManager::OnShareComplete.Subscribe(
            [](int code) { AddLog(fmt::format("Scheme Clicked == {}", code)); }),
        KxSharingManager::OnShareDismiss.Subscribe(
            [](int code) { AddLog(fmt::format("Scheme CDismissed == {}", code)); }),
    };
    std::vector<ServiceRow> rows = {Button(5, "Initialize ", KxSharingManager::Initialize)};
    AddService(rows, 13, "Viber", "VIBER SCHEME = ", "viber://forward?text=");
    AddService(rows, 29, "Telegram", "TELEGRAM SCHEME = ", "tg://msg?text=");
    rows.push_back(Button(45, "ALL", ShareWithAll));
    rows.push_back(Button(53, "", [] { isOpenLog = !isOpenLog; }));
    rows.back().value = [] { return isOpenLog ? "Close log" : "Open log"; };
    rows.push_back(Button(61, "Clear log", [] { logs.clear(); }));
    for (size_t line = 0; line < 12; ++line) {
        // A row keeps a place in the log and not a line of it, so texts move down by one when a
        // new line comes in front. Places beyond the end of the log stay empty, and lines after
        // the twelfth are kept but not shown.
        const auto text = [=] { return isOpenLog && line < logs.size() ? logs[line] : ""; };
        rows.push_back({.top = 5 + 7 * static_cast<float>(line), .value = text, .isPlain = true, .left = 50});
    }
    return rows;
}

/*
 * Puts itself into the log's chain of sinks: a message goes to the former sink first and then,
 * through Add, into a queue of the last maxLines lines that is written to consoleText. OnDestroy
 * puts the former sink back, since the installed one holds this object.
 */
#include "ConsoleToUI.h"

#include "CustomDebug.h"

COMPONENT(ConsoleToUI);

void ConsoleToUI::Describe(Fields& fields) { FIELDS(consoleText, maxLines, button, consolePanel, isError); }

void ConsoleToUI::Awake() {
    if (!CustomDebug::Enable) {
        Destroy(this);
        return;
    }
    Owner().SurviveSceneChange();
    ListenWhileAlive(button->OnClick, &ConsoleToUI::Button_OnClick);
    former = Log::SetSink([this](Log::Level level, const std::string& text) {
        former(level, text);
        Add(level, text);
    });
}

void ConsoleToUI::OnDestroy() {
    // It is empty when Awake gave up before taking the sink; setting it then would replace the
    // log's sink with nothing.
    if (former) {
        Log::SetSink(former);
    }
}

void ConsoleToUI::Button_OnClick() { consolePanel->SetActive(!consolePanel->IsActive()); }

void ConsoleToUI::Add(Log::Level level, const std::string& text) {
    static const std::map<Log::Level, std::pair<const char*, const char*>> KINDS = {
        {Log::Level::Info, {"FF;FF;FF", "Log"}},
        {Log::Level::Warning, {"FF;FF;00", "Warning"}},
        {Log::Level::Error, {"FF;00;00", "Error"}}};
    if (isError && level != Log::Level::Error) {
        return;
    }
    // A level without an entry makes at throw, so a new level needs one in KINDS.
    const auto& [color, name] = KINDS.at(level);
    logLines.push_back(fmt::format("<color=hex({})>[{}]</color> {}", color, name, text));
    while (logLines.size() > static_cast<size_t>(maxLines)) {
        logLines.pop_front();
    }
    if (consoleText) {
        consoleText->text = fmt::format("{}", fmt::join(logLines, "\n"));
    }
}

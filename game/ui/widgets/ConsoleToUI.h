#pragma once

#include <deque>

#include "Log.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"

// Shows testers the end of the log. Where nothing is logged for them, it removes itself.
class ConsoleToUI : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> consoleText;
    int32_t maxLines = 30;
    Ref<SpriteUIItem> button;  // shows and hides the panel
    Ref<SceneObject> consolePanel;
    bool isError = false;  // nothing but errors

    void Log(const std::string& text) { Add(Log::Level::Info, text); }

protected:
    void Awake() override;
    void OnDestroy() override;

private:
    void Button_OnClick();
    void Add(Log::Level level, const std::string& text);

    std::deque<std::string> logLines;
    Log::Sink former;
};

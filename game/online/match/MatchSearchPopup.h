#pragma once

#include "GUIPopup.h"
#include "SpriteTextMesh.h"

// Shows while the server looks for somebody to play with.
class MatchSearchPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> cancelButton;
    Ref<SpriteTextMesh> timeLabel;  // how long it has been looking

protected:
    void OnEnable() override;
    void Update() override;
    // The server forgets who leaves it.
    void CloseButton_OnClick() override;

private:
    void WebsocketsManager_OnConnectionLost();

    float seconds = 0;
};

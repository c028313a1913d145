#pragma once

#include "SpriteUIItem.h"

// The settings have one button more where players must find the terms there: it stands beside SettingsPopup.
class SettingsGDPRPopup : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> gdprButton;

protected:
    void OnEnable() override;

private:
    void GdprButton_OnClick();
};

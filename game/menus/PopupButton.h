#pragma once

#include "Constant.h"
#include "ScreenType.h"
#include "SpriteUIItem.h"

enum class PopupType;

// Opens a popup, or a screen in front of this one. Without any of that type there is no button either.
class PopupButton : public Component {
public:
    void Describe(Fields& fields);

    PopupType popup{};
    ScreenType screen = ScreenType::None;
    GamePoint point = GamePoint::None;  // what the publisher hears of it

protected:
    void OnEnable() override;

private:
    void Item_OnClick();
};

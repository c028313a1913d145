#pragma once

#include "GUIScreen.h"
#include "GiftCell.h"

// The calendar of gifts. Who has taken today's is back in the menu.
class GiftScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    Ref<GiftCell> giftTemplate;
    Ref<GiftCell> todayTemplate;
    Ref<Transform> rootLayout;  // the middle of the calendar
    Vector2 blockSize{392, 347};

protected:
    void Start() override;
};

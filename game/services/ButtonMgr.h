#pragma once

#include "SpriteUIItem.h"

// A button of the publisher, which is there where the game is sold in a way that needs it.
class ButtonMgr : public Component {
public:
    enum class BTN {
        REWARD = 0,
        ORDER = 1,
        MOREGAME = 2,
        YINSI = 3,  // how personal data is treated
        KEFU = 4,   // the customer service
        EXIT = 5,
        AGE = 6,  // shows from which age the game is allowed
        LANG = 7,
        INSTALL = 8,
        NATIVEICON = 9,
    };

    void Describe(Fields& fields);

    BTN name = BTN::REWARD;

protected:
    void Start() override;

private:
    static void changeLang();
    bool IsWanted() const;
    void Item_OnClick();
};

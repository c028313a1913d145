#pragma once

#include "SpriteUIItem.h"

// Opens a page of the web.
class WebPageButton : public Component {
public:
    void Describe(Fields& fields);

    std::string address;

protected:
    void OnEnable() override;

private:
    void Item_OnClick();
};

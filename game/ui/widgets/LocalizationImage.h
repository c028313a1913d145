#pragma once

#include "Component.h"

// Shows the picture of the publisher's language on the sprite beside it.
class LocalizationImage : public Component {
public:
    void Describe(Fields& fields);

    std::string zh, en;  // sprites

protected:
    void OnEnable() override;

private:
    void ShowPicture();
};

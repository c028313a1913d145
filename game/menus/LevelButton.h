#pragma once

#include "LevelType.h"
#include "SpriteUIItem.h"

// Starts a battle of one kind. Whoever wasn't chosen for it comes by chance.
class LevelButton : public Component {
public:
    void Describe(Fields& fields);

    LevelType levelType = LevelType::None;

protected:
    void OnEnable() override;

private:
    void Item_OnClick();
};

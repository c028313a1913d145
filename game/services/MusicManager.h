#pragma once

#include "SpriteUIItem.h"

// The publisher's own switch for all that is heard: two buttons, of which one is there.
class MusicManager : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> music_on;  // while there is sound
    Ref<SpriteUIItem> music_off;

protected:
    void OnEnable() override;

private:
    void setMusic(int num);
    void MusicOn_OnClick() { setMusic(0); }
    void MusicOff_OnClick() { setMusic(1); }
    void Apply();
};

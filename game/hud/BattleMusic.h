#pragma once

#include "GUIPopup.h"

// The music of a battle, which is muffled while a window is open.
class BattleMusic : public Component {
public:
    void Describe(Fields& fields);

    std::string key, radioKey;  // both play at once, and one is heard

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void GUIPopup_OnShow(GUIPopup* popup) { SetMuffled(*popup, true); }
    void GUIPopup_OnHideActivePopup(GUIPopup* popup) { SetMuffled(*popup, false); }
    static void SetMuffled(const GUIPopup& popup, bool isMuffled);
};

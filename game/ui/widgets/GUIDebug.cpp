/*
 * Lays the rows out from the upper left. While IsVisibleOnGUI is off, Gather shows nothing, and so
 * the panel hides the items of the frame before.
 */
#include "GUIDebug.h"

#include "GameManager.h"

COMPONENT(GUIDebug);

void GUIDebug::Awake() { Owner().SetActive(CustomGUI::NeedShowDebugGUI()); }

void GUIDebug::Gather() {
    constexpr float LEFT = 1, TOP = 13, HEIGHT = 3, GAP = 0.3f;  // percent of the window
    if (!GameManager::Instance()->IsVisibleOnGUI) {
        return;
    }
    DebugRows rows;
    CustomGUI::OnDebugGUI(rows);
    float top = TOP;
    for (std::vector<DebugItem>& row : rows) {
        float left = LEFT;
        for (DebugItem& item : row) {
            // The width of 0 asks for that of the text, which Show returns: 7.5 moves left from 1
            // to 8.8.
            left += Show(std::move(item), {{left, top}, {0, HEIGHT}}) + GAP;
        }
        top += HEIGHT + GAP;
    }
}

#pragma once

#include "GUITank.h"
#include "GUIWeapon.h"
#include "SpriteProgressBar.h"
#include "SpriteTextMesh.h"

// How many cards there are for the next level. It turns green when they are enough.
class CardsBar : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteProgressBar> bar;
    std::string blueSprite, greenSprite;  // of the bar
    Ref<SpriteTextMesh> label;
    Ref<SceneObject> blueArrow, greenArrow;

    void Show(const GUIWeapon& weapon);
    void Show(const GUITank& tank);
    void Add(int moreCards) { Show(cards + moreCards, needed); }
    bool IsFull() const { return cards >= needed; }

private:
    // None are needed at the last level: the bar is full.
    void Show(int newCards, int newNeeded);

    int cards = 0;
    int needed = 0;
};

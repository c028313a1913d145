#pragma once

#include "Sprite.h"
#include "SpriteUIScrollView.h"

// Shows where the content of a scroll view stands, on a track between two places. It is gone while there is nothing to
// scroll.
class SimpleScrollBar : public Component, public ILayoutCellHandler {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIScrollView> scrollView;
    Ref<Transform> beginTransform, endTransform;
    Ref<Sprite> barSprite;
    bool isInversed = false;  // for content that goes up, or to the right

    void RepositionForCell(const LayoutCellInfo&) override { ScrollView_OnContentPositionChanged(); }

protected:
    void OnEnable() override;

private:
    void ScrollView_OnContentPositionChanged();
};

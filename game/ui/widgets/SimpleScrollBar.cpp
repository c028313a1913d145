/*
 * Places the bar on the line from beginTransform to endTransform when the view's content moves,
 * and once on enabling. The two must lie apart, since the direction between them is normalized.
 */
#include "SimpleScrollBar.h"

COMPONENT(SimpleScrollBar);

void SimpleScrollBar::Describe(Fields& fields) {
    FIELDS(scrollView, beginTransform, endTransform, barSprite, isInversed);
}

void SimpleScrollBar::OnEnable() {
    Listen(scrollView->OnContentPositionChange, &SimpleScrollBar::ScrollView_OnContentPositionChanged);
    ScrollView_OnContentPositionChanged();
}

void SimpleScrollBar::ScrollView_OnContentPositionChanged() {
    barSprite->SetEnabled(scrollView->contentLength > 1);
    const Vector3 track = endTransform->Position() - beginTransform->Position();
    const Vector3 direction = glm::normalize(track);
    const Vector3 bar = barSprite->GetBounds().Size();
    const float barLength = std::abs(glm::dot(bar, direction));
    const float way = isInversed ? scrollView->ContentOffsetValue() : -scrollView->ContentOffsetValue();
    const float share = Clamp01(way / std::max(scrollView->contentLength, 1.0f));
    // Half the bar's length is kept free at both ends: on a track of 100, a bar of 20 at a share
    // of 0.5 stands at 10 + 0.5 * 80 = 50.
    barSprite->GetTransform().SetPosition(beginTransform->Position() +
                                          direction * (barLength / 2 + share * (Length(track) - barLength)));
}

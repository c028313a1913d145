/*
 * Keeps a pool of buttons and reuses them in the order of the requests. Update sets count to 0 and
 * calls Gather, whose calls to Show each take the following item through Next; items beyond the
 * final count are hidden. A click only sets isPressed, and the action runs when Show next reaches
 * that item.
 */
#include "DebugPanel.h"

#include "ScreenDimensions.h"
#include "SpriteUIItem.h"
#include "TouchArea.h"

void DebugPanel::Describe(Fields& fields) { FIELDS(itemTemplate); }

void DebugPanel::Update() {
    count = 0;
    Gather();
    for (size_t i = count; i < items.size(); ++i) {
        items[i].button->Owner().SetActive(false);
        items[i].isPressed = false;
    }
}

DebugPanel::Shown& DebugPanel::Next() {
    const size_t number = count++;
    if (number == items.size()) {
        SceneObject& object = *Clone(itemTemplate, &GetTransform());
        items.push_back({object.Get<SlicedSprite>(), object.GetInChildren<SpriteTextMesh>(), false, {}});
        // Captures the index, not a reference, because push_back may move the items.
        items.back().press =
            object.Get<SpriteUIItem>()->OnClick.Subscribe([this, number] { items[number].isPressed = true; });
    }
    items[number].button->Owner().SetActive(true);
    return items[number];
}

// The window may change at any time, and so may the answers.
float DebugPanel::Show(DebugItem item, Place place) {
    constexpr float TEXT_SHARE = 0.58f;  // of an item's height
    const Vector2 percent = Vector2(ScreenDimensions::Width(), ScreenDimensions::Height()) / 100.0f;
    Shown& shown = Next();
    // Whatever it acts on may have gone since it was pressed: then somebody else is shown here, or nobody.
    if (std::exchange(shown.isPressed, false) && item.action && shown.text->text == item.text) {
        item.action();
    }
    shown.text->text = item.text;
    shown.text->size = TEXT_SHARE * place.size.y * percent.y;
    shown.text->color = item.action ? Color{1, 1, 1} : Color{1, 0.9f, 0.2f};
    shown.text->maxTextLength = place.size.x * percent.x;
    if (place.size.x == 0) {
        // The height serves as padding: in a window 1000 wide and 500 high, a text 60 wide at
        // height 3 gives (60 + 15) / 10 = 7.5 percent.
        place.size.x = (shown.text->CurrentMeshBounds().Size().x + place.size.y * percent.y) / percent.x;
    }
    const Vector2 size = place.size * percent;
    // Percent from the upper left become distances from the centre, with y upwards: in that window
    // (1, 13) gives (-490, 185).
    const Vector2 corner = Vector2(place.corner.x - 50, 50 - place.corner.y) * percent;
    shown.button->GetTransform().SetLocalPosition({corner.x + size.x / 2, corner.y - size.y / 2, 0});
    shown.button->size = size;
    shown.button->color = item.action ? Color32(0x6A, 0x5A, 0xAE) : Color32(0x2A, 0x21, 0x40);
    shown.button->Get<TouchArea>()->size = size;
    shown.button->Get<TouchArea>()->SetEnabled(item.action != nullptr);
    return place.size.x;
}

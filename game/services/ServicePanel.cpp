#include "ServicePanel.h"

#include "ScreenDimensions.h"
#include "SpriteUIItem.h"
#include "TouchArea.h"

COMPONENT(ServicePanel);

void ServicePanel::Describe(Fields& fields) { FIELDS(service, rowTemplate); }

void ServicePanel::Start() {
    const auto known = ServiceRows().find(service);
    if (known == ServiceRows().end()) {
        Log::Error("There is no panel \"{}\"", service);
        return;
    }
    for (const ServiceRow& row : known->second) {
        SceneObject& object = *Clone(rowTemplate, &GetTransform());
        object.SetActive(true);
        ShownRow& shown = rows.emplace_back();
        shown.row = &row;
        shown.button = object.Get<SlicedSprite>();
        shown.text = object.GetInChildren<SpriteTextMesh>();
        if (row.isPlain) {
            shown.button->SetEnabled(false);
            shown.text->color = {1, 0.9f, 0.2f};
        }
        if (row.action) {
            shown.press = object.Get<SpriteUIItem>()->OnClick.Subscribe(row.action);
        }
    }
    Update();
}

// The window may change at any time, and so may the answers.
void ServicePanel::Update() {
    constexpr float TEXT_HEIGHT = 3.5f;
    const Vector2 percent = Vector2(ScreenDimensions::Width(), ScreenDimensions::Height()) / 100.0f;
    for (const auto& [row, button, text, press] : rows) {
        const Vector2 size = Vector2(row->isPlain ? 40 : 80, row->height) * percent;
        const Vector2 corner = Vector2(-40, 50 - row->top) * percent;
        button->GetTransform().SetLocalPosition({corner.x + size.x / 2, corner.y - size.y / 2, 0});
        button->size = size;
        button->Get<TouchArea>()->size = size;
        text->size = TEXT_HEIGHT * percent.y;
        text->maxTextLength = size.x;
        text->text = row->Text();
    }
}

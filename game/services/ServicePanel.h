#pragma once

#include "ServiceRows.h"
#include "SlicedSprite.h"
#include "SpriteTextMesh.h"

// Shows testers the rows of one service. No player ever meets it.
class ServicePanel : public Component {
public:
    void Describe(Fields& fields);

    std::string service;  // "TestTapjoy"
    Ref<SceneObject> rowTemplate;

protected:
    void Start() override;
    void Update() override;

private:
    struct ShownRow {
        const ServiceRow* row;
        Ref<SlicedSprite> button;
        Ref<SpriteTextMesh> text;
        Subscription press;
    };

    std::vector<ShownRow> rows;
};

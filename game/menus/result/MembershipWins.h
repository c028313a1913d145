#pragma once

#include "ResultChest.h"
#include "SpriteProgressBar.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"

// A member's battles that were won, and the chest that waits at the end of the row.
class MembershipWins : public Component {
public:
    void Describe(Fields& fields);

    int32_t maxBattlesCountToOpenChest = 3;
    Ref<ResultChest> chest;
    Ref<SpriteProgressBar> progressBar;
    Ref<SpriteTextMesh> progressLabel;
    Ref<SceneObject> subscribeChestReachedLyout;
    Ref<SceneObject> subscribeChestNotReachedLyout;
    Ref<SpriteUIItem> openChestButton;
    Ref<SpriteUIItem> nextButton;

protected:
    void Start() override;
};

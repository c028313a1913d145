#pragma once

#include "SpriteTextMesh.h"

// The player's coins, or gems.
class MoneyCounter : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> label;
    bool isOfGems = false;

protected:
    void OnEnable() override;

private:
    void ProgressManager_CoinsUpdate(bool) { ShowChange(); }
    void ProgressManager_GemsUpdate(int) { ShowChange(); }
    void ShowChange();
    void ShowAmount();
};

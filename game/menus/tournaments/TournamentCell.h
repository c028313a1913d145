#pragma once

#include "SkeletonAnimation.h"
#include "SpriteUIItem.h"
#include "TournamentEnemies.h"

// A tournament in the list: whom the player meets there and what it pays. Once it is won, who won it and the chest.
class TournamentCell : public Component {
public:
    void Describe(Fields& fields);

    static inline Event<int> Choose;      // the player wants to fight in the tournament of that number
    static inline Event<> OnChestArrive;  // where the player can open it

    int TournamentNumber = 1;
    Ref<TournamentEnemies> enemies;
    Ref<SceneObject> team;  // in their place after a win
    Ref<Sprite> tank1Sprite, tank2Sprite;

    Ref<SkeletonAnimation> chestAnimation;
    Ref<Sprite> chestSprite;  // locked
    Ref<SpriteUIItem> tournamentButton, claimButton;
    Ref<SpriteTextMesh> tournamentButtonLabel;
    std::string needTanksText;  // in place of the invitation to play
    Ref<SceneObject> disableTournamentObject, tournamentCompletedObject;

    // From what is saved.
    void SetCell();
    bool CanStart() const;

protected:
    void OnEnable() override;

private:
    bool HasEnoughTanks() const;
    void TournamentButton_OnClick();
    void ClaimButton_OnClick();
};

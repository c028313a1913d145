#pragma once

#include "BonusBox.h"
#include "GameState.h"
#include "LevelState.h"
#include "SingletonComponent.h"

struct DamageInfo;

// Drops crates between the turns, and says when that is done: the match waits for it.
class BonusManager : public SingletonComponent<BonusManager> {
public:
    void Describe(Fields& fields);

    static inline Event<> OnAllBoxDropped;
    static inline Event<SceneObject*> OnBoxWasDropped;

    Ref<BonusBox> bonusBoxTemplate;
    int maxBoxCount = 2;   // of those that fall by chance
    int propability = 50;  // percent
    std::vector<int> boxDropRoundsNumbers;

    std::vector<Ref<BonusBox>> bonusBoxes;
    int CounterID = 0;

    BonusBox* CreateBonusBox(Vector3 position, bool isRegular, const std::string& ownerID);
    // Those that the blow reaches.
    void ExplodeBonusBoxes(const DamageInfo& blow);

protected:
    void OnEnable() override;

private:
    void Level_OnLevelStateChanged(LevelState newState, LevelState previousState);
    void GameManager_OnGameStateChanged(GameState previous, GameState state);

    bool IsTimeForRandomBox(int roundNumber) const;
    bool DropRandomBox();
    void DropRegularBoxes();
    std::optional<float> FreePlace() const;

    int lastDropBoxRoundNumber = 0;
};

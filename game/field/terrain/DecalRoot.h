#pragma once

#include "Decal.h"
#include "TerrainTypes.h"
#include "Tweener.h"

// A mark that a blow has left on the ground. It fades after some quiet rounds, and then goes back to its pool.
class DecalRoot : public Component {
public:
    void Describe(Fields& fields);

    DecalType type = DecalType::None;

    // How some of its pictures age.
    struct Fading {
        void Describe(Fields& fields);

        std::vector<Ref<Decal>> decals;
        int roundCountWithoutChangeAlpha = 2;
        int roundCountWithChangeAlpha = 3;
        float timeForChangingAlfa = 1;

        // One of them may stand for the others.
        std::vector<Decal*> Shown() const;
        bool IsDue(int rounds) const { return rounds > roundCountWithoutChangeAlpha; }
        bool IsOver(int rounds) const { return rounds >= roundCountWithoutChangeAlpha + roundCountWithChangeAlpha; }
    };
    Fading staticDecals;   // lose a part of their colour in each fading round
    Fading factureDecals;  // keep it, and lose it all in the last one

    std::vector<Ref<Tweener>> tweenersForResetOnShow;  // what moves while it is new
    std::vector<Ref<SceneObject>> effects;             // smoke and embers
    int effectRoundCount = 1;

    void RoundChangeUpdateDacal(int roundNumber);
    // Something alike struck nearby: it stays as long as a new one.
    void ResetStartRound();
    // Hides the smoke and embers of a mark that doesn't lie in the ground.
    void CheckEffectsIntersect();

protected:
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void RotateDecals();
    void ResetTweeners();
    void DisableEffects();
    void SetNewAlfa(Decal& decal, const std::function<void()>& callback);
    bool IsOver(int roundNumber) const;
    void Retire(int roundNumber);

    int startRound = 0;
    Vector3 scaleOnStart{1.0f};
};

// Shows another one of its pictures each time, so that craters of a kind differ.
class DecalsRootRandomDecal : public DecalRoot {
public:
    void Describe(Fields& fields);

    std::vector<Ref<SceneObject>> randomDacals;

protected:
    void OnEnable() override;
};

#pragma once

#include "SceneObject.h"

class Tank;
class TweenPosition;
class TweenRotation;
class TweenScale;

// Which stone stands for tanks of which levels.
struct GraveInfo {
    static void Describe(Fields<GraveInfo>& fields);

    Ref<Transform> spriteTranform;
    std::vector<int> levels;
};

// A tank's tombstone: falls where the tank died, takes the place of others nearby, and stays for the rest of the match.
class Grave : public Component {
public:
    static void Describe(Fields<Grave>& fields);

    Ref<TweenPosition> stoneTweenPosition;
    Ref<TweenRotation> stoneTweenRotation;
    Ref<TweenScale> stoneTweenScale;
    float stoneTweenEndY = 50;
    Ref<TweenPosition> grassTweenPosition;
    float grassTweenEndY = -31;
    Ref<SceneObject> effectTemplate;
    std::vector<GraveInfo> graveInfos;
    std::vector<int> targetRotationAngles;

    void StartGrave(Tank& tank);

private:
    void StandOnGround();
    void Land(bool isPlayerTank);
    void ReplaceNeighbours();
};

#pragma once

#include "Event.h"
#include "SceneObject.h"

class SpriteTextMesh;
class Tank;
class TweenPosition;

// What a tank lost in the whole turn.
class GUIDamageInfoOverTank : public Component {
public:
    void Describe(Fields& fields);

    static inline Event<> OnDamagedOverTankShowed;

    Ref<SpriteTextMesh> pointsLabel;
    Ref<TweenPosition> tweenPositionUp;

    void ShowDamage(float damage);
};

// Makes one over each tank that has lost health.
class GUIDamageInfoOverTankController : public Component {
public:
    void Describe(Fields& fields);

    Ref<GUIDamageInfoOverTank> damageInfoOverTankTemplate;

    void ShowRoundDamageInfoOnTank(const std::vector<Tank*>& tanks);
};

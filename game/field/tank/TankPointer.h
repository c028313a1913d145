#pragma once

#include "SceneObject.h"

class Tank;
class Tweener;

// Points at an enemy while a player aims.
class TankPointer : public Component {
public:
    void Describe(Fields& fields);

    std::vector<Ref<Tweener>> arrowsTweens;
    Ref<::Tank> Tank;

protected:
    void OnEnable() override;
    void LateUpdate() override;
};

// Shows that the other side is thinking.
class WaitAnimation : public TankPointer {
public:
    void ShowWithDelay(float delay);

protected:
    void OnEnable() override {}
};

#pragma once

#include "SceneObject.h"
#include "Scheduler.h"

// The smoke, fire and acid on a tank: one of each at every place that its template names.
class TankDamageEffects {
public:
    // Each begins to play when the tank comes to life, until it is stopped.
    void Create(const std::vector<Ref<SceneObject>>& places, Transform* root);
    // A hit tank smokes, and later burns. All places do so at first, and then rest one after the other, save for one.
    void ShowHealth(float ratio, float secondsOfSmoke, float secondsOfFire);
    void ShowAcid(bool isShown);
    void Stop();

private:
    using Effects = std::vector<Ref<SceneObject>>;

    void PlayForSomeTime(const Effects& effects, float secondsBetweenEnds);

    Effects smoke, fire, acid;
    std::vector<Scheduler::Task> ends;
};

#pragma once

#include "TankNavigationArrow.h"

// An arrow for each living tank of the match; a tap on it brings the camera to the tank.
class NavigationArrows : public Component {
public:
    void Describe(Fields& fields);

    Ref<TankNavigationArrow> tankNavigationArrowTemplate;

protected:
    void OnEnable() override;
    void Start() override;

private:
    void Level_OnTankCreate(Tank* tank);
    void Level_OnTankDeathEvent(Tank* tank);
    void TankNavigationArrow_OnTankNavigationArrowPressed(Tank* tank);
    void ShareArrows();

    std::vector<Ref<TankNavigationArrow>> tankNavigationArrows;
};

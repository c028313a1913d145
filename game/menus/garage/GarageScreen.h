#pragma once

#include "GUIScreen.h"
#include "GarageTankSlot.h"
#include "GarageTanksScrollView.h"
#include "SpriteTextMesh.h"
#include "SpriteUIScrollView.h"

class GarageBackground;

// The garage from nearby: all tanks in a list, and the weapons of the one on the podium.
class GarageScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    Ref<GarageTankSlot> garageTankSlotTemplate;
    Ref<SpriteUIScrollView> scrollView;
    float cellsInterval = 0;
    Ref<GarageTanksScrollView> tanksScrollView;  // over the podium
    Ref<SpriteTextMesh> tankLabel;
    std::vector<Ref<Sprite>> weaponIcons;
    Ref<SpriteUIItem> chooseButton;
    Ref<SpriteUIItem> arsenalButton;

protected:
    void OnEnable() override;
    void Start() override;

private:
    void InitializeGarageSlots();
    void GarageTankSlot_OnGarageSlotClick(GarageTankSlot* target);
    void GarageTanksScrollView_OnSelectedTankChanged(size_t tank) { garageSlots[tank]->ChooseSlot(true); }
    void ChooseButton_OnClick();
    void ArsenalButton_OnClick();

    GarageBackground* Garage() const;

    std::vector<Ref<GarageTankSlot>> garageSlots;
    Ref<GarageTankSlot> selectedSlot;
};

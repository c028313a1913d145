#pragma once

#include "MainMenuPanel.h"
#include "Scheduler.h"
#include "SpriteUIScrollView.h"
#include "TankScrollItem.h"

// All tanks side by side. The one in the middle is the one in the garage, and the one that the player chooses.
class TankCarousel : public MainMenuPanel {
public:
    void Describe(Fields& fields);

    Ref<TankScrollItem> scrollItemTemplate;
    Ref<Transform> scrollContentRoot;
    Ref<SpriteUIScrollView> selectTankScrollView;
    Ref<SpriteUIItem> scrollUIItem;  // catches the finger
    Ref<SpriteUIItem> leftScrollUIItem;
    Ref<SpriteUIItem> rightScrollUIItem;
    float timeWaitForSetCurrentIremActive = 0.4f;  // seconds from the end of a swipe until the nearest tank is centred

    // The menu has one, which is out of sight in most of its states.
    static TankCarousel& In(const MainMenuScreen& menu);

    // At once.
    void Centre(TankType tankType);
    void ScrollTo(TankType tankType) { ScrollTo(IndexOf(tankType)); }
    // On the cell of that tank only.
    void ShowLight(TankType tankType);
    // The nearest tank isn't in the middle yet.
    bool IsSwipePending() const { return scrollToCurrentItemScheduler != nullptr; }
    void FinishSwipe();
    // After a choice, a purchase, or a tournament.
    void RefreshCells();

protected:
    void OnEnable() override;
    void Begin() override;
    void Enter(MainMenuState state) override;
    void Leave(MainMenuState next) override;

private:
    void ScrollUIItem_OnDown();
    void ScrollUIItem_OnUp();
    void LeftScrollUIItem_OnClick() { ScrollTo(currentIndex - 1); }
    void RightScrollUIItem_OnClick() { ScrollTo(currentIndex + 1); }
    void OnContentPositionChange();

    static int IndexOf(TankType tankType);
    void ScrollTo(int index);
    void PlaceCells();
    TankScrollItem* Cell(TankType tankType) const;
    void SetCurrentIndex(int index);

    std::vector<TankScrollItem*> scrollContentItems;  // as the catalogue lists them
    int currentIndex = -1;
    Scheduler::Task scrollToCurrentItemScheduler;
};

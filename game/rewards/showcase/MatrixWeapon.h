#pragma once

#include "ILayoutCellHandler.h"
#include "MatrixWeaponCell.h"

// All weapons that belong to tanks, in a grid that fills the layout cell in which it stands. Those that the player has
// opened are in colour.
class MatrixWeapon : public Component, public ILayoutCellHandler {
public:
    void Describe(Fields& fields);

    Ref<MatrixWeaponCell> weaponCellTemplate;
    Vector2 weaponCellSize{100};  // that of its place, at scale 1
    Vector2 margin{0.0f};         // left free on each side
    int itemsInLine = 12;
    int itemsInColumn = 8;

    // Scatters the cells again, with the weapons that are open now.
    void SetupWeapons();
    void ShowWeapons();
    void HideWeapons(const std::vector<MatrixWeaponCell*>& exceptCells = {});
    void HideImmediatelyWeapons();
    // None for what isn't in the grid.
    MatrixWeaponCell* GetWeapon(WeaponType type) const;
    // Its neighbours make room, and then it is available.
    void OpenWeapon(MatrixWeaponCell* weapon);
    const std::vector<Ref<MatrixWeaponCell>>& AllWeapons() const { return allWeapons; }

    void RepositionForCell(const LayoutCellInfo& info) override;

protected:
    void Awake() override;

private:
    void InitializeCell(MatrixWeaponCell& cell, const GUIWeapon& weapon, int index) const;

    std::vector<Ref<MatrixWeaponCell>> allWeapons;  // row by row
};

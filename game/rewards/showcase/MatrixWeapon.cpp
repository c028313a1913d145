/*
 * Builds one cell for each weapon it admits, then lays the cells out, shows, hides and opens them.
 * Awake fills allWeapons in the order of the content list, and an index in that vector decides a
 * cell's column and row, so the order has to stay as it is. The cells keep their own type, place
 * and tweens; the grid only tells them when to move and where they belong.
 */
#include "MatrixWeapon.h"

#include "ArrayExtention.h"
#include "ContentManager.h"
#include "ProgressManager.h"
#include "Scheduler.h"

COMPONENT(MatrixWeapon);

static constexpr float DELAY_OF_OPENED_WEAPON = 0.3f;

void MatrixWeapon::Describe(Fields& fields) {
    FIELDS(weaponCellTemplate, weaponCellSize, margin, itemsInLine, itemsInColumn);
}

void MatrixWeapon::Awake() {
    const ContentManager& content = *ContentManager::Instance();
    const size_t places = static_cast<size_t>(itemsInLine * itemsInColumn);
    for (const GUIWeapon& weapon : content.allWeapons) {
        // The size check caps the grid at itemsInLine times itemsInColumn, 96 by default; weapons
        // past that get no cell.
        if (!Contains(content.typeOnlyInGame, weapon.type) && allWeapons.size() < places) {
            MatrixWeaponCell* const cell = Clone(weaponCellTemplate, &GetTransform());
            // The size before the append is the index that the new cell gets, and SetupWeapons
            // counts on the two being equal.
            InitializeCell(*cell, weapon, static_cast<int>(allWeapons.size()));
            allWeapons.emplace_back(cell);
        }
    }
}

void MatrixWeapon::InitializeCell(MatrixWeaponCell& cell, const GUIWeapon& weapon, int index) const {
    const bool isAvailable = Contains(ProgressManager::Instance()->OpenedWeapons(), weapon.type);
    // Integer division gives the place: index 14 with 12 in a line is column 2, row 1. The centre
    // of a 12 by 8 grid is place (6, 4).
    cell.Initialize(weapon, isAvailable, {index % itemsInLine, index / itemsInLine},
                    {itemsInLine / 2, itemsInColumn / 2});
}

void MatrixWeapon::SetupWeapons() {
    for (size_t i = 0; i < allWeapons.size(); ++i) {
        const WeaponType type = allWeapons[i]->CurrentWeaponType();
        InitializeCell(*allWeapons[i], *ContentManager::Instance()->GetWeaponByType(type), static_cast<int>(i));
    }
}

// A last row that isn't full stands in the middle.
void MatrixWeapon::RepositionForCell(const LayoutCellInfo& info) {
    // A layout cell of 1240 by 840 with a margin of 20 leaves 1200 by 800, which makes 100 by 100
    // for each of 12 by 8 places.
    const Vector2 interval = (info.cellRect.Size() - 2.0f * margin) / Vector2(itemsInLine, itemsInColumn);
    const Vector2 share = interval / weaponCellSize;
    const int count = static_cast<int>(allWeapons.size());
    for (const auto& cell : allWeapons) {
        const auto [x, y] = cell->CurrentPlace();
        // With 90 cells, row 7 has 90 - 84 = 6 of them, so x runs from -2.5 to 2.5 instead of -5.5
        // to 5.5.
        const int itemsInRow = std::min(itemsInLine, count - y * itemsInLine);
        const Vector2 place(static_cast<float>(x) - 0.5f * static_cast<float>(itemsInRow - 1),
                            0.5f * static_cast<float>(itemsInColumn - 1) - static_cast<float>(y));
        cell->GetTransform().SetLocalPosition(Vector3(place * interval, 0));
        // The smaller ratio fits both ways without distortion: places of 100 by 80 for a cell of
        // 100 by 100 give 0.8.
        cell->GetTransform().SetLocalScale(Vector3(std::min(share.x, share.y)));
    }
}

void MatrixWeapon::ShowWeapons() {
    for (const auto& cell : allWeapons) {
        cell->Show();
    }
}

void MatrixWeapon::HideWeapons(const std::vector<MatrixWeaponCell*>& exceptCells) {
    for (const auto& cell : allWeapons) {
        if (!Contains(exceptCells, cell.Get())) {
            cell->Hide();
        }
    }
}

void MatrixWeapon::HideImmediatelyWeapons() {
    for (const auto& cell : allWeapons) {
        cell->HideImmediately();
    }
}

MatrixWeaponCell* MatrixWeapon::GetWeapon(WeaponType type) const {
    const auto found = std::find_if(allWeapons.begin(), allWeapons.end(),
                                    [type](const auto& cell) { return cell->CurrentWeaponType() == type; });
    return found == allWeapons.end() ? nullptr : found->Get();
}

void MatrixWeapon::OpenWeapon(MatrixWeaponCell* weapon) {
    // For null the loop runs over an empty vector, so nothing happens.
    for (MatrixWeaponCell* const cell : weapon ? allWeapons : decltype(allWeapons)()) {
        const auto wave = [cell, weapon] { cell->Wave(*weapon); };
        if (cell == weapon) {
            Scheduler::CallMethodWithDelay(this, wave, DELAY_OF_OPENED_WEAPON);
        } else {
            wave();
        }
    }
}

/*
 * Checks the scrolling list of weapons: how rows are placed, added, removed and numbered anew, and
 * which index a click reports.
 */
#include "WeaponScroll.h"

#include <gtest/gtest.h>

#include "SpriteUIManager.h"
#include "WeaponGeneral.h"

namespace {

class WeaponScrollTest : public testing::Test {
protected:
    // Both objects stay inactive until their fields are filled, so that they become active with
    // everything in place. The row serves as the template from which the view makes its cells.
    void SetUp() override {
        SceneObject* const row = SceneObject::Create("Row");
        row->SetActive(false);
        WeaponCell* const cell = row->Add<WeaponCell>();
        cell->weaponName = row->Add<SpriteTextMesh>();
        cell->iconSprite = row->Add<Sprite>();
        cell->chooseButton = row->Add<SpriteUIItem>();
        rowTemplate = cell;
        row->SetActive(true);

        SceneObject* const object = SceneObject::Create("View");
        object->SetActive(false);
        view = object->Add<WeaponScroll>();
        view->contentContainer = &SceneObject::Create("Content", &object->GetTransform())->GetTransform();
        view->cellsInterval = 100;
        view->horizontalHalfCount = 2;
        object->SetActive(true);
    }

    // Declared first, so the world is there before the objects and outlives the references to
    // them.
    World world;
    Ref<WeaponCell> rowTemplate;
    Ref<WeaponScroll> view;
};

TEST_F(WeaponScrollTest, RowsStayInOrderRoundTheMiddle) {
    WeaponGeneral* const weapon = SceneObject::Create("Weapon")->Add<WeaponGeneral>();
    // The same weapon five times: rows have to be told apart by themselves, not by their weapon.
    const std::vector<WeaponGeneral*> weapons(5, weapon);
    std::vector<int> chosen;
    const auto choose = [&](WeaponCell& cell) { chosen.push_back(cell.ListIndex); };
    view->InitializeWeapons(choose, rowTemplate, weapons);
    // Five rows fill the view, two on either side of the middle one, so there is nothing to
    // scroll; a sixth adds one interval of 100.
    EXPECT_EQ(view->contentLength, 0);
    view->Add(choose, rowTemplate, *weapon);
    EXPECT_EQ(view->contentLength, 100);
    EXPECT_EQ(view->WeaponCells().front()->GetTransform().LocalPosition().y, 200);

    const WeaponCell* const third = view->WeaponCells()[2];
    view->Pop(third);
    view->Pop(third);  // no longer there
    ASSERT_EQ(view->WeaponCells().size(), 5);
    EXPECT_EQ(view->WeaponCells().back()->GetTransform().LocalPosition().y, -200);
    view->WeaponCells().back()->chooseButton->OnClick();
    // The last row had index 5 and moved up to 4 when the third one went.
    EXPECT_EQ(chosen, std::vector{4});
    view->Clear();
    EXPECT_TRUE(view->WeaponCells().empty());
}

}  // namespace

/*
 * Shows the most expensive chest that the player has available in an offer's cell. The choice is
 * made anew at each timer update, so the cell follows the stock as chests are opened or added.
 */
#include "ProposalAvailableChest.h"

#include "ChestAnimation.h"
#include "ContentManager.h"
#include "SceneObjectExtension.h"

COMPONENT(ProposalAvailableChest);

void ProposalAvailableChest::Describe(Fields& fields) {
    ProposalChestShop::Describe(fields);
    FIELDS(chestContainer);
}

// They are opened while the cell is there.
void ProposalAvailableChest::UpdateTimer(const std::string& time) {
    ProposalChestShop::UpdateTimer(time);
    ShowDearestChest();
}

// Of two at the same price, the later one.
void ProposalAvailableChest::ShowDearestChest() {
    const ChestInfo* dearest = nullptr;
    for (const ChestInfo& chest : ContentManager::Instance()->allChestsInfo) {
        if (chest.CountAvailable() > 0 && (!dearest || chest.gemPriceForOne >= dearest->gemPriceForOne)) {
            dearest = &chest;
        }
    }
    // Children are rebuilt only when the type changes; otherwise each update would clone the chest
    // again. When none is available, the last one shown stays.
    if (dearest && dearest->type != shownChest) {
        shownChest = dearest->type;
        DestroyAllChildren(*chestContainer);
        ChestAnimation::Create(shownChest, chestContainer);
    }
}

/*
 * Works on weapon bars with three lists of types: filters what the player has opened, draws new
 * types and strikes out doubles.
 */
#include "WeaponTiers.h"

#include "ContentManager.h"
#include "ProgressManager.h"

bool WeaponTiers::IsWeaponInThreeTypes(WeaponType type) const {
    return Contains(typeOne, type) || Contains(typeTwo, type) || Contains(typeThree, type);
}

std::array<WeaponBar, 3> WeaponTiers::OpenedTypes() const {
    const auto opened = [](std::vector<WeaponType> types) {
        std::erase_if(types,
                      [](WeaponType type) { return !Contains(ProgressManager::Instance()->OpenedWeapons(), type); });
        return ContentManager::WeaponTypesFromWeaponBarInfos(types, true);
    };
    return {opened(typeOne), opened(typeTwo), opened(typeThree)};
}

void WeaponTiers::ResetTypesForWeaponList(const WeaponBar& bar) const {
    // The place on the bar picks the tier: 0 and 1 the first, 2 and 3 the second, 4 and 5 the
    // third. Entries beyond six keep their type.
    const std::vector<WeaponType>* const places[] = {&typeOne, &typeOne, &typeTwo, &typeTwo, &typeThree, &typeThree};
    for (size_t i = 0; i < std::min(bar.size(), std::size(places)); ++i) {
        bar[i]->type = RandomObject(*places[i]);
    }
}

int WeaponTiers::RemoveConcurrences(WeaponBar& removableList, const WeaponBar& forRemoveObjects) {
    const size_t count = removableList.size();
    for (const auto& other : forRemoveObjects) {
        // Each entry of the second bar takes away one match at most: A, B, A against a single A
        // leaves A, B.
        const auto last = std::find_if(removableList.rbegin(), removableList.rend(),
                                       [&](const auto& weapon) { return weapon->type == other->type; });
        if (last != removableList.rend()) {
            // A reverse iterator's base() points one past the element it means, hence the step on
            // before it.
            removableList.erase(std::next(last).base());
        }
    }
    return static_cast<int>(count - removableList.size());
}

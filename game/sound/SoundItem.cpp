/*
 * Chooses which clip of an item plays next and remembers it, so that the mode without repeats can
 * leave it out of the next draw.
 */
#include "SoundItem.h"

void SoundItem::Describe(Fields& fields) {
    FIELDS(Name, Loop, Volume, SubItemPickMode, MaxInstanceCount, SkipWhenExeeded, Delay, OverlapTime,
           MinTimeBetweenPlays, SoundSettingsOverride, subItems);
}

const SoundSubItem* SoundItem::ChooseSubItem() {
    if (subItems.empty() || (subItems.size() > 1 && SubItemPickMode == SoundPickSubItemMode::Disabled)) {
        return nullptr;
    }
    size_t chosen = 0;
    if (subItems.size() > 1 && SubItemPickMode != SoundPickSubItemMode::Sequence) {
        chosen = ChooseRandomSubitem(SubItemPickMode == SoundPickSubItemMode::Random);
    }
    lastChosen = static_cast<int>(chosen);
    return &subItems[chosen];
}

// Each is drawn as often as its share of all probabilities says.
size_t SoundItem::ChooseRandomSubitem(bool allowSameElementTwiceInRow) const {
    const auto share = [&](size_t i) {
        return !allowSameElementTwiceInRow && static_cast<int>(i) == lastChosen ? 0.0f : subItems[i].Probability;
    };
    float sum = 0;
    size_t last = 0;
    for (size_t i = 0; i < subItems.size(); ++i) {
        sum += share(i);
        // Ends on the last clip with a share, so that a draw at the very top can't fall on one
        // without. With no shares at all it stays 0.
        last = share(i) > 0 ? i : last;
    }
    // Shares of 1, 2 and 1 make a sum of 4: a draw of 2.5 becomes 1.5, then -0.5, and picks the
    // second clip.
    float drawn = soundDice.Range(0.0f, sum);
    for (size_t i = 0; i < last; ++i) {
        drawn -= share(i);
        if (drawn < 0) {
            return i;
        }
    }
    return last;
}

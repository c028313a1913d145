#pragma once

#include "SoundItem.h"

// Sounds that are muted and turned down together.
class SoundsCategory {
public:
    void Describe(Fields& fields);

    std::string Name;
    float volume = 1;
    std::string parentCategoryName;  // whose volume counts as well; may be empty
    Ref<SoundSettings> SoundSettingsOverride;
    std::vector<SoundItem> AudioItems;
};

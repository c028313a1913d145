#include "SoundsCategory.h"

void SoundsCategory::Describe(Fields<SoundsCategory>& fields) {
    fields.Add("Name", &SoundsCategory::Name);
    fields.Add("volume", &SoundsCategory::volume);
    fields.Add("parentCategoryName", &SoundsCategory::parentCategoryName);
    fields.Add("SoundSettingsOverride", &SoundsCategory::SoundSettingsOverride);
    fields.Add("AudioItems", &SoundsCategory::AudioItems);
}

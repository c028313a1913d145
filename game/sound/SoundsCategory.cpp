/*
 * Lists the fields of a category, its items among them.
 */
#include "SoundsCategory.h"

void SoundsCategory::Describe(Fields& fields) {
    FIELDS(Name, volume, parentCategoryName, SoundSettingsOverride, AudioItems);
}

#include "SoundSettings.h"

static const AssetRegistration LOADABLE([] { Resources::AddJsonLoader<SoundSettings>(); });

void SoundSettings::Describe(Fields<SoundSettings>& fields) {
    fields.Add("spatialBlend", &SoundSettings::spatialBlend);
    fields.Add("minDistance", &SoundSettings::minDistance);
    fields.Add("maxDistance", &SoundSettings::maxDistance);
}

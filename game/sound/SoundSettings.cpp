/*
 * Registers the JSON loader for sound settings and lists their fields.
 */
#include "SoundSettings.h"

static const AssetRegistration LOADABLE([] { Resources::AddJsonLoader<SoundSettings>(); });

void SoundSettings::Describe(Fields& fields) { FIELDS(spatialBlend, minDistance, maxDistance); }

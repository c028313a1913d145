/*
 * Packs the terrain manager's background type and curve key frames into a message; the manager
 * must exist already.
 */
#include "MapInfo.h"

#include "TerrainManager.h"

MapInfoMessage MapInfo() {
    const TerrainManager& terrain = *TerrainManager::Instance();
    MapInfoMessage message;
    message.BackgroundType = static_cast<int>(terrain.CurrentBackgroundType());
    message.KeyFramePropertiesForCurve = terrain.keyFramePropertiesForGeneratingCurve;
    return message;
}

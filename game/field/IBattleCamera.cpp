/*
 * Converts a battle position to the interface camera's world by way of the screen.
 */
#include "IBattleCamera.h"

#include "Camera.h"
#include "GUIManager.h"

Vector2 IBattleCamera::OnInterface(Vector3 place) const {
    return XY(GUIManager::Instance()->guiCamera->ScreenToWorld(GetCamera().WorldToScreen(place)));
}

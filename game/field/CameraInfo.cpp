/*
 * Lists the camera settings that are described; one added to LevelCameraSettings must be named
 * here as well.
 */
#include "CameraInfo.h"

void LevelCameraSettings::Describe(Fields& fields) {
    FIELDS(size, isMoving, startScale, minScale, maxScale, minUserZoomScale, maxUserZoomScale, cameraZoomCoeff,
           fastSwipeSpeedActivate, scaleRangeOnBounce, endNotZoomOutScale, maxNotZoomOutMinY, maxNotZoomOutMaxY, minY,
           maxY, minX, maxX, tankOnScreenPositionY, minSwipeY, maxSwipeY, minSwipeX, maxSwipeX);
}

/*
 * Registers the settings of the level camera with Fields, pairing a text name with a pointer to
 * the member that holds the value. A member without a line here can't be reached through these
 * fields.
 */
#include "CameraInfo.h"

void LevelCameraSettings::Describe(Fields<LevelCameraSettings>& fields) {
    // Text and member are given apart and the compiler doesn't compare them. Renaming a member
    // leaves its text as it was, and swapping two members of the same type, such as a lower and an
    // upper limit, would still compile.
    fields.Add("size", &LevelCameraSettings::size);
    fields.Add("isMoving", &LevelCameraSettings::isMoving);
    fields.Add("startScale", &LevelCameraSettings::startScale);
    fields.Add("minScale", &LevelCameraSettings::minScale);
    fields.Add("maxScale", &LevelCameraSettings::maxScale);
    fields.Add("minUserZoomScale", &LevelCameraSettings::minUserZoomScale);
    fields.Add("maxUserZoomScale", &LevelCameraSettings::maxUserZoomScale);
    fields.Add("cameraZoomCoeff", &LevelCameraSettings::cameraZoomCoeff);
    fields.Add("fastSwipeSpeedActivate", &LevelCameraSettings::fastSwipeSpeedActivate);
    fields.Add("scaleRangeOnBounce", &LevelCameraSettings::scaleRangeOnBounce);
    fields.Add("endNotZoomOutScale", &LevelCameraSettings::endNotZoomOutScale);
    fields.Add("maxNotZoomOutMinY", &LevelCameraSettings::maxNotZoomOutMinY);
    fields.Add("maxNotZoomOutMaxY", &LevelCameraSettings::maxNotZoomOutMaxY);
    fields.Add("minY", &LevelCameraSettings::minY);
    fields.Add("maxY", &LevelCameraSettings::maxY);
    fields.Add("minX", &LevelCameraSettings::minX);
    fields.Add("maxX", &LevelCameraSettings::maxX);
    fields.Add("tankOnScreenPositionY", &LevelCameraSettings::tankOnScreenPositionY);
    fields.Add("minSwipeY", &LevelCameraSettings::minSwipeY);
    fields.Add("maxSwipeY", &LevelCameraSettings::maxSwipeY);
    fields.Add("minSwipeX", &LevelCameraSettings::minSwipeX);
    fields.Add("maxSwipeX", &LevelCameraSettings::maxSwipeX);
}

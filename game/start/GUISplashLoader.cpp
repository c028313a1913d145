/*
 * Shows the splash picture across the scene change, fitted again whenever the screen size changes.
 * FadeSplash waits for a first screen, fades the picture out over it, then releases the texture
 * and destroys the object.
 */
#include "GUISplashLoader.h"

#include "GUIManager.h"
#include "GameManager.h"
#include "KxSplashManager.h"
#include "Scheduler.h"
#include "Screen.h"
#include "TextureManager.h"
#include "TweenColor.h"

COMPONENT(GUISplashLoader);

void GUISplashLoader::Describe(Fields& fields) {
    SpriteBaseMesh::Describe(fields);
    FIELDS(delayFade, fadeTime);
}

void GUISplashLoader::Awake() {
    Owner().SurviveSceneChange();
    Fit();
}

void GUISplashLoader::OnEnable() {
    SpriteBaseMesh::OnEnable();
    Listen(Screen::OnSizeChanged, &GUISplashLoader::Fit);
    Listen(GameManager::OnStartFinished, &GUISplashLoader::GameManager_OnStartFinished);
}

void GUISplashLoader::Fit() {
    const KxSplashManager::SplashData data = KxSplashManager::GetSplashData();
    // A picture of 200 by 100 gets corners at 100 and 50 either side of the middle; without a
    // texture the mesh shrinks to a point.
    const Vector2 half = data.texture ? data.newResolution / 2.0f : Vector2(0);
    SetMeshVertices({{-half.x, -half.y, 0}, {half.x, -half.y, 0}, {half.x, half.y, 0}, {-half.x, half.y, 0}});
    SetMeshUV({{0, 0}, {1, 0}, {1, 1}, {0, 1}});
    SetMeshTriangles({0, 1, 2, 0, 2, 3});
    const Ref<Texture> former = std::exchange(OwnMaterial().texture, data.texture);
    // A change of size may bring the same texture again, which must not be unloaded while it is
    // shown.
    if (former != data.texture) {
        TextureManager::UnloadTexture(former);
    }
}

// The screen comes behind a curtain, which nobody needs to see after this picture.
Routine GUISplashLoader::FadeSplash() {
    constexpr float START_CROSS_PROMO_CHECK_INTERVAL = 0.2f;
    co_await Until([] { return GUIManager::ActiveScreen() != nullptr; });
    co_await Seconds(delayFade);
    GUIManager::OpenAnimation({}, true);
    TweenColor::SetColor(Owner(), {1, 1, 1, 0}, fadeTime);
    co_await RealSeconds(fadeTime);
    // Left to the Scheduler on behalf of the GameManager, since this object is destroyed before
    // the delay is over.
    Scheduler::CallMethodWithDelay(GameManager::Instance(), GameManager::services.promoteAtStart,
                                   START_CROSS_PROMO_CHECK_INTERVAL);
    TextureManager::UnloadTexture(OwnMaterial().texture);
    Destroy(&Owner());
}

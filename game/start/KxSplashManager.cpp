/*
 * Picks the loading picture by shape first and by size second, then works out how far to shrink or
 * stretch it. GetSplashData passes the window's size and the configured list to
 * GetBestFitSplashScreen, asks for the texture of the chosen entry and returns it with its scale.
 * With an empty list the result has no texture and the plain window size.
 */
#include "KxSplashManager.h"

#include "Screen.h"
#include "TextureManager.h"

const SplashInfo* KxSplashManager::GetBestFitSplashScreen(Vector2 screenSize, const std::vector<SplashInfo>& infos) {
    constexpr float TOLERANCE = 1e-6f;
    const float longSide = std::max(screenSize.x, screenSize.y), shortSide = std::min(screenSize.x, screenSize.y);
    const float screenRatio = longSide / shortSide;
    // Pairs compare by their first value, so every picture with the screen's proportions beats
    // every other one. Among the matching ones the smaller difference of sides wins; equal ones go
    // to the first in the list. Sides are compared long with long, so turning the window changes
    // nothing.
    const auto misfit = [&](const SplashInfo& info) {
        const float ratio = std::abs(screenRatio - info.AspectRatio());
        const float size = std::abs(longSide - static_cast<float>(std::max(info.width, info.height))) +
                           std::abs(shortSide - static_cast<float>(std::min(info.width, info.height)));
        return ratio <= TOLERANCE * screenRatio ? std::pair(0.0f, size) : std::pair(ratio, 0.0f);
    };
    const auto best = std::ranges::min_element(infos, {}, misfit);
    return best == infos.end() ? nullptr : &*best;
}

KxSplashManager::SplashData KxSplashManager::GetSplashData() {
    const Vector2 screen(Screen::Width(), Screen::Height());
    const SplashInfo* const info = GetBestFitSplashScreen(screen, KxSplashSettings::Instance()->splashInfos);
    if (!info) {
        return {nullptr, 1, screen};
    }
    CustomDebug::Log("Loaded splash: {} : {} x {}", info->splashName, screen.y, screen.x);
    Texture* const texture =
        TextureManager::LoadTexture(fmt::format("images/loader-{}x{}", info->width, info->height), false);
    const Vector2 size(info->width, info->height);  // the texture itself is still being read
    // The smaller quotient makes the picture cover both directions. 1920x1080 on a window of
    // 1000x500 gives 1.92 and 2.16; dividing by 1.92 makes it 1000x562.5, cut above and below.
    const float scale = std::min(size.x / screen.x, size.y / screen.y);
    return {texture, scale, size / scale};
}

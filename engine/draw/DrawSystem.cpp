#include "DrawSystem.h"

#include <algorithm>

#include "Camera.h"
#include "GraphicsCard.h"
#include "Screen.h"

void DrawSystem::Add(Camera& camera) { cameras.push_back(&camera); }
void DrawSystem::Remove(Camera& camera) { std::erase(cameras, &camera); }

const Camera* DrawSystem::CameraOf(int layer) const {
    const auto found = std::ranges::find_if(cameras, [&](Camera* camera) { return camera->cullingMask.Has(layer); });
    return found == cameras.end() ? nullptr : *found;
}

void DrawSystem::Add(Renderer& renderer) {
    renderer.drawEntry = entries.size();
    entries.push_back({&renderer, 0, 0, renderer.InstanceId(), 0, {}, {}});
}

void DrawSystem::Remove(Renderer& renderer) { entries[renderer.drawEntry].renderer = nullptr; }

void DrawSystem::Draw() {
    const bool haveGone = std::erase_if(entries, [](const Entry& entry) { return !entry.renderer; }) > 0;
    GraphicsCard* const card = isDrawing ? GraphicsCard::Current() : nullptr;
    const bool haveMoved = card && Sort();
    for (size_t i = 0; i < entries.size() && (haveGone || haveMoved); ++i) {
        entries[i].renderer->drawEntry = i;
    }
    if (!card) {
        return;
    }
    std::stable_sort(cameras.begin(), cameras.end(),
                     [](const Camera* a, const Camera* b) { return a->depth < b->depth; });
    card->BeginFrame(Screen::Width(), Screen::Height());
    for (const Camera* camera : cameras) {
        DrawCamera(*card, *camera);
    }
    card->EndFrame();
}

void DrawSystem::Update(Entry& entry) {
    Renderer& renderer = *entry.renderer;
    if (!std::exchange(entry.isPrefetched, true)) {
        renderer.Prefetch();
    }
    const auto part = [](int value) {
        constexpr int HALF = 1 << 27;
        return static_cast<uint64_t>(std::clamp(value, -HALF, HALF - 1) + HALF);
    };
    entry.order = static_cast<uint64_t>(renderer.sortingLayer.Place()) << 56 | part(renderer.sortingOrder) << 28 |
                  part(renderer.MaterialToDraw().renderOrder);
    const Bounds bounds = renderer.GetBounds();
    entry.distance = std::isfinite(bounds.center.z) ? bounds.center.z : 0.0f;
    entry.layer = renderer.Owner().layer;
    entry.min = XY(bounds.Min());
    entry.max = XY(bounds.Max());
}

bool DrawSystem::Sort() {
    for (Entry& entry : entries) {
        entry.renderer->Guard([&] { Update(entry); });
    }
    if (std::is_sorted(entries.begin(), entries.end())) {
        return false;
    }
    std::sort(entries.begin(), entries.end());
    return true;
}

void DrawSystem::DrawCamera(GraphicsCard& card, const Camera& camera) {
    // The part of the world that a turned camera sees lies within a larger upright one.
    const Vector2 half = camera.HalfView();
    const Vector3 right = camera.GetTransform().Right(), up = camera.GetTransform().Up();
    const Vector2 reach = glm::abs(XY(right)) * half.x + glm::abs(XY(up)) * half.y;
    const Vector2 min = XY(camera.Position()) - reach, max = XY(camera.Position()) + reach;

    batch.Clear();
    batch.pixelSize = 2 * camera.HalfView().y / (camera.viewport.height * static_cast<float>(Screen::Height()));
    for (const Entry& entry : entries) {
        if (camera.cullingMask.Has(entry.layer) && entry.max.x >= min.x && entry.min.x <= max.x &&
            entry.max.y >= min.y && entry.min.y <= max.y) {
            entry.renderer->Guard([&] { entry.renderer->Draw(batch); });
        }
    }
    batch.Finish();

    card.SetViewport(camera.viewport);
    if (camera.clears) {
        card.Fill(camera.background);
    }
    card.Draw(batch, camera.ViewProjection());
}

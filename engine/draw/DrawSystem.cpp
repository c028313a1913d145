/*
 * Keeps the renderers in one list sorted from back to front and draws it once for each camera, by
 * way of a shared batch. Draw first drops removed entries, then sorts, then looks for an opaque
 * entry that hides what lies behind it, and starts there. Each renderer remembers its index in the
 * list, so whatever moves entries must be followed by renumbering.
 */
#include "DrawSystem.h"

#include <algorithm>

#include "Camera.h"
#include "GraphicsCard.h"
#include "Screen.h"

void DrawSystem::Add(Camera& camera) { cameras.push_back(&camera); }
void DrawSystem::Remove(Camera& camera) { std::erase(cameras, &camera); }

// The first in the list is the one with the lowest depth as of the last drawn frame, since Draw
// sorts the cameras.
const Camera* DrawSystem::CameraOf(int layer) const {
    const auto found = std::ranges::find_if(cameras, [&](Camera* camera) { return camera->cullingMask.Has(layer); });
    return found == cameras.end() ? nullptr : *found;
}

void DrawSystem::Add(Renderer& renderer) {
    renderer.drawEntry = entries.size();
    entries.push_back({&renderer, 0, 0, renderer.InstanceId(), 0, {}, {}});
}

// Only emptied: erasing here would shift the indices that other renderers remember. The next Draw
// erases it.
void DrawSystem::Remove(Renderer& renderer) { entries[renderer.drawEntry].renderer = nullptr; }

void DrawSystem::Draw() {
    // Comes before Sort, which uses each entry's renderer, and happens even when nothing is drawn.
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
    // Behind a closed curtain nothing is drawn, but all stays ready for the moment in which it opens.
    size_t firstCamera = 0, firstEntry = 0;
    for (size_t i = 0; i < cameras.size(); ++i) {
        // The last camera with a cover wins. If the second of three has one at entry 40, the first
        // isn't drawn, the second starts at 40 and the third draws from 0.
        if (const std::optional<size_t> cover = FindCover(*cameras[i])) {
            firstCamera = i;
            firstEntry = *cover;
        }
    }
    for (size_t i = 0; i < entries.size() && firstEntry > 0; ++i) {
        entries[i].renderer->Guard([&] { entries[i].renderer->Prefetch(); });
    }
    for (size_t i = firstCamera; i < cameras.size(); ++i) {
        DrawCamera(*card, *cameras[i], i == firstCamera ? firstEntry : 0);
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
    // Three keys in one number, the most important in the highest bits: layer, order, material.
    // Each part is clamped and shifted to fit 28 bits without a sign, so -5 becomes 134217723 and
    // can't spill into its neighbour.
    entry.order = static_cast<uint64_t>(renderer.sortingLayer.Place()) << 56 | part(renderer.sortingOrder) << 28 |
                  part(renderer.MaterialToDraw().renderOrder);
    const Bounds bounds = renderer.GetBounds();
    // A NaN would compare as neither smaller nor larger and break the sorting.
    entry.distance = std::isfinite(bounds.center.z) ? bounds.center.z : 0.0f;
    entry.layer = renderer.Owner().layer;
    entry.isOpaque = renderer.isOpaque;
    entry.min = XY(bounds.Min());
    entry.max = XY(bounds.Max());
}

bool DrawSystem::Sort() {
    for (Entry& entry : entries) {
        entry.renderer->Guard([&] { Update(entry); });
    }
    // One pass finds out that nothing moved, which also spares the renumbering in Draw.
    if (std::is_sorted(entries.begin(), entries.end())) {
        return false;
    }
    std::sort(entries.begin(), entries.end());
    return true;
}

// The part of the world that a turned camera sees lies within a larger upright one: its lower left and upper right.
static std::pair<Vector2, Vector2> ViewOf(const Camera& camera) {
    const Vector2 half = camera.HalfView();
    const Vector3 right = camera.GetTransform().Right(), up = camera.GetTransform().Up();
    // Turned by 45 degrees, a half view of 100 x 50 reaches 70.7 + 35.4 = 106.1 both ways.
    const Vector2 reach = glm::abs(XY(right)) * half.x + glm::abs(XY(up)) * half.y;
    return {XY(camera.Position()) - reach, XY(camera.Position()) + reach};
}

std::optional<size_t> DrawSystem::FindCover(const Camera& camera) const {
    const auto [min, max] = ViewOf(camera);
    // From the front to the back, so the first hit hides the most. A camera with only a part of
    // the window can't hide what others draw beside it.
    for (size_t i = entries.size(); i > 0 && camera.viewport == Rect{0, 0, 1, 1}; --i) {
        const Entry& entry = entries[i - 1];
        if (entry.isOpaque && camera.cullingMask.Has(entry.layer) && entry.min.x <= min.x && entry.min.y <= min.y &&
            entry.max.x >= max.x && entry.max.y >= max.y) {
            return i - 1;
        }
    }
    return std::nullopt;
}

void DrawSystem::DrawCamera(GraphicsCard& card, const Camera& camera, size_t firstEntry) {
    const auto [min, max] = ViewOf(camera);
    batch.Clear();
    // A half height of 250 on 500 pixels gives 2 * 250 / 500 = 1 unit per pixel.
    batch.pixelSize = 2 * camera.HalfView().y / (camera.viewport.height * static_cast<float>(Screen::Height()));
    for (size_t i = firstEntry; i < entries.size(); ++i) {
        const Entry& entry = entries[i];
        if (camera.cullingMask.Has(entry.layer) && entry.max.x >= min.x && entry.min.x <= max.x &&
            entry.max.y >= min.y && entry.min.y <= max.y) {
            entry.renderer->Guard([&] { entry.renderer->Draw(batch); });
        }
    }
    // The last renderer's material is still waiting, and the card reads the vertices as they are.
    batch.Finish();

    card.SetViewport(camera.viewport);
    if (camera.clears) {
        card.Fill(camera.background);
    }
    card.Draw(batch, camera.ViewProjection());
}

/*
 * Moves a bar's fill towards a goal from 0 to 1 and holds the bar over its tank. SetFillAmount
 * either sets the fill at once or starts the Fill routine, which takes one step per frame; both
 * ways call onFinished at the end.
 */
#include "ProgressBar.h"

#include "Tank.h"
#include "Time.h"

COMPONENT(ProgressBar);

void ProgressBar::Describe(Fields& fields) {
    GUILayoutCell::Describe(fields);
    FIELDS(progressBar, fillTime, minFill, maxFill);
}

// Undoes UpdateFill's Lerp: with 0.1 and 0.9, a picture at 0.3 is a fill of 0.25.
float ProgressBar::ActualFill() const { return (progressBar->FillAmount() - minFill) / (maxFill - minFill); }

float ProgressBar::SpeedFill() const {
    constexpr float SLOWEST = 0.01f;
    return fillTime > 0 ? std::max((maxFill - minFill) / fillTime, SLOWEST) : SLOWEST;
}

void ProgressBar::UpdateFill(float value) { progressBar->SetFillAmount(Lerp(minFill, maxFill, value)); }

void ProgressBar::SetFillAmount(float value, bool immediately, std::function<void()> onFinished) {
    constexpr float NO_DIFFERENCE = 1e-6f;
    // A run that is replaced stops before its onFinished is called.
    StopRoutine(filling);
    const float goal = Clamp01(value);
    if (!immediately && Owner().IsActiveInHierarchy() && std::abs(goal - ActualFill()) > NO_DIFFERENCE) {
        filling = StartRoutine(Fill(goal, std::move(onFinished)));
        return;
    }
    UpdateFill(goal);
    if (onFinished) {
        onFinished();
    }
}

Routine ProgressBar::Fill(float value, std::function<void()> onFinished) {
    while (ActualFill() != value) {
        co_await NextFrame();
        const float step = SpeedFill() * Time::Delta();
        const float rest = value - ActualFill();
        // Leaves before a step would overshoot; the goal itself is set after the loop.
        if (std::abs(rest) <= step) {
            break;
        }
        UpdateFill(ActualFill() + std::copysign(step, rest));
    }
    UpdateFill(value);
    if (onFinished) {
        onFinished();
    }
}

void ProgressBar::LateUpdate() {
    constexpr float HEIGHT = 300;
    // Set anew each time, so the bar stays level above a tank that tilts.
    GetTransform().SetAngle(0);
    if (const Tank* const tank = GetInParents<Tank>()) {
        SetPosition(tank->Position() + Vector3(0, HEIGHT, 0));
    }
}

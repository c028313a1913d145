#pragma once

#include "GUILayoutCell.h"
#include "SpriteProgressBar.h"

// A bar over a tank, which runs to its new fill at a steady speed.
class ProgressBar : public GUILayoutCell {
public:
    void Describe(Fields& fields);

    Ref<SpriteProgressBar> progressBar;
    float fillTime = 0;                    // seconds from empty to full
    float minFill = 0.1f, maxFill = 0.9f;  // of the picture, when it is empty and when it is full

    float ActualFill() const;
    float SpeedFill() const;
    void SetFillAmount(float value, bool immediately, std::function<void()> onFinished = {});
    void UpdateFill(float value);

protected:
    void LateUpdate() override;

private:
    Routine Fill(float value, std::function<void()> onFinished);

    RoutineHandle filling;
};

#pragma once

#include "GUICover.h"

// Darkens the interface while chests are opened in front of it.
class GUIShadeScreen : public GUICover {
public:
    void Describe(Fields& fields);

    Ref<Transform> chestTransform;  // where the chests and their effects go

    void Show(const Callback& onFinished = {}, bool immediately = false) { Cover(onFinished, immediately); }
    void Hide(const Callback& onFinished = {}, bool immediately = false) { Uncover(onFinished, immediately); }
    bool IsShading() const { return IsCovering(); }

protected:
    void Awake() override { StartOpen(); }
};

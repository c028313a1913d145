#pragma once

#include "GUIControl.h"

// Something that lies over the whole window for a while.
class GUICover : public Component {
public:
    using Callback = GUIControl::Callback;

    Ref<GUIControl> control;  // covers the window while it is shown

protected:
    void StartOpen();
    bool IsCovering() const { return isCovering; }
    // When there is nothing to do, or it is under way, the callback comes at once.
    void Cover(const Callback& onFinished, bool immediately);
    void Uncover(const Callback& onFinished, bool immediately);

private:
    bool isCovering = false;    // from the first moment until it is open again
    bool isUncovering = false;  // is on its way there
};

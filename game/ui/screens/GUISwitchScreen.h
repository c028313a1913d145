/*
 * Gives the cover's two movements the names of a curtain, and remembers whether it has been closed
 * before.
 */
#pragma once

#include "GUICover.h"

// The curtain: screens change behind it.
class GUISwitchScreen : public GUICover {
public:
    void Describe(Fields& fields);

    void Close(const Callback& onFinished = {}, bool immediately = false);
    void Open(const Callback& onFinished = {}, bool immediately = false) { Uncover(onFinished, immediately); }
    bool IsClosing() const { return IsCovering(); }

protected:
    void Awake() override;

private:
    // Set by the first call of Close, not by Open, and not reset afterwards.
    bool wasOpened = false;
};

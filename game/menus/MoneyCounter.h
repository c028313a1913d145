/*
 * Lets one class count either currency, with isOfGems choosing both the event and the amount.
 */
#pragma once

#include "GUIDynamicCounter.h"

// The player's coins, or gems.
class MoneyCounter : public GUIDynamicCounter {
public:
    void Describe(Fields& fields);

    // Must be set before OnEnable, which picks the event by it.
    bool isOfGems = false;

protected:
    void OnEnable() override;

private:
    void ProgressManager_CoinsUpdate(bool) { ShowChange(); }
    void ProgressManager_GemsUpdate(int) { ShowChange(); }
    void ShowChange();
    void ShowAmount(bool immediately);
};

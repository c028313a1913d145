/*
 * SetValue fixes the goal, and Update closes in on it by a share of the rest per frame, writing
 * the label when the whole number changes.
 */
#include "GUIDynamicCounter.h"

COMPONENT(GUIDynamicCounter);

void GUIDynamicCounter::Describe(Fields& fields) { FIELDS(counterLabel, filterValue, isRoundCounter, roundValue); }

void GUIDynamicCounter::SetValue(double value, bool immediately, const std::string& prefix,
                                 const std::string& postfix) {
    // With a roundValue of 5, 12 becomes 15, while 10.4 stays, being less than 1 above a multiple.
    const bool isBetween = isRoundCounter && std::fmod(value, roundValue) >= 1;
    finalValue = isBetween ? std::ceil(value / roundValue) * roundValue : value;
    prefixString = prefix.empty() ? prefixString : prefix;
    postfixString = postfix.empty() ? postfixString : postfix;
    if (immediately) {
        currentValue = finalValue;
        counterLabel->text = CurrentValueString();
    }
}

std::string GUIDynamicCounter::CurrentValueString() const {
    return fmt::format("{}{:.0f}{}", prefixString, currentValue, postfixString);
}

void GUIDynamicCounter::Update() {
    if (currentValue == finalValue) {
        return;
    }
    const double shown = std::trunc(currentValue);
    // The rest is measured from the whole number: from 0 to 100 at 0.1 it goes 10, 19, 27.1, and
    // from 99 on a frame adds 0.1, so the goal is reached and not just approached.
    currentValue = std::min(currentValue + filterValue * std::abs(finalValue - shown), finalValue);
    if (std::trunc(currentValue) != shown) {
        counterLabel->text = CurrentValueString();
        OnCounterValueChanged();
    } else {
        OnCounterValueChangeEnded();
    }
}

#pragma once

#include "SpriteTextMesh.h"

// A number that counts up to its new value. A lower one is there at once.
class GUIDynamicCounter : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> counterLabel;
    float filterValue = 0.1f;     // the share of the rest that each frame adds
    bool isRoundCounter = false;  // up to the next multiple of...
    float roundValue = 5;

    Event<> OnCounterValueChanged;
    Event<> OnCounterValueChangeEnded;

    // What stands before and behind the number stays as it was where the new text is empty.
    void SetValue(double value, bool immediately, const std::string& prefix = {}, const std::string& postfix = {});
    std::string CurrentValueString() const;

protected:
    void Update() override;

private:
    double currentValue = 0, finalValue = 0;
    std::string prefixString, postfixString;
};

#pragma once

#include "Component.h"

// Writes one of the publisher's own texts, in their own language, on the label beside it.
class LocalizationText : public Component {
public:
    void Describe(Fields& fields);

    std::string key;

protected:
    void OnEnable() override;

private:
    void ShowText();
};

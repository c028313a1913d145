#pragma once

#include "SpriteUIItem.h"

// The settings have one button more where players must find the terms there: it stands beside SettingsPopup.
class SettingsGDPRPopup : public Component {
public:
    using AddressCallback = std::function<void(bool isThere, const std::string& address)>;

    void Describe(Fields& fields);

    Ref<SpriteUIItem> gdprButton;

    // Asks the server that keeps the terms. This edition has none.
    static inline std::function<void(const AddressCallback&)> getTermsAndPolicyURI =
        [](const AddressCallback& callback) { callback(false, ""); };

protected:
    void OnEnable() override;

private:
    void GdprButton_OnClick();
};

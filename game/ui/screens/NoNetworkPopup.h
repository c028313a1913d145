#pragma once

#include "GUIPopup.h"
#include "SpriteTextMesh.h"

enum class NoPopupType { NoNetwork = 0, NoServerConnect = 1, NoVideo = 2, NoResponce = 3 };

// Says what can't be reached. It stands in front of everything, as the additional popup:
//
//     NoNetworkPopup::Open(NoPopupType::NoVideo);
class NoNetworkPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> header;
    Ref<SpriteTextMesh> context;
    Ref<SpriteUIItem> okButton;
    Callback callback;  // comes once, when the popup has gone

    static void Open(NoPopupType type = NoPopupType::NoNetwork);
    // Whether there is a network: when there is none, the player is told so.
    static bool CheckNetwork();
    void UpdateLabels(NoPopupType type);

protected:
    void OnEnable() override;
    void OnDisable() override;
};

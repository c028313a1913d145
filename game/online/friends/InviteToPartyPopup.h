#pragma once

#include "GUIPopup.h"
#include "SpriteTextMesh.h"

enum class InvitePopupType { None = 0, Party = 1, Lobby = 2 };

struct PartyInfo {
    std::string host;
    std::string id;
    std::string state;
    int32_t limit = 0;
    std::vector<std::string> players;
};

struct LobbyInfo {
    std::string host;
    std::string _id;
    std::string state;
    std::string mode;
    int32_t playerCount = 0;
    std::vector<std::string> players;
};

// A friend asks the player to come along. The party or the lobby comes first, then the type.
class InviteToPartyPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> inviteFromPlayerLabel;
    Ref<SpriteUIItem> confirmInviteButton;

    ::PartyInfo PartyInfo;
    ::LobbyInfo LobbyInfo;
    void SetInvitePopupType(InvitePopupType type);

protected:
    void OnEnable() override;
};

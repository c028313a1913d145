/*
 * Shows who invites the player to a party or a lobby. The caller fills PartyInfo or LobbyInfo
 * first, because SetInvitePopupType reads the host's id from it and builds the text at once.
 */
#include "InviteToPartyPopup.h"

#include "AccountManager.h"
#include "LocalisationManager.h"

COMPONENT(InviteToPartyPopup);

void InviteToPartyPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(inviteFromPlayerLabel, confirmInviteButton);
}

void InviteToPartyPopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(confirmInviteButton->OnClick, &InviteToPartyPopup::CloseButton_OnClick);
}

void InviteToPartyPopup::SetInvitePopupType(InvitePopupType type) {
    // Whatever isn't a lobby is treated as a party, None included.
    const bool isLobby = type == InvitePopupType::Lobby;
    std::string name;
    // The invitation holds just the host's id, so the name is looked up among the friends. For a
    // host who isn't one of them it stays empty, and the text has two spaces in its place.
    for (const MultiplayerUser& user : AccountManager::Instance()->Friends()) {
        if (user._id == (isLobby ? LobbyInfo.host : PartyInfo.host)) {
            name = user.nickname_KESTRA;
        }
    }
    const auto text = [](const std::string& key) { return LocalisationManager::LocalizedStringOrSource(key); };
    inviteFromPlayerLabel->text =
        fmt::format("{} {} {}", text("ui.popup.invite.label.first"), name,
                    text(isLobby ? "ui.popup.invite.label.second.lobby" : "ui.popup.invite.label.second.party"));
}

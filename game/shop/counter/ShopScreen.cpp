/*
 * Shows the starter pack while it is on offer, and leads back to the menu.
 */
#include "ShopScreen.h"

#include "GameManager.h"
#include "ProposalManager.h"

COMPONENT(ShopScreen);

void ShopScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(starterPack, packsTween, backButton);
}

void ShopScreen::OnEnable() { Listen(backButton->OnClick, &ShopScreen::BackButton_OnClick); }

void ShopScreen::Update() {
    const bool isOffered = ProposalManager::Instance()->IsStarterPackProposalAvailable();
    // The active flag of starterPack serves as the memory of the last state, so the tween is
    // played only when the offer changes.
    if (isOffered != starterPack->IsActive()) {
        starterPack->SetActive(isOffered);
        packsTween->Play(isOffered);
    }
}

void ShopScreen::BackButton_OnClick() { GameManager::Instance()->SetCurrentGameState(GameState::Menu); }

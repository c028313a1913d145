/*
 * Hands out the chest of a won tournament and then plays its flight. Claim saves the prize at once
 * and leaves only the show to a routine on the menu, so a menu that closes halfway costs the
 * player nothing.
 */
#include "TournamentPrize.h"

#include "EffectManager.h"
#include "MainMenuScreen.h"
#include "OfferPlace.h"
#include "ProgressManager.h"
#include "TweenPosition.h"
#include "TweenScale.h"

static ChestsType ChestOf(int tournamentNumber) {
    static constexpr ChestsType CHESTS[] = {ChestsType::Simple, ChestsType::Gold, ChestsType::Crystal};
    // Numbers outside 1 to 3 take the nearest chest: 0 gives Simple, 5 gives Crystal.
    return CHESTS[std::clamp(tournamentNumber, 1, 3) - 1];
}

// Without an offer it only swells.
static Routine Fly(Ref<SceneObject> chest, Ref<OfferPlace> offer, std::function<void()> callback) {
    constexpr float SWELLING = 0.2f, FLIGHT = 0.4f, JOY = 0.4f;  // seconds
    constexpr float IN_FRONT = -10;                              // of everything on its way
    Transform& place = chest->GetTransform();
    const Vector3 scale = place.LocalScale();
    place.SetLocalPosition(WithZ(XY(place.LocalPosition()), IN_FRONT));
    TweenScale::SetScale(*chest, scale * 1.2f, SWELLING);
    co_await Seconds(SWELLING);
    if (offer && offer->CurrentProposal()) {
        TweenScale::SetScale(*chest, scale * 0.3f, FLIGHT);
        // The offer has another parent, so its position is converted into the space in which the
        // chest moves.
        const Vector2 goal = XY(place.Parent()->ToLocal(offer->Position()));
        TweenPosition::SetPosition(*chest, WithZ(goal, IN_FRONT), FLIGHT);
        co_await Seconds(FLIGHT);
        offer->Welcome();
    }
    Destroy(chest);
    co_await Seconds(JOY);
    callback();
}

void TournamentPrize::Claim(int tournamentNumber, SceneObject& chest, std::function<void()> callback) {
    ProgressManager& progress = *ProgressManager::Instance();
    // A second claim pays nothing, but its callback still comes, and at once.
    if (!progress.IsTournamentChestWaiting(tournamentNumber)) {
        callback();
        return;
    }
    {
        const CustomPrefs::Together together;
        progress.SetClaimTournament(true, tournamentNumber);
        progress.AddChestsCountByType(ChestOf(tournamentNumber), 1);
    }
    // A copy flies, so the original stays in its layout for the next win. It is made before the
    // original is hidden.
    SceneObject* const flying = Clone(&chest, chest.GetTransform().Parent());
    chest.SetActive(false);
    EffectManager::Instance()->PlayEffectWith(EffectType::ClaimTournamentChest, &flying->GetTransform(), true);
    MainMenuScreen& menu = *chest.GetInParents<MainMenuScreen>();
    menu.StartRoutine(Fly(flying, menu.GetInChildren<OfferPlace>(), std::move(callback)));
}

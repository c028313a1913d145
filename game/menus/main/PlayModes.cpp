/*
 * Offers the modes of play and leads from each to the next state of the menu. Begin removes modes
 * that can't be played here, Enter refreshes the remaining buttons from the player's progress, and
 * the click handlers ask for the progress again before they let the player in. The choice goes
 * into the shared selection before the state changes, so that the next panels find it there.
 */
#include "PlayModes.h"

#include "Constant.h"
#include "GUILayoutCell.h"
#include "GUIManager.h"
#include "KxApplicationVersionCamparator.h"
#include "LevelManager.h"
#include "MainMenuScreen.h"
#include "PopupType.h"
#include "ProgressManager.h"

COMPONENT(PlayModes);

static ProgressManager& Progress() { return *ProgressManager::Instance(); }

void PlayModes::Describe(Fields& fields) {
    // The base describes its own fields, the states and the control among them, without which the
    // panel wouldn't know when to show.
    MainMenuPanel::Describe(fields);
    FIELDS(playVsComputerButton, playVsFriend, playOnlinePvp, playTournaments);
}

void PlayModes::OnEnable() {
    Listen(playVsComputerButton->OnClick, &PlayModes::PlayVsComputerButton_OnClick);
    Listen(playVsFriend->playButton->OnClick, &PlayModes::PlayVsFriendButton_OnClick);
    Listen(playOnlinePvp->playButton->OnClick, &PlayModes::PlayOnlinePvpButton_OnClick);
    Listen(playTournaments->playButton->OnClick, &PlayModes::PlayTournamentsButton_OnClick);
}

// Nothing stands in the place of a mode that leads nowhere.
void PlayModes::Begin() {
    // Takes away the layout cell around the button along with it. It is destroyed at once because
    // Enter follows soon after Begin and tells a removed mode by its empty reference.
    const auto remove = [](PlayModeButton& mode) { DestroyNow(&Ref(mode.GetInParents<GUILayoutCell>())->Owner()); };
    if (!LevelManager::Instance()->HasLevel(LevelType::Multiplayer)) {
        remove(*playOnlinePvp);
    }
    // Asks the screen instead of the levels: the mode needs a panel made for it, as its button
    // leads to a state and not to a tank choice.
    if (!Menu().HasPanelFor(MainMenuState::Tournament)) {
        remove(*playTournaments);
    }
}

void PlayModes::Enter(MainMenuState) {
    ProgressManager& progress = Progress();
    // The values are matched by position, so their order has to follow the fields of
    // PlayButtonInitializeInfo. The first two are both bool and could be swapped unnoticed.
    playVsFriend->Initialize({progress.IsFriendModeUnlockedInFirst(), progress.IsFriendModeUnlocked(),
                              progress.BattleCount(), progress.matchesToUnlockFriendMode,
                              progress.ShouldViewPlayVSFriendNotification()});
    // Empty if Begin removed the mode. The friend mode is never removed there and needs no such
    // test.
    if (playOnlinePvp) {
        playOnlinePvp->Initialize({progress.IsOnlineModeUnlockedInFirst(), progress.IsOnlineModeUnlocked(),
                                   progress.BattleCount(), progress.matchesToUnlockOnlineMode,
                                   progress.ShouldViewPlayOnlineNotification()});
    }
    if (playTournaments) {
        // Progress is counted in opened tanks here, not in battles: with 2 of 4 tanks the button
        // shows "2/4". A reset tournament brings the notification back even if the mode was tried
        // before.
        playTournaments->Initialize(
            {progress.IsTournamentModeUnlockedInFirst(), progress.IsTournamentModeUnlocked(),
             static_cast<int>(progress.OpenedTanks().size()), progress.tanksNeedToUnlockTournamentMode,
             progress.ShouldViewPlayTournamentNotification() || progress.ShouldViewResetTournamentNotification()});
    }
}

void PlayModes::ChooseTankFor(LevelType levelType) {
    // Begin also decides whose turn it is: with two tanks to choose the left player starts,
    // otherwise nobody's turn is set. The tank panels enter during the next line and can rely on
    // it.
    Selection().Begin(levelType);
    Menu().ChangeStateForward(MainMenuState::SelectTank);
}

void PlayModes::PlayVsComputerButton_OnClick() {
    Constant::changeState(GamePoint::BattleAgainstComputer);
    ChooseTankFor(LevelType::VsAILevel);
}

// A closed mode only shakes.
static bool TryEnter(PlayModeButton& mode, bool isUnlocked) {
    // The shake happens here, so callers only have to stop when they get false.
    if (!isUnlocked) {
        mode.Shake();
    }
    return isUnlocked;
}

void PlayModes::PlayVsFriendButton_OnClick() {
    Constant::changeState(GamePoint::FriendOrTournament);
    // The progress is asked for at the click, not remembered from Enter.
    if (TryEnter(*playVsFriend, Progress().IsFriendModeUnlocked())) {
        // Cleared only when the player really gets in, so a tap on the closed button doesn't use
        // up the notification.
        Progress().SetShouldViewPlayVSFriendNotification(false);
        ChooseTankFor(LevelType::OneVsOneLevel);
    }
}

void PlayModes::PlayOnlinePvpButton_OnClick() {
    if (!TryEnter(*playOnlinePvp, Progress().IsOnlineModeUnlocked())) {
        return;
    }
    // Checked after the lock, so a player without the mode sees the shake and not the request to
    // update. The notification is kept, since the mode wasn't entered.
    if (KxApplicationVersionCamparator::IsCurrentGameVersionNotTheLatest()) {
        GUIManager::ShowPopup(PopupType::MultiplayerUpdate);
    } else {
        Progress().SetShouldViewPlayOnlineNotification(false);
        ChooseTankFor(LevelType::Multiplayer);
    }
}

void PlayModes::PlayTournamentsButton_OnClick() {
    Constant::changeState(GamePoint::FriendOrTournament);
    if (TryEnter(*playTournaments, Progress().IsTournamentModeUnlocked())) {
        Progress().SetShouldViewPlayTournamentNotification(false);
        // TournamentStart begins the selection itself, so ChooseTankFor isn't needed, and the
        // tournament's own state comes before any tank is chosen.
        Menu().TournamentStart(MainMenuState::Tournament);
    }
}

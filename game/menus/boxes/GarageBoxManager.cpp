/*
 * Holds the player's boxes and moves them from Waiting through Timer to Open. The list is filled
 * once from the account, by joining what the game server says about a chest with what designers
 * set for its type. A single timer serves all places, so the state of a box tells whether the
 * timer is meant for it. Changes are announced by OnBoxAdded, on which the places read their boxes
 * again.
 */
#include "GarageBoxManager.h"

#include "AccountManager.h"
#include "ServerMapManager.h"
#include "Time.h"

COMPONENT(GarageBoxManager);

void GarageBoxManager::Describe(Fields& fields) { FIELDS(availableBoxInfos, boxesCount); }

void GarageBoxManager::OnEnable() {
    Listen(AccountManager::OnMultiplayerUserInitialized,
           &GarageBoxManager::AccountManager_OnMultiplayerUserInitialized);
    Listen(timer.OnTimerChanged, &GarageBoxManager::Timer_OnTimerChanged);
}

void GarageBoxManager::Update() { timer.UpdateTimer(Time::UnscaledDelta()); }

// The first account that can be read counts; from then on the boxes change here.
void GarageBoxManager::AccountManager_OnMultiplayerUserInitialized() {
    // Without the server's kinds no chest could be matched; the list stays empty, and a later
    // event can fill it.
    if (!boxes.empty() || ServerMapManager::Instance()->Chests().empty()) {
        return;
    }
    for (const ChestUserInfo& chest : AccountManager::Instance()->User().chests) {
        // A box that AddNewBox refuses takes no place: the next readable one moves up.
        if (chest.kind == TEMPORARY_CHEST_KIND_KEY && std::ssize(boxes) < boxesCount) {
            AddNewBox(chest);
        }
    }
    OnBoxAdded();
}

void GarageBoxManager::AddNewBox(const ChestUserInfo& chest) {
    const std::vector<ChestInfoMessage>& kinds = ServerMapManager::Instance()->Chests();
    const auto kind = std::ranges::find(kinds, chest.type, &ChestInfoMessage::name);
    // The server's id of a kind has to equal the number of a GarageBoxType, or no info is found.
    const auto info = kind == kinds.end() ? availableBoxInfos.end()
                                          : std::ranges::find(availableBoxInfos, static_cast<GarageBoxType>(kind->id),
                                                              &GarageBoxInfo::type);
    const std::optional<DateTime> now = DateTime::FromIso(AccountManager::Instance()->User().serverTime);
    const std::optional<DateTime> finish = DateTime::FromIso(chest.finishTime);
    // A finish time has to be readable only if there is one, and then the server's time too, as
    // the rest is counted from it.
    if (info == availableBoxInfos.end() || (!chest.finishTime.empty() && !(now && finish))) {
        Log::Warning("The game server has given a box that can't be read: {}, until {}", chest.type, chest.finishTime);
        return;
    }
    Box box{GarageBoxState::Waiting, *info};
    box.info.infoMessage = *kind;
    box.info.chestUserInfo = chest;
    if (finish) {
        const double seconds = (*finish - *now).TotalSeconds();
        // With 90 seconds left the timer starts at 90; a finish that passed 5 minutes ago gives
        // -300, and the box is open at once.
        box.state = seconds < 1 ? GarageBoxState::Open : GarageBoxState::Timer;
        if (box.state == GarageBoxState::Timer) {
            timer.InitializeTimer(static_cast<float>(seconds), true);
        }
    }
    boxes.push_back(std::move(box));
}

bool GarageBoxManager::IsAbleToOpen() const {
    return std::ranges::count(boxes, GarageBoxState::Timer, &Box::state) == 0;
}

Box GarageBoxManager::InitializeBoxWithNumber(int boxNumber) const {
    // A number behind the last box stands for a free place: an empty box in state None.
    return boxNumber < std::ssize(boxes) ? boxes[static_cast<size_t>(boxNumber)] : Box();
}

void GarageBoxManager::ChangeStateByBoxNumber(int boxNumber, GarageBoxState state) {
    if (boxNumber < std::ssize(boxes)) {
        boxes[static_cast<size_t>(boxNumber)].state = state;
        OnBoxAdded();
    }
}

void GarageBoxManager::StartTimerWithBoxNumber(int boxNumber) {
    // A second start would overwrite the countdown that is running.
    if (!IsAbleToOpen()) {
        return;
    }
    const GarageBoxInfo info = InitializeBoxWithNumber(boxNumber).info;
    // The answer comes after this call has ended, so the lambda holds copies; until then the box
    // keeps its state.
    AccountManager::Instance()->StartChestTimer(info.chestUserInfo._id, [=, this](const WebAnswer&) {
        // The timer goes first: the change of state makes the places redraw, and they read their
        // time from it.
        timer.InitializeTimer(static_cast<float>(info.infoMessage.OpenTimeInSeconds()), true);
        ChangeStateByBoxNumber(boxNumber, GarageBoxState::Timer);
    });
}

void GarageBoxManager::Timer_OnTimerChanged(int seconds) {
    if (seconds > 0) {
        return;
    }
    for (Box& box : boxes) {
        if (box.state == GarageBoxState::Timer) {
            box.state = GarageBoxState::Open;
        }
    }
    OnBoxAdded();
}

/*
 * Shows the tournament that was picked in the list and fills two slots as the tanks are chosen.
 * The number comes from the menu's shared selection, and Enter also makes that tournament the
 * current one in LevelManager, where TournamentResult later reads its number. After that, the
 * menu's event changes one slot at a time.
 */
#include "TournamentPanel.h"

#include "ContentManager.h"
#include "EffectManager.h"
#include "LevelManager.h"
#include "MainMenuScreen.h"
#include "TankType.h"

COMPONENT(TournamentPanel);

void TournamentPanel::Describe(Fields& fields) {
    MainMenuPanel::Describe(fields);
    FIELDS(tournamentNameLabel, iconSprite, iconSprites, enemies, first, second);
}

void TournamentPanel::OnEnable() {
    Listen(MainMenuScreen::OnTournamentTankChosen, &TournamentPanel::MainMenuScreen_OnTournamentTankChosen);
}

bool TournamentPanel::IsThereIn(MainMenuState state) const {
    // Without a picked tournament there is nothing to show, and Enter would have no valid index:
    // it subtracts 1 from this number.
    return MainMenuPanel::IsThereIn(state) && Selection().SelectedTournamentNumber > 0;
}

void TournamentPanel::Enter(MainMenuState) {
    LevelManager& levels = *LevelManager::Instance();
    const size_t index = static_cast<size_t>(Selection().SelectedTournamentNumber - 1);
    levels.CurrentChoosedTournament = levels.tournamentInfo.at(index);
    tournamentNameLabel->text = fmt::format("ui.screen.mainmenu.tournamentcell.tournament{}", index + 1);
    iconSprite->SetSprite(iconSprites.at(index));
    enemies->SetTournament(levels.CurrentChoosedTournament);
    SetTank(first, levels.currentSessionTankTypeLeftPlayer);
    // The second choice starts empty at each entry, whatever was chosen on an earlier visit.
    SetTank(second, TankType::None);
    MenuEvents::OnIsHideTanks(true);  // the panel stands in front of it
}

void TournamentPanel::MainMenuScreen_OnTournamentTankChosen(TankType tankType, bool isFirst) {
    const Slot& slot = isFirst ? first : second;
    SetTank(slot, tankType);
    // None empties the slot again, which isn't celebrated.
    if (tankType != TankType::None) {
        EffectManager::Instance()->PlayEffectWith(EffectType::ChooseTankTournamentPanel, &slot.icon->GetTransform(),
                                                  true);
    }
}

void TournamentPanel::SetTank(const Slot& slot, TankType tankType) {
    const GUITank* const tank = ContentManager::Instance()->GetTankByType(tankType);
    // Icon and mark exclude each other: a slot shows either its tank or the sign that it is free.
    slot.icon->Owner().SetActive(tank);
    slot.next->SetActive(!tank);
    if (tank) {
        slot.icon->SetSprite(tank->tankBigIconSpriteName);
    }
}

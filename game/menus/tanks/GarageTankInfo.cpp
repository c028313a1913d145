/*
 * Fills the garage labels from the tank that LevelManager holds as selected, on enabling and after
 * each OnTankChanged.
 */
#include "GarageTankInfo.h"

#include "CharacterManager.h"
#include "ContentManager.h"
#include "LevelManager.h"
#include "MainMenuScreen.h"
#include "ProgressManager.h"
#include "Tank.h"

COMPONENT(GarageTankInfo);

void GarageTankInfo::Describe(Fields& fields) { FIELDS(tankNameLabel, tankHPLabel, tankIconSprite); }

void GarageTankInfo::OnEnable() {
    Listen(MainMenuScreen::OnTankChanged, &GarageTankInfo::MainMenuScreen_OnTankChanged);
    SetCurrentTankParameters();
}

void GarageTankInfo::SetCurrentTankParameters() {
    const ContentManager& content = *ContentManager::Instance();
    const TankType tankType = LevelManager::Instance()->GarageSelectedTankType;
    const GUITank* const tank = content.GetTankByType(tankType);
    // A tank outside the catalogue leaves the previous name, strength and icon in place.
    if (!tank) {
        return;
    }
    tankNameLabel->text = tank->tankName;
    if (auto* const model = CharacterManager::Instance()->TankByType(tankType)->Get<Tank>()) {
        tankHPLabel->text = std::to_string(model->MaxHealthPoints());
    }
    const auto level = static_cast<size_t>(ProgressManager::Instance()->GetTankLevel(tankType));
    // Levels beyond the last icon share it: with 5 icons, level 7 gives index 4.
    tankIconSprite->SetSprite(content.allTanksLevels[std::min(level, content.allTanksLevels.size() - 1)]);
}

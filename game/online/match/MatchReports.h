#pragma once

#include "ActMessages.h"
#include "Component.h"
#include "EmojiAnimationType.h"

class BonusBox;
class Tank;
class TerrainBase;
enum class MovingState;

// Tells the other devices of an online match what happens on this one: how its player drives and aims, and, on the
// master, all that is decided there.
class MatchReports : public Component {
public:
    // What another device needs to make the same ground.
    static MapInfoMessage MapInfo();

protected:
    void OnEnable() override;

private:
    void TerrainBase_OnTerrainStarted(TerrainBase* terrain);
    void Level_OnTankCreate(Tank* tank);
    void TankEngine_OnMovingStateChanged(Tank* tank, MovingState state);
    void Tank_OnHealthDecided(Tank* tank);
    void Tank_OnShootingInfoSent(Tank* tank, const std::string& weaponNameKey);
    void BonusManager_OnBoxWasDropped(SceneObject* object);
    void BonusBox_OnTaken(const BonusBox& box, const std::string& driverID);
    void EmojiPanel_OnEmojiButtonPressed(EmojiAnimationType type, const std::string& driverID);

    static Routine ReportBarrel(const Tank* tank);
};

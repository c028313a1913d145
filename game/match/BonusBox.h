#pragma once

#include "BonusType.h"
#include "SceneObject.h"

class Level;

// A crate that comes down under a parachute, follows the ground, and gives weapons to the tank that touches it.
class BonusBox : public Component, public BonusEvents {
public:
    void Describe(Fields& fields);

    static inline Event<const BonusBox&, const std::string&> OnTaken;  // by the tank with that driver id

    float fallingSpeed = 1500;  // world units a second
    Ref<SceneObject> spriteParachute;
    Ref<SceneObject> getUpEffectTemplate;
    Ref<SceneObject> destructibleEffectTemplate;
    float explosionRadius = 400;  // closer explosions destroy it

    BonusType bonusType = BonusType::Weapon;
    int ID = 0;
    std::string OwnerID;  // of a regular crate: the driver id of its tank

    void FallDown();
    void GiveBonus(const std::string& driverID);
    void ExplodeBonusBox();

protected:
    void Awake() override;
    void OnEnable() override;
    void Start() override;
    void OnDisable() override;
    void OnContactBegin(const Contact& contact) override;
    void OnTriggerBegin(const Contact& contact) override { OnContactBegin(contact); }

private:
    void TerrainManager_OnTerrainChanged(Vector3 position, float radius);
    void Land(Vector3 place);
    void PlayEffect(SceneObject* effectTemplate, float scale);

    bool isUsed = false;
    bool isFirstFall = true;
};

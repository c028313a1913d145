#pragma once

#include "SceneObject.h"
#include "TerrainTypes.h"

class Sprite;
class WeaponGeneral;

// One piece of a beam: a picture that repeats along it, a mark on the ground that does the same, or particles.
struct TileInfo {
    void Describe(Fields& fields);

    Ref<SceneObject> effectTemplateLink;
    bool isParticle = false;
    bool isNeedRescaleParticle = false;  // spreads them along the beam
    float startEffectDelay = 0;          // both since the beam was emitted
    float finishEffectDelay = 0;         // marks stay
    bool haveTween = false;
    float startTweenDelay = 0;  // both since the piece was laid
    float finishTweenDelay = 0;
    bool isDecal = false;
    bool isTiledInUpdate = false;  // a mark that reaches as far as the weapon has come
    DecalType decalType = DecalType::None;
};

// Draws a weapon's beam: pieces along a line, each of which comes and goes in its own time.
class EmissionTile : public Component {
public:
    void Describe(Fields& fields);

    Vector3 slide{0.0f};  // from the beam to its pieces; marks lie where the beam begins
    std::vector<TileInfo> tileInfos;

    // Without angles the pieces lie as this object does.
    void Emit(Transform& parent, Vector3 position, float length, Vector3 rotation);
    void CustomUpdate(const WeaponGeneral& currentWeapon);
    void RescaleTileSprites(float length);

private:
    void Lay(const TileInfo& tile, Transform& parent, Vector3 position, float length, Vector3 rotation);
    void LayDecal(const TileInfo& tile, Vector3 position, float length, Vector3 rotation);

    std::vector<Ref<Sprite>> tiledSprites;
    std::vector<Ref<Sprite>> tiledInUpdateSprites;
};

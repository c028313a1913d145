/*
 * Lays the pieces of a beam from a list of tiles. Emit sends each tile to Lay, at once or through
 * the Scheduler; Lay clones a template, or leaves a mark to LayDecal. The sprites they lay are
 * kept in two lists: RescaleTileSprites gives one length to all in the first, and CustomUpdate
 * stretches those in the second to where the weapon is. Entries are not removed when a piece is
 * gone, so both loops test each one before use.
 */
#include "EmissionTile.h"

#include "DecalRoot.h"
#include "ParticleSystem.h"
#include "Scheduler.h"
#include "TerrainManager.h"
#include "TiledSprite.h"
#include "TweenColor.h"
#include "WeaponGeneral.h"

COMPONENT(EmissionTile);

void TileInfo::Describe(Fields& fields) {
    FIELDS(effectTemplateLink, isParticle, isNeedRescaleParticle, startEffectDelay, finishEffectDelay, haveTween,
           startTweenDelay, finishTweenDelay, isDecal, isTiledInUpdate, decalType);
}

void EmissionTile::Describe(Fields& fields) { FIELDS(slide, tileInfos); }

// A width of 0 would show the whole drawing.
static void SetLength(Sprite& sprite, float length) { sprite.size.x = std::max(length, 1.0f); }

// Widens each box to the beam's length and moves it by half of that: for a length of 300 an
// emitter at local x 0 goes to 150, so a box centred on it covers 0 to 300. Other shapes stay as
// they are.
static void SpreadParticles(SceneObject& piece, float length) {
    for (ParticleSystem* particles : piece.GetAllInChildren<ParticleSystem>(true)) {
        if (particles->shape == ParticleSystem::Shape::Box) {
            particles->shapeSize.x = length;
            Transform& place = particles->GetTransform();
            place.SetLocalPosition(place.LocalPosition() + Vector3(length / 2, 0, 0));
        }
    }
}

// The piece keeps its times itself: a beam fades even when its weapon is gone.
static void PlayColour(const TileInfo& tile, const SceneObject& piece) {
    if (TweenColor* const colour = tile.haveTween ? piece.GetInChildren<TweenColor>(true) : nullptr) {
        Scheduler::CallMethodWithDelay(
            colour, [colour] { colour->SetEndState(); }, tile.startTweenDelay);
        Scheduler::CallMethodWithDelay(
            colour, [colour] { colour->SetBeginState(); }, tile.finishTweenDelay);
    }
}

void EmissionTile::Emit(Transform& parent, Vector3 position, float length, Vector3 rotation) {
    for (const TileInfo& tile : tileInfos) {
        if (tile.startEffectDelay <= 0) {
            Lay(tile, parent, position, length, rotation);
            continue;
        }
        // Runs after Emit has returned, so it holds copies of the tile and the line. The parent is
        // held by Ref instead: if it is gone by then, the piece is not laid.
        const auto lay = [this, tile, place = Ref<Transform>(&parent), position, length, rotation] {
            if (place) {
                Lay(tile, *place, position, length, rotation);
            }
        };
        Scheduler::CallMethodWithDelay(this, lay, tile.startEffectDelay);
    }
}

void EmissionTile::Lay(const TileInfo& tile, Transform& parent, Vector3 position, float length, Vector3 rotation) {
    if (tile.isDecal) {
        LayDecal(tile, position, length, rotation);
        return;
    }
    // Three angles of 0 count as none given, and the piece then takes this object's rotation.
    const Quaternion direction = rotation == Vector3(0.0f) ? GetTransform().Rotation() : RotationFromAngles(rotation);
    SceneObject* const piece = Clone(tile.effectTemplateLink.Get(), &parent, &position, &direction);
    if (!piece) {
        return;
    }
    // Particles lie twice as far aside.
    Transform& place = piece->GetTransform();
    place.SetLocalPosition(place.LocalPosition() + (tile.isParticle ? 2.0f : 1.0f) * slide);
    if (tile.isParticle && tile.isNeedRescaleParticle) {
        SpreadParticles(*piece, length);
    }
    // A picture without a TiledSprite keeps its own length and gets no colour change.
    if (TiledSprite* const sprite = tile.isParticle ? nullptr : piece->GetInChildren<TiledSprite>(true)) {
        SetLength(*sprite, length);
        tiledSprites.emplace_back(sprite);
        PlayColour(tile, *piece);
    }
    // Both delays count from the emission, but this piece was laid at the first: 0.5 and 2 leave
    // it 1.5 seconds. A finish before the start gives 0, not a negative time.
    Destroy(piece, std::max(tile.finishEffectDelay - tile.startEffectDelay, 0.0f));
}

void EmissionTile::LayDecal(const TileInfo& tile, Vector3 position, float length, Vector3 rotation) {
    SceneObject* const mark = TerrainManager::Instance()->AddDecalWithType(position, tile.decalType, 1);
    const DecalRoot* const root = mark ? mark->Get<DecalRoot>() : nullptr;
    // Without a decal to stretch, the mark stays as the terrain manager laid it, neither turned
    // nor coloured.
    if (!root || root->staticDecals.decals.empty()) {
        return;
    }
    mark->GetTransform().SetAngles(rotation);
    Sprite& sprite = root->staticDecals.decals.front()->CachedSprite();
    // A mark that follows the weapon has the full length too, until CustomUpdate first runs.
    SetLength(sprite, length);
    (tile.isTiledInUpdate ? tiledInUpdateSprites : tiledSprites).emplace_back(&sprite);
    PlayColour(tile, *mark);
}

void EmissionTile::CustomUpdate(const WeaponGeneral& currentWeapon) {
    for (Sprite* sprite : tiledInUpdateSprites) {
        if (sprite) {
            const Transform& place = sprite->GetTransform();
            // The size is multiplied by the scale when drawn: a weapon 600 away needs a size of
            // 300 at scale 2.
            SetLength(*sprite, Length(XY(currentWeapon.Position() - place.Position())) / place.LocalScale().x);
        }
    }
}

void EmissionTile::RescaleTileSprites(float length) {
    for (Sprite* sprite : tiledSprites) {
        if (sprite) {
            SetLength(*sprite, length);
        }
    }
}

/*
 * Sets up a tank and answers who it is, which side and level it has, and where its parts are.
 * Awake arms it and builds its damage effects, OnEnable subscribes to the battle, bonus and
 * terrain events, and Start resets the display to full health; Update then runs barrel, flight and
 * lasting effects in that order. The level is worked out on first use in a battle and kept until
 * it is set anew or reset. Flipping mirrors the parts, then places the barrel by the isFlipped
 * flag. The box collider and the skeleton are looked up once and cached.
 */
#include "Tank.h"

#include "ArrayExtention.h"
#include "Body.h"
#include "Collider.h"
#include "Grave.h"
#include "IBattle.h"
#include "IComputerOpponent.h"
#include "ProgressManager.h"
#include "Resources.h"
#include "Scheduler.h"
#include "SkeletonRenderer.h"
#include "TankInfo.h"
#include "TankSkeletonAnimation.h"
#include "TankType.h"
#include "TerrainManager.h"
#include "TweenPosition.h"
#include "TweenScale.h"

COMPONENT(Tank);

void Tank::Describe(Fields& fields) {
    TankDisplays::Describe(fields);
    luck.Describe(fields);
    FIELDS(tankType, healthPointsByLevel, barrel, weaponSpawnPoint, centerPoint, backPoint, frontPoint,
           tankBaseCollider, backgroundSprite, defaultBarrelPoint, flippBarrelPoint, tankBody, tankTower,
           polygonColliderObject, effectsRoot, effectsPoints, maxLeftOffsetPoint, maxRightOffsetPoint, tankOffsetPoint,
           isNeedUpdateTankPoint, offsetTweenPosition, bounceAnimationTweenScale, flyTankBounceCurve,
           weaponFlyInTankBounceCurve, beforeDeathTankShakeCurve, graveTemplate, tankDustEffectTemplate,
           timeForCheckCollision, tankRigidbodyVelocityLimit, decayTimeFireEffect, decayTimeSmokeEffect, forceRandomMin,
           forceRandomMax, torqueRandomMin, torqueRandomMax, frequencySync);
}

void Tank::Awake() {
    LetTanksPass();
    damageEffects.Create(effectsPoints, effectsRoot);
    ChangeWeapon(nullptr, -1);
}

void Tank::OnEnable() {
    Listen(IBattle::OnLevelStateChanged, &Tank::Level_OnLevelStateChanged);
    Listen(IBattle::OnRoundChanged, &Tank::Level_OnRoundChanged);
    Listen(BonusEvents::OnBonusReceived, &Tank::BonusBox_OnBonusReceived);
    Listen(TerrainManager::OnTerrainChanged, &Tank::TerrainManager_OnTerrainChanged);
}

void Tank::Start() {
    for (SceneObject* wreckPart : {tankBody.Get(), tankTower.Get()}) {
        if (wreckPart) {
            wreckPart->SetActive(false);
        }
    }
    // The method TankInfo hides the type of that name inside the class, so the type needs the
    // leading colons.
    if (::TankInfo* const info = TankInfo()) {
        info->SetHealthRatio(1);
    }
    // Tells listeners the full share outright, without asking HealthPoints.
    OnHealthChanged(IsRightTank, 1);
    PlaceBarrel();
    damageEffects.Stop();
    IsOnDamagedTerrainEffect = false;
}

void Tank::OnDisable() { DestroyMarkers(); }

void Tank::Update() {
    UpdateBarrel();
    UpdateFlight();
    ApplyEffectOnTank();
}

void Tank::InitializeTank() { healthPoints = MaxHealthPoints(); }

void Tank::PaintAsRival() {
    const std::string path = fmt::format("skeletons/rivals/{}", EnumToText(tankType));
    // Without such a drawing the tank keeps its own.
    if (auto* const drawing = Resources::Load<SkeletonDataAsset>(path)) {
        for (SkeletonRenderer* part : Owner().GetAllInChildren<SkeletonRenderer>(true)) {
            part->SetAsset(drawing);
        }
    }
}

const std::string& Tank::Nickname() const {
    // Static, because a reference to it is returned.
    static const std::string UNNAMED = "Player";
    return nickname.empty() ? UNNAMED : nickname;
}

void Tank::SetNickname(const std::string& value) {
    nickname = value;
    if (::TankInfo* const info = TankInfo()) {
        // Passes Nickname(), so an empty name is shown as "Player".
        info->SetNickName(Nickname());
    }
}

// A computer fights at the level of the player's tank.
int Tank::CurrentTankLevel() {
    const IBattle* const battle = IBattle::Current();
    // Outside a battle nothing is stored here, so a later battle can still decide the level
    // itself.
    if (!battle) {
        return ProgressManager::Instance()->GetTankLevel(tankType);
    }
    if (currentTankLevel == -1) {
        // IsWaitAI counts a computer whose component hasn't been added yet.
        const bool isComputer = IsWaitAI || IsAI();
        const std::vector<Tank*>& players = battle->FirstTeamTanks();
        Tank* const player = players.empty() ? nullptr : players.front();
        if (isComputer && battle->GetLevelType() == LevelType::LevelTournament) {
            SetCurrentTankLevel(0);
        } else if (isComputer && battle->GetLevelType() == LevelType::VsAILevel && player != this) {
            // A computer that leads the first team is excluded, as it would ask itself for its
            // level without end.
            SetCurrentTankLevel(player ? player->CurrentTankLevel() : 0);
        } else {
            SetCurrentTankLevel(ProgressManager::Instance()->GetTankLevel(tankType));
        }
    }
    return currentTankLevel;
}

void Tank::SetCurrentTankLevel(int value) {
    // With four entries a level of 7 becomes 3. The inner max keeps the upper bound at 0 for an
    // empty list, as clamp needs its bounds in order; -1, the mark for an undecided level, is
    // never stored here.
    currentTankLevel = std::clamp(value, 0, std::max(static_cast<int>(healthPointsByLevel.size()) - 1, 0));
}

bool Tank::IsPlayerTank() const { return IBattle::Current() && IBattle::Current()->PlayerTank() == this; }

bool Tank::IsOnPlayersSide() const {
    IBattle* const battle = IBattle::Current();
    // In a one-versus-one, or without a battle, the tank that isn't the right one counts as the
    // player's.
    return battle && battle->GetLevelType() != LevelType::OneVsOneLevel ? Contains(battle->PlayerTeam(), this)
                                                                        : !IsRightTank;
}

IComputerOpponent* Tank::AI() const { return Get<IComputerOpponent>(); }

bool Tank::IsTargetingTank() const {
    const IBattle* const battle = IBattle::Current();
    if (!battle) {
        return false;
    }
    const bool isFirst = Contains(battle->FirstTeamTanks(), this);
    // A tank that isn't in the first team counts as one of the second.
    return battle->CurrentLevelState() == (isFirst ? LevelState::FirstTeamTargeting : LevelState::SecondTeamTargeting);
}

void Tank::ChangeTankLayer(int layer) {
    Owner().layer = layer;
    if (BoxCollider* const box = CachedCollider()) {
        // The collider's object gets this layer whatever was asked for; set last, it also wins if
        // both are one object.
        box->Owner().layer = Layers::Index("TankForWeaponCollisionChecking");
    }
}

void Tank::SetIsInFront(bool value) {
    constexpr float NEARER = -3;
    for (const Component* part :
         {static_cast<Component*>(bounceAnimationTweenScale), static_cast<Component*>(TankInfo())}) {
        if (part) {
            Transform& place = part->GetTransform();
            place.SetLocalPosition(WithZ(XY(place.LocalPosition()), value ? NEARER : 0.0f));
        }
    }
}

void Tank::FlipTank(bool isNeedFlip) {
    const float side = isNeedFlip ? -1.0f : 1.0f;
    isFlipped = isNeedFlip;
    const auto mirror = [side](Transform& part) {
        const Vector3 scale = part.LocalScale();
        // The sign depends on side alone: a scale.x of -2 becomes 2 for side 1, and stays 2 if
        // that is repeated.
        part.SetLocalScale({side * std::abs(scale.x), scale.y, scale.z});
    };
    if (::TankSkeletonAnimation* const skeleton = TankSkeletonAnimation()) {
        mirror(skeleton->GetTransform());
    }
    if (polygonColliderObject) {
        mirror(polygonColliderObject->GetTransform());
    }
    if (effectsRoot) {
        mirror(*effectsRoot);
    }
    if (maxLeftOffsetPoint && maxRightOffsetPoint) {
        const Vector3 mirrored(-1, 1, 1);
        // Kept, as the next line overwrites it.
        const Vector3 left = maxLeftOffsetPoint->LocalPosition();
        // The points trade places mirrored: left -30 and right 20 become left -20 and right 30.
        maxLeftOffsetPoint->SetLocalPosition(maxRightOffsetPoint->LocalPosition() * mirrored);
        maxRightOffsetPoint->SetLocalPosition(left * mirrored);
    }
    PlaceBarrel();
}

void Tank::PlaceBarrel() {
    const SceneObject* const anchor = isFlipped ? flippBarrelPoint : defaultBarrelPoint;
    if (barrel && anchor) {
        barrel->GetTransform().SetLocalPosition(anchor->GetTransform().LocalPosition());
    }
}

void Tank::Level_OnLevelStateChanged(LevelState newState, LevelState) {
    ShowMarkers(newState);
    if (IsTargetingState(newState)) {
        // The count of driving time starts again with each targeting state.
        Engine()->SetCurrentTankMovingTime(0);
        ShowFreeze();
    }
}

BoxCollider* Tank::CachedCollider() const {
    if (!cachedCollider) {
        // Looked up again on later calls as long as none is found.
        cachedCollider = GetInChildren<BoxCollider>(true);
    }
    return cachedCollider;
}

Body* Tank::CachedRigidbody() const { return Get<Body>(); }

TankEngine* Tank::Engine() const { return Get<TankEngine>(); }

::TankSkeletonAnimation* Tank::TankSkeletonAnimation() const {
    if (!skeletonAnimation) {
        skeletonAnimation = GetInChildren<::TankSkeletonAnimation>(true);
    }
    return skeletonAnimation;
}

Vector3 Tank::WeaponSpawnPoint() const { return weaponSpawnPoint->GetTransform().Position(); }

std::vector<Vector2> Tank::TankBorderPositions() const {
    const BoxCollider* const box = CachedCollider();
    std::vector<Vector2> border;
    if (box) {
        for (const Vector2& corner : box->Outline()) {
            // Goes through the collider's own transform, so the outline follows its turn and
            // scale; without a box it stays empty.
            border.push_back(XY(box->GetTransform().ToWorld(WithZ(corner))));
        }
    }
    return border;
}

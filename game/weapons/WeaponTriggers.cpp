/*
 * Decides when a weapon acts and what it does then. Activations and automatic rules are gathered
 * from the object on first use and kept. UpdateActivations runs the activations that match the
 * current action type, drops those marked for removal, and then lets the rules trigger.
 * ActivationActivity turns the action type into the matching activity.
 */
#include "ArrayExtention.h"
#include "AutoActivation.h"
#include "Emission.h"
#include "Tank.h"
#include "WeaponGeneral.h"

template <class T>
static std::vector<Ref<T>>& CollectOnce(std::optional<std::vector<Ref<T>>>& list, const SceneObject& object) {
    // An empty optional means not searched yet, an empty list means nothing found, so an object
    // without such components is still searched only once.
    if (!list) {
        const std::vector<T*> found = object.GetAll<T>();
        list.emplace(found.begin(), found.end());
    }
    return *list;
}

std::vector<Ref<WeaponActivation>>& WeaponGeneral::Activations() { return CollectOnce(activations, Owner()); }
std::vector<Ref<AutoActivation>>& WeaponGeneral::AutoActivations() { return CollectOnce(autoActivations, Owner()); }

void WeaponGeneral::UpdateActivations(float deltaTime) {
    // The loop walks a copy and RemoveActivation merely notes its entry, so an activation can ask
    // for its own removal while it runs.
    for (WeaponActivation* activation : std::vector(Activations())) {
        if (activation && activation->actionType == actionType) {
            activation->UpdateActivation(deltaTime, *this);
        }
    }
    std::erase_if(Activations(), [&](const Ref<WeaponActivation>& activation) {
        return Contains(removedActivations, activation.Get());
    });
    removedActivations.clear();

    const std::vector<Tank*>& enemies = Level().EnemyTeam();
    // Both calls of front() below need a filled list.
    if (enemies.empty() || Activations().empty()) {
        return;
    }
    for (AutoActivation* rule : std::vector(AutoActivations())) {
        // IsNeedActivate is asked first, so it receives deltaTime even while the rule is switched
        // off.
        if (rule->IsNeedActivate(Position(), enemies.front()->Position(), deltaTime) && rule->AutoActivationEnabled()) {
            // The type comes from the first activation, but Activate offers it to all of them. One
            // that asks for removal here stays listed until the next update.
            Activate(Activations().front()->activationType, nullptr);
            // A rule triggers once and then leaves the kept list; the loop's copy is untouched.
            std::erase(AutoActivations(), rule);
        }
    }
}

void WeaponGeneral::Activate(WeaponActivationType type, const CollisionInfo* collision) {
    for (WeaponActivation* activation : std::vector(Activations())) {
        activation->Activate(*this, type, collision);
    }
}

void WeaponGeneral::RemoveActivation(WeaponActivation* activation) { removedActivations.push_back(activation); }

void WeaponGeneral::ExpectAt(Vector3 place) {
    for (WeaponActivation* activation : Activations()) {
        if (activation->activationType == WeaponActivationType::Position) {
            activation->activatePosition = place;
        }
    }
}

void WeaponGeneral::TapActivity() { Activate(WeaponActivationType::Tap, nullptr); }

bool WeaponGeneral::HaveTapActivation() {
    return std::any_of(Activations().begin(), Activations().end(), [](const Ref<WeaponActivation>& activation) {
        return activation->activationType == WeaponActivationType::Tap;
    });
}

void WeaponGeneral::ActivationActivity() {
    // The effect and the sound come with every action type, None included.
    PlayEffectHere(WeaponEffectType::OnActivate);
    PlayAudio(WeaponSoundType::OnActivate);
    switch (actionType) {
        case WeaponActionType::None:
            break;
        case WeaponActionType::Divided:
            DivideExplosionActivity();
            break;
        case WeaponActionType::DestroyTerrain:
            DestroyTerrainActivity();
            break;
        case WeaponActionType::Bounces:
            BounceActivity();
            break;
        case WeaponActionType::Physic:
            PhysicActivity();
            break;
        case WeaponActionType::FlagArea:
            AirStrikeActivity();
            break;
        case WeaponActionType::BurstFire:
            BurstFireActivity();
            break;
        case WeaponActionType::Explosion:
            ExplosionActions();
            break;
    }
}

void WeaponGeneral::DivideExplosionActivity() {
    if (::Emission* const emitter = Emission()) {
        emitter->Divide(*this);
    }
}

// Unless a kind overrides it, burst fire is the same as dividing, and does nothing without an
// emitter.
void WeaponGeneral::BurstFireActivity() { DivideExplosionActivity(); }

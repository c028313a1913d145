/*
 * Ages a mark by the rounds since it was enabled or last struck. With each change of round it may
 * stop its effects and start fades on its pictures. Once both groups have run out, the fades carry
 * a callback that retires the mark to its pool. Marks are used again, so OnEnable, OnDisable and
 * Retire together bring back the state of a new one.
 */
#include "DecalRoot.h"

#include "ArrayExtention.h"
#include "IBattle.h"
#include "ParticleSystem.h"
#include "PoolManager.h"
#include "SceneObjectExtension.h"
#include "Scheduler.h"
#include "TerrainManager.h"

COMPONENT(DecalRoot);
COMPONENT(DecalsRootRandomDecal);

void DecalRoot::Fading::Describe(Fields& fields) {
    FIELDS(decals, roundCountWithoutChangeAlpha, roundCountWithChangeAlpha, timeForChangingAlfa);
}

// Pictures that are switched off are left out, so they neither fade nor get reset.
std::vector<Decal*> DecalRoot::Fading::Shown() const {
    std::vector<Decal*> shown;
    std::copy_if(decals.begin(), decals.end(), std::back_inserter(shown),
                 [](const Ref<Decal>& decal) { return decal->IsActiveAndEnabled(); });
    return shown;
}

void DecalRoot::Describe(Fields& fields) {
    FIELDS(type, staticDecals, factureDecals, tweenersForResetOnShow, effects, effectRoundCount);
}

// Retire puts this scale back, so that a change made during one use doesn't carry over into the
// next.
void DecalRoot::Awake() { scaleOnStart = GetTransform().LocalScale(); }

void DecalRoot::OnEnable() {
    ResetStartRound();
    // Marks of these two kinds keep the angle they were placed with.
    if (type != DecalType::RailGun && type != DecalType::Auger) {
        RotateDecals();
    }
    Scheduler::CallMethodWithDelay(this, &DecalRoot::ResetTweeners, 0);
}

void DecalRoot::OnDisable() {
    for (const Ref<Tweener>& tweener : tweenersForResetOnShow) {
        tweener->SetEnabled(false);
    }
    // CheckEffectsIntersect may have switched them off; the next use begins with all of them on.
    SetAllActive(effects, true);
}

void DecalRoot::ResetStartRound() {
    const IBattle* const battle = IBattle::Current();
    startRound = battle ? battle->RoundNumber() : 0;
}

void DecalRoot::RotateDecals() {
    for (const Fading* fading : {&staticDecals, &factureDecals}) {
        for (const Ref<Decal>& decal : fading->decals) {
            decal->GetTransform().SetAngle(Random::Range(-180.0f, 180.0f));
        }
    }
}

void DecalRoot::ResetTweeners() {
    for (const Ref<Tweener>& tweener : tweenersForResetOnShow) {
        tweener->ResetTween();
        tweener->SetBeginStateImmediately();
        tweener->style = Tweener::Style::Loop;
        tweener->useCurve = true;
        tweener->SetEnabled(true);
    }
}

void DecalRoot::DisableEffects() {
    for (const Ref<SceneObject>& effect : effects) {
        if (ParticleSystem* const particles = effect->GetInChildren<ParticleSystem>()) {
            particles->Stop();
        }
    }
}

void DecalRoot::CheckEffectsIntersect() {
    const PolygonCollider* const ground = TerrainManager::Instance()->CurrentTerrain()->TerrainCollider();
    // The position of the mark alone decides, so its effects go on or off together.
    SetAllActive(effects, ground->ContainsPoint(XY(Position())));
}

// The slower group decides. With 2 quiet and 3 fading rounds in both, the mark is over after 5.
bool DecalRoot::IsOver(int roundNumber) const {
    const int rounds = roundNumber - startRound;
    return staticDecals.IsOver(rounds) && factureDecals.IsOver(rounds);
}

// With the default counts and a start in round 10, effects stop from round 12 on, static pictures
// fade in rounds 13, 14 and 15, and the others fade in 15, when the mark is over.
void DecalRoot::RoundChangeUpdateDacal(int roundNumber) {
    const int rounds = roundNumber - startRound;
    if (rounds > effectRoundCount) {
        DisableEffects();
    }
    // Stays empty until the mark is over, and the decal then calls nothing at the end of its fade.
    std::function<void()> retire;
    if (IsOver(roundNumber)) {
        retire = [this, roundNumber] { Retire(roundNumber); };
    }
    if (staticDecals.IsDue(rounds)) {
        for (Decal* decal : staticDecals.Shown()) {
            SetNewAlfa(*decal, retire);
        }
    }
    // If the static pictures have rounds left, these fade out without a callback and the mark
    // stays.
    if (factureDecals.IsDue(rounds) && factureDecals.IsOver(rounds)) {
        for (Decal* decal : factureDecals.Shown()) {
            const Color color = decal->CachedSprite().GetColor();
            decal->StartChangeColor(color, color.WithAlpha(0), factureDecals.timeForChangingAlfa, retire);
        }
    }
}

void DecalRoot::SetNewAlfa(Decal& decal, const std::function<void()>& callback) {
    constexpr float LEAST_ALPHA = 0.02f;
    const Color color = decal.CachedSprite().GetColor();
    // A share of the alpha at the start, not of the present one: 0.9 over 3 rounds goes to 0.6,
    // 0.3 and then the least alpha.
    const float step = decal.AlfaOnStart() / static_cast<float>(staticDecals.roundCountWithChangeAlpha);
    decal.StartChangeColor(color, color.WithAlpha(std::max(color.a - step, LEAST_ALPHA)),
                           staticDecals.timeForChangingAlfa, callback);
}

// The first picture that has faded ends it for all of them: the others come to rest before they could ask again. A mark
// that was struck again meanwhile is as good as new.
void DecalRoot::Retire(int roundNumber) {
    // Comes before the check below, so that a mark that was struck again also gets its full alpha
    // back.
    for (const Fading* fading : {&staticDecals, &factureDecals}) {
        for (Decal* decal : fading->Shown()) {
            decal->ResetDecal();
        }
    }
    // The number is that of the round in which the fade began, while the start may have moved
    // since: a mark struck again in round 15 has an age of 0 here.
    if (!IsOver(roundNumber)) {
        return;
    }
    GetTransform().SetLocalScale(scaleOnStart);
    if (TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain()) {
        // The terrain has to forget the mark before the pool can hand it out again.
        std::erase_if(terrain->decalsOnTerrain,
                      [this](const Ref<SceneObject>& decal) { return decal.Get() == &Owner(); });
    }
    ObjectPoolHelper::ReturnToPool(&Owner());
}

void DecalsRootRandomDecal::Describe(Fields& fields) {
    DecalRoot::Describe(fields);
    FIELDS(randomDacals);
}

void DecalsRootRandomDecal::OnEnable() {
    DecalRoot::OnEnable();
    // The picture of the previous use may still be active, so all are switched off before one is
    // chosen.
    SetAllActive(randomDacals, false);
    if (const Ref<SceneObject> shown = RandomObject(randomDacals)) {
        shown->SetActive(true);
    }
}

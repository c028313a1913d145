/*
 * Starts the star's animation, the words and the splash effect that match the result, all in one
 * call.
 */
#include "Outcome.h"

#include "EffectManager.h"

COMPONENT(Outcome);

void Outcome::Describe(Fields& fields) { FIELDS(words); }

void Outcome::Show(bool isHappy) {
    constexpr float SPLASH_DURATION = 5;
    SkeletonAnimation& star = *Get<SkeletonAnimation>();
    star.SetAnimation(0, isHappy ? "victory_appear" : "defeat_appear", false);
    // Queued on the same track, the looping idle takes over when the appearing animation, which
    // plays once, has ended.
    star.AddAnimation(0, isHappy ? "victory_idle" : "defeat_idle", true);
    words->text = isHappy ? "ui.screen.result.victory" : "ui.screen.result.defeat";
    EffectManager::Instance()->PlayEffectWith(
        isHappy ? EffectType::ResultVictorySplash : EffectType::ResultDefeatSplash, &GetTransform(), SPLASH_DURATION,
        true);
}

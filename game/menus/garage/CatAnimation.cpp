#include "CatAnimation.h"

#include "ArrayExtention.h"

COMPONENT(CatAnimation);

void CatAnimation::Describe(Fields& fields) { FIELDS(catAnimation, catAnimationNames, effectsForEvent); }

void CatAnimation::OnEnable() {
    Listen(catAnimation->OnEnd, &CatAnimation::CatAnimation_OnEnd);
    Listen(catAnimation->OnNotice, &CatAnimation::CatAnimation_OnNotice);
}

void CatAnimation::Start() { catAnimation->SetAnimation(0, catAnimationNames.front(), false); }

void CatAnimation::CatAnimation_OnEnd(TrackEntry&) {
    catAnimation->AddAnimation(0, RandomObject(catAnimationNames), false);
}

void CatAnimation::CatAnimation_OnNotice(TrackEntry&, const std::string& notice) {
    EffectForEvent::Play(effectsForEvent, notice, 1);
}

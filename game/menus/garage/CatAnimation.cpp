/*
 * Starts with the first animation and, whenever one ends, queues a random one on the same track,
 * none of them looped; the list of names must not be empty.
 */
#include "CatAnimation.h"

#include "ArrayExtention.h"

COMPONENT(CatAnimation);

void CatAnimation::Describe(Fields& fields) { FIELDS(catAnimation, catAnimationNames); }

void CatAnimation::OnEnable() { Listen(catAnimation->OnEnd, &CatAnimation::CatAnimation_OnEnd); }

void CatAnimation::Start() { catAnimation->SetAnimation(0, catAnimationNames.front(), false); }

void CatAnimation::CatAnimation_OnEnd(TrackEntry&) {
    catAnimation->AddAnimation(0, RandomObject(catAnimationNames), false);
}

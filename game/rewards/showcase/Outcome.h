#pragma once

#include "SkeletonAnimation.h"
#include "SpriteTextMesh.h"

// The star over the end of a battle, happy or sad, and the words on its ribbon.
class Outcome : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> words;

    void Show(bool isHappy);
};

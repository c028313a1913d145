#include "BoneFollower.h"

#include "SceneObject.h"

COMPONENT(BoneFollower);

void BoneFollower::Describe(Fields<BoneFollower>& fields) {
    fields.Add("skeleton", &BoneFollower::skeleton);
    fields.Add("bone", &BoneFollower::bone);
    fields.Add("followsRotation", &BoneFollower::followsRotation);
}

void BoneFollower::LateUpdate() {
    if (!skeleton) {
        skeleton = GetInParents<SkeletonAnimation>();
    }
    const int index = skeleton && skeleton->skeleton ? skeleton->skeleton->FindBone(bone) : -1;
    if (index < 0) {
        return;
    }
    if (skeleton->IsActiveAndEnabled()) {
        skeleton->Advance();
    }
    const Matrix4 place = skeleton->GetTransform().World() * skeleton->BoneMatrix(index);
    SetPosition(WithZ(XY(place[3]), Position().z));
    if (followsRotation) {
        GetTransform().SetAngle(AngleOf(XY(place[0])));
    }
}

/*
 * Puts the object where a bone is, by the skeleton's world matrix times the bone's own, and keeps
 * the object's z.
 */
#include "BoneFollower.h"

#include "SceneObject.h"

COMPONENT(BoneFollower);

void BoneFollower::Describe(Fields& fields) { FIELDS(skeleton, bone, followsRotation, followsScale); }

void BoneFollower::LateUpdate() {
    if (!skeleton) {
        skeleton = GetInParents<SkeletonAnimation>();
    }
    const int index = skeleton && skeleton->skeleton ? skeleton->skeleton->FindBone(bone) : -1;
    if (index < 0) {
        return;
    }
    // Brings the pose to this frame even if the skeleton's own late update is still to come;
    // otherwise the object could trail by a frame.
    if (skeleton->IsActiveAndEnabled()) {
        skeleton->Advance();
    }
    const Matrix4 place = skeleton->GetTransform().World() * skeleton->BoneMatrix(index);
    SetPosition(WithZ(XY(place[3]), Position().z));
    if (followsRotation) {
        GetTransform().SetAngle(AngleOf(XY(place[0])));
    }
    if (followsScale) {
        const Matrix4 pose = skeleton->BoneMatrix(index);
        GetTransform().SetLocalScale({Length(XY(pose[0])), Length(XY(pose[1])), 1});
    }
}

#pragma once

#include <array>
#include <deque>

#include "Component.h"
#include "Skeleton.h"

// One run of an animation on a track.
struct TrackEntry {
    const SkeletonData::Animation* animation = nullptr;
    int track = 0;
    bool loops = false;
    float time = 0;
    float speed = 1;
    float delay = 0;  // of a queued one, after the end of the one before
    float mixDuration = 0;
    float mixTime = 0;

    bool IsComplete() const { return animation && time >= animation->duration; }
};

// Moves the bones of its object by animations on several tracks; a higher track overrides the lower ones.
// The pose is worked out after all updates, and before the routines that wait for the end of the frame.
class SkeletonAnimation : public Component {
public:
    static void Describe(Fields<SkeletonAnimation>& fields);

    Ref<SkeletonData> skeleton;
    std::string startAnimation;
    bool startLoops = false;
    float speed = 1;
    float mixDuration = 0.1f;
    bool usesRealTime = false;
    Color color;

    Event<TrackEntry&> OnStart;
    Event<TrackEntry&> OnEnd;       // replaced or cleared
    Event<TrackEntry&> OnComplete;  // each time it reaches its last moment
    Event<TrackEntry&, const std::string&> OnNotice;

    // None, and a message, for an unknown animation. The entry may be changed while it plays.
    TrackEntry* SetAnimation(int track, const std::string& name, bool loops);
    TrackEntry* AddAnimation(int track, const std::string& name, bool loops, float delay = 0);
    // The pose stays as it is.
    void ClearTrack(int track);
    void ClearTracks();
    TrackEntry* Current(int track);

    void SetToSetupPose();
    void SetAttachment(const std::string& slot, const std::string& sprite);
    const std::string& Attachment(int slot) const;
    Color SlotColor(int slot) const;

    // Relative to the object.
    Matrix4 BoneMatrix(int bone) const;
    Vector3 BonePosition(std::string_view name) const;  // in the world
    // Works out the pose now instead of at the end of the frame.
    void UpdatePose();

protected:
    void Awake() override;
    void LateUpdate() override;

private:
    struct BonePose {
        Vector2 position, scale;
        float rotation;
    };

    std::array<std::deque<TrackEntry>, 6> tracks;
    std::vector<BonePose> pose;
    std::vector<Matrix4> matrices;
    std::vector<std::string> shownAttachments;
    std::vector<Color> slotColors;
};

// Keeps its object where a bone of a skeleton above it is.
class BoneFollower : public Component {
public:
    static void Describe(Fields<BoneFollower>& fields);

    std::string bone;
    bool followsRotation = true;

protected:
    void LateUpdate() override;
};

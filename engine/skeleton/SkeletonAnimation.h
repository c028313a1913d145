#pragma once

#include <array>
#include <deque>
#include <memory>

#include "Component.h"
#include "SkeletonData.h"

// One run of an animation on a track. It may be changed while it plays.
struct TrackEntry {
    const SkeletonData::Animation* animation = nullptr;
    int track = 0;
    bool loops = false;
    float time = 0;
    float speed = 1;
    float delay = 0;  // of a queued one, after the end of the one before

private:
    friend class SkeletonAnimation;

    struct BonePose {
        Vector2 position{0.0f};
        float rotation = 0;
        Vector2 scale{1.0f};
    };
    std::vector<BonePose> former;  // from which it takes over
    float mixDuration = 0;
    float mixTime = 0;
    bool hasBegun = false;
};

// Moves the bones of a skeleton by animations on several tracks; a higher track overrides the lower ones.
// The pose is worked out after all updates, and stays as it is when the tracks are empty or the component is disabled.
class SkeletonAnimation : public Component {
public:
    void Describe(Fields& fields);

    Ref<SkeletonData> skeleton;
    std::string startAnimation;  // on track 0, as soon as there is a skeleton
    bool startLoops = true;
    float speed = 1;
    bool usesRealTime = false;
    Color color;

    // Raised inside the calls and updates that cause them. What a handler adds comes after what has just begun.
    Event<TrackEntry&> OnStart;
    Event<TrackEntry&> OnEnd;       // replaced, cleared, or over with nothing behind it
    Event<TrackEntry&> OnComplete;  // each time it reaches its last moment
    Event<TrackEntry&, const std::string&> OnNotice;

    // In place of everything on that track. None, and a message, for an unknown animation.
    TrackEntry* SetAnimation(int track, const std::string& name, bool loops);
    // After everything on that track; after a looping one as soon as its round is over.
    TrackEntry* AddAnimation(int track, const std::string& name, bool loops, float delay = 0);
    void ClearTrack(int track);
    void ClearTracks();
    // None when nothing plays there.
    TrackEntry* Current(int track) const;
    // The last one that began on track 0, also when it is over.
    const std::string& AnimationName() const { return animationName; }

    void SetToSetupPose();
    // Relative to its parent.
    void SetBoneRotation(int bone, float degrees);
    void SetSprite(int slot, const std::string& sprite);
    // Works out the pose now instead of after the updates, without any time passing.
    void UpdatePose();

    // What to draw, in the order of the skeleton's slots; empty for nothing. Matrices are relative to the object.
    const std::string& SlotSprite(int slot);
    Color SlotColor(int slot);  // without the component's own
    Matrix4 SlotMatrix(int slot);
    Matrix4 BoneMatrix(int bone);

protected:
    void Awake() override;
    void LateUpdate() override;

private:
    friend class BoneFollower;

    using BonePose = TrackEntry::BonePose;
    using Queue = std::deque<std::shared_ptr<TrackEntry>>;  // the first one plays

    // Starts afresh when there is another skeleton.
    void Prepare();
    std::shared_ptr<TrackEntry> MakeEntry(int track, const std::string& name, bool loops);
    void Begin(TrackEntry& entry, const SkeletonData::Animation* former);
    void Advance();
    void Advance(Queue& queue, float seconds);
    void HandOver(Queue& queue, float time);
    // Whether it still plays, and on its own skeleton.
    bool IsCurrent(const Queue& queue, const std::shared_ptr<TrackEntry>& entry) const;
    void TellNotices(TrackEntry& entry, float from, float to);
    void Apply(const TrackEntry& entry);

    std::array<Queue, 6> tracks;
    std::string animationName;
    int64_t lastFrame = -1;

    Ref<SkeletonData> posed;
    std::vector<BonePose> pose;
    std::vector<std::string> sprites;
    std::vector<Color> colors;
    std::vector<Matrix4> matrices;
    bool isStale = true;  // the matrices are older than the pose
};

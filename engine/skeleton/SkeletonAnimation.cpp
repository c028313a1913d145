/*
 * Plays animations in one queue per track and blends them into a pose, from which bone and slot
 * matrices are worked out on demand. Advance moves the front entry of each queue, raises its
 * events and lets Apply write its curves into the pose, lower tracks first. Prepare starts over
 * when the skeleton has changed, so it comes before a bone or slot is read or set. Handlers run in
 * the midst of this, so Advance and HandOver hold shared pointers and ask IsCurrent before they
 * apply an entry.
 */
#include "SkeletonAnimation.h"

#include "FlatMatrix.h"
#include "SceneObject.h"
#include "Time.h"

COMPONENT(SkeletonAnimation);

void SkeletonAnimation::Describe(Fields& fields) {
    FIELDS(skeleton, startAnimation, startLoops, speed, usesRealTime, color);
}

void SkeletonAnimation::Awake() { UpdatePose(); }

void SkeletonAnimation::LateUpdate() { Advance(); }

// Once in a frame, whoever asks first.
void SkeletonAnimation::Advance() {
    if (std::exchange(lastFrame, Time::Frame()) == Time::Frame()) {
        return;
    }
    Prepare();
    const float seconds = (usesRealTime ? Time::UnscaledDelta() : Time::Delta()) * speed;
    for (Queue& queue : tracks) {
        if (!queue.empty()) {
            Advance(queue, seconds);
        }
    }
}

// A handler may have replaced the entry or exchanged the skeleton. In the latter case posed
// differs until Prepare runs, and the entry's indexes may not fit any more.
bool SkeletonAnimation::IsCurrent(const Queue& queue, const std::shared_ptr<TrackEntry>& entry) const {
    return !queue.empty() && queue.front() == entry && posed == skeleton;
}

// Handlers may change the track at any time; then the rest is up to the next frame.
void SkeletonAnimation::Advance(Queue& queue, float seconds) {
    // A copy of the pointer, as a handler may drop the entry from the queue while it is still used
    // below.
    const std::shared_ptr<TrackEntry> entry = queue.front();
    const float duration = entry->animation->duration;
    // A first run starts from -1, so that a notice at time 0 is told too.
    float from = std::exchange(entry->hasBegun, true) ? entry->time : -1;
    entry->time += seconds * entry->speed;
    entry->mixTime += seconds;
    TellNotices(*entry, from, entry->time);
    while (IsCurrent(queue, entry) && entry->time >= duration) {
        // Only the step that reaches the end completes. With a duration of 1 and a successor
        // delayed by 0.5, the step from 0.9 to 1.1 does; the next, from 1.1, just waits.
        if (from < duration) {
            OnComplete(*entry);
        }
        if (!IsCurrent(queue, entry)) {
            return;
        }
        const float rest = entry->time - duration;
        // Apply comes first because Begin copies the pose as the start of the mix. With duration
        // 1, time 1.3 and a delay of 0.1, the successor starts at 0.2.
        if (queue.size() > 1 && rest >= queue[1]->delay) {
            Apply(*entry);
            HandOver(queue, rest - queue[1]->delay);
            return;
        }
        // With something queued, a looping entry doesn't wrap; its time runs on until the delay is
        // over. With a duration of 0, the rest would equal the time and wrapping would never end.
        if (queue.size() > 1 || (entry->loops && duration <= 0)) {
            break;  // waits for its successor, or is but a pose
        }
        // Popped before OnEnd, so that an animation added by a handler finds the track empty and
        // begins at once. The pose keeps the last moment.
        if (!entry->loops) {
            entry->time = duration;
            Apply(*entry);
            queue.pop_front();
            OnEnd(*entry);
            return;
        }
        // Another round: with a duration of 1, time 2.3 becomes 1.3 and then 0.3, and each round
        // tells its notices and its completion.
        entry->time = rest;
        from = -1;
        TellNotices(*entry, from, entry->time);
    }
    if (IsCurrent(queue, entry)) {
        Apply(*entry);
    }
}

// To the next one, which began some time ago.
void SkeletonAnimation::HandOver(Queue& queue, float time) {
    const std::shared_ptr<TrackEntry> last = queue.front(), next = queue[1];
    queue.pop_front();
    next->time = time;
    // Before the events, so that the mix starts from the pose as the last entry left it.
    Begin(*next, last->animation);
    OnEnd(*last);
    OnStart(*next);
    if (IsCurrent(queue, next)) {
        // The notices up to this time are told here; unmarked, the next Advance would start from
        // -1 and tell them again.
        next->hasBegun = true;
        TellNotices(*next, -1, next->time);
    }
    if (IsCurrent(queue, next)) {
        Apply(*next);
    }
}

// From is excluded and to included, so a notice at 0.5 belongs to the step from 0.4 to 0.5 and not
// to the one from 0.5 to 0.6.
void SkeletonAnimation::TellNotices(TrackEntry& entry, float from, float to) {
    for (const SkeletonData::Notice& notice : entry.animation->notices) {
        if (notice.time > from && notice.time <= to) {
            OnNotice(entry, notice.name);
        }
    }
}

void SkeletonAnimation::Prepare() {
    if (posed != skeleton || (!skeleton && !pose.empty())) {
        // The entries point into the former skeleton's animations, so they have to go; no OnEnd is
        // raised for them.
        tracks = {};
        SetToSetupPose();
        if (skeleton && !startAnimation.empty()) {
            // This gets back to Prepare through MakeEntry, and ends there because SetToSetupPose
            // has already set posed.
            SetAnimation(0, startAnimation, startLoops);
        }
    }
}

// Pose, sprites and colors are filled in the order of the skeleton's bones and slots and share
// their indexes. The tracks stay, so what plays writes over this at the next Apply.
void SkeletonAnimation::SetToSetupPose() {
    posed = skeleton;
    pose.clear();
    sprites.clear();
    colors.clear();
    isStale = true;
    if (skeleton) {
        for (const SkeletonData::Bone& bone : skeleton->bones) {
            pose.push_back({bone.position, bone.rotation, bone.scale});
        }
        for (const SkeletonData::Slot& slot : skeleton->slots) {
            sprites.push_back(slot.sprite);
            colors.push_back(slot.color);
        }
    }
}

std::shared_ptr<TrackEntry> SkeletonAnimation::MakeEntry(int track, const std::string& name, bool loops) {
    // Must come before the entry is made, or a later Prepare would throw it away together with the
    // old tracks.
    Prepare();
    const SkeletonData::Animation* const animation = skeleton ? skeleton->FindAnimation(name) : nullptr;
    if (!animation || track < 0 || track >= static_cast<int>(tracks.size())) {
        Log::Error("The skeleton {} of \"{}\" has no animation \"{}\" for track {}", skeleton ? skeleton->name : "",
                   Owner().name, name, track);
        return nullptr;
    }
    auto entry = std::make_shared<TrackEntry>();
    entry->animation = animation;
    entry->track = track;
    entry->loops = loops;
    return entry;
}

TrackEntry* SkeletonAnimation::SetAnimation(int track, const std::string& name, bool loops) {
    const std::shared_ptr<TrackEntry> entry = MakeEntry(track, name, loops);
    if (!entry) {
        return nullptr;
    }
    Queue& queue = tracks[static_cast<size_t>(track)];
    // Keeps the former entries alive until the events are over. Only the first gets an OnEnd, as
    // those behind it never started.
    const Queue former = std::exchange(queue, {entry});
    Begin(*entry, former.empty() ? nullptr : former.front()->animation);
    if (!former.empty()) {
        OnEnd(*former.front());
    }
    OnStart(*entry);
    return entry.get();
}

TrackEntry* SkeletonAnimation::AddAnimation(int track, const std::string& name, bool loops, float delay) {
    const std::shared_ptr<TrackEntry> entry = MakeEntry(track, name, loops);
    if (!entry) {
        return nullptr;
    }
    entry->delay = delay;
    Queue& queue = tracks[static_cast<size_t>(track)];
    queue.push_back(entry);
    // On an empty track it begins at once, whatever the delay: that is only looked at for the
    // second in a queue.
    if (queue.size() == 1) {
        Begin(*entry, nullptr);
        OnStart(*entry);
    }
    return entry.get();
}

void SkeletonAnimation::Begin(TrackEntry& entry, const SkeletonData::Animation* former) {
    if (entry.track == 0) {
        animationName = entry.animation->name;
    }
    entry.mixDuration = former ? skeleton->MixDuration(former->name, entry.animation->name) : skeleton->mix;
    // The copy holds the whole pose, including what other tracks did to it. Apply reads it only
    // while the share is below 1, which takes a mix duration above 0.
    if (entry.mixDuration > 0) {
        entry.former = pose;
    }
}

void SkeletonAnimation::ClearTrack(int track) {
    // Emptied before OnEnd, so that what a handler starts on this track stays.
    const Queue former = std::exchange(tracks[static_cast<size_t>(track)], {});
    if (!former.empty()) {
        OnEnd(*former.front());
    }
}

void SkeletonAnimation::ClearTracks() {
    for (size_t track = 0; track < tracks.size(); ++track) {
        ClearTrack(static_cast<int>(track));
    }
}

TrackEntry* SkeletonAnimation::Current(int track) const {
    const Queue& queue = tracks[static_cast<size_t>(track)];
    return queue.empty() ? nullptr : queue.front().get();
}

void SkeletonAnimation::Apply(const TrackEntry& entry) {
    isStale = true;
    // How much of the new animation shows: 0.05 seconds into a mix of 0.2 give 0.25. The entry's
    // own speed doesn't matter here.
    const float share = entry.mixDuration > 0 ? Clamp01(entry.mixTime / entry.mixDuration) : 1.0f;
    for (const auto& [index, curves] : entry.animation->boneCurves) {
        const SkeletonData::Bone& rest = skeleton->bones[static_cast<size_t>(index)];
        BonePose& bone = pose[static_cast<size_t>(index)];
        const BonePose* const former = share < 1 ? &entry.former[static_cast<size_t>(index)] : nullptr;
        // An empty curve leaves the value alone. Others start from the setup pose, so nothing adds
        // up over the frames: a rotation of 10 at rest and 5 from the curve give 15, and at a
        // share of 0.25, coming from 30, 26.25.
        const auto set = [&](float& value, const Curve& curve, float atRest, float formerValue, bool isFactor = false) {
            if (curve.IsEmpty()) {
                return;
            }
            const float change = curve.Evaluate(entry.time);
            value = isFactor ? atRest * change : atRest + change;
            if (former) {
                value = Lerp(formerValue, value, share);
            }
        };
        const BonePose from = former ? *former : BonePose{};
        set(bone.position.x, curves->x, rest.position.x, from.position.x);
        set(bone.position.y, curves->y, rest.position.y, from.position.y);
        set(bone.rotation, curves->rotation, rest.rotation, from.rotation);
        set(bone.scale.x, curves->scaleX, rest.scale.x, from.scale.x, true);
        set(bone.scale.y, curves->scaleY, rest.scale.y, from.scale.y, true);
    }
    for (const auto& [index, keys] : entry.animation->slotKeys) {
        const size_t slot = static_cast<size_t>(index);
        // Later keys overwrite earlier ones, so they must be in order of time. With keys at 0, 0.5
        // and 1, time 0.7 shows the one at 0.5; before the first key the sprite stays.
        for (const SkeletonData::SpriteKey& key : keys->sprites) {
            if (key.time <= entry.time) {
                sprites[slot] = key.sprite;
            }
        }
        if (!keys->color.Keys().empty()) {
            colors[slot] = skeleton->slots[slot].color * keys->color.Evaluate(entry.time);
        }
    }
}

void SkeletonAnimation::UpdatePose() {
    Prepare();
    for (const Queue& queue : tracks) {
        if (!queue.empty()) {
            Apply(*queue.front());
        }
    }
}

// Holds until an animation with a rotation curve for this bone is applied again.
void SkeletonAnimation::SetBoneRotation(int bone, float degrees) {
    Prepare();
    pose[static_cast<size_t>(bone)].rotation = degrees;
    isStale = true;
}

void SkeletonAnimation::SetSprite(int slot, const std::string& sprite) {
    Prepare();
    sprites[static_cast<size_t>(slot)] = sprite;
}

const std::string& SkeletonAnimation::SlotSprite(int slot) {
    Prepare();
    return sprites[static_cast<size_t>(slot)];
}

Color SkeletonAnimation::SlotColor(int slot) {
    Prepare();
    return colors[static_cast<size_t>(slot)];
}

// The placement is relative to the bone at rest, as Link works it out, so in the setup pose the
// result is the slot's place as content states it.
Matrix4 SkeletonAnimation::SlotMatrix(int slot) {
    const SkeletonData::Slot& data = skeleton->slots[static_cast<size_t>(slot)];
    return BoneMatrix(data.boneIndex) * data.placement;
}

Matrix4 SkeletonAnimation::BoneMatrix(int bone) {
    Prepare();
    // Tested after Prepare, which may make the matrices stale. One pass is enough because Link
    // only accepts parents with a lower index, whose matrices are already there.
    if (std::exchange(isStale, false)) {
        matrices.clear();
        for (size_t i = 0; i < pose.size(); ++i) {
            const Matrix4 own = FlatMatrix(pose[i].position, pose[i].rotation, pose[i].scale);
            const int parent = skeleton->bones[i].parentIndex;
            matrices.push_back(parent < 0 ? own : matrices[static_cast<size_t>(parent)] * own);
        }
    }
    return matrices[static_cast<size_t>(bone)];
}

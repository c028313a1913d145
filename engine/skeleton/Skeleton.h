#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Resources.h"

// Bones, slots and animations of one character, as content describes them: see SkeletonFile.h for the form.
class SkeletonData : public Asset {
public:
    struct Bone {
        std::string name;
        int parent = -1;  // always an earlier one
        Vector2 position{0.0f};
        float rotation = 0;
        Vector2 scale{1.0f};
    };
    // Shows at most one attachment at a time; slots are drawn in their order.
    struct Slot {
        std::string name;
        int bone = 0;
        std::string attachment;  // a sprite; empty for none
        Color color;
    };
    // A sprite in a slot, placed relative to the slot's bone.
    struct Attachment {
        Vector2 position{0.0f};
        float rotation = 0;
        Vector2 scale{1.0f};
    };
    struct BoneTimeline {
        int bone = 0;
        Curve x, y, rotation, scaleX, scaleY;  // added to, and for the scale multiplied with, the setup pose
    };
    struct SlotTimeline {
        int slot = 0;
        std::vector<std::pair<float, std::string>> attachments;
        Gradient color;  // over seconds
        bool hasColor = false;
    };
    struct Notice {
        float time = 0;
        std::string name;
    };
    struct Animation {
        std::string name;
        float duration = 0;
        std::vector<BoneTimeline> bones;
        std::vector<SlotTimeline> slots;
        std::vector<Notice> notices;
    };

    std::vector<Bone> bones;
    std::vector<Slot> slots;
    std::map<std::string, Attachment> attachments;  // by "slot/sprite"
    std::map<std::string, Animation> animations;

    const Animation* FindAnimation(const std::string& name) const;
    int FindBone(std::string_view name) const;
    int FindSlot(std::string_view name) const;
};

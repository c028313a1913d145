#pragma once

#include <map>
#include <string>
#include <vector>

#include "Resources.h"

// A character in parts that animations move. Content writes it by hand:
//
//     {
//       "bones": [
//         { "name": "hull", "position": [0, 40] },
//         { "name": "barrel", "parent": "hull", "position": [30, 55] }
//       ],
//       "slots": [                                           // back to front
//         { "name": "barrel", "bone": "barrel", "sprite": "barrel" },
//         { "name": "hull", "bone": "hull", "sprite": "hull" },
//         { "name": "flash", "bone": "barrel", "isLight": true, "position": [90, 55] }
//       ],
//       "animations": {
//         "shot": {
//           "bones": { "barrel": { "x": [[0, 0], [0.05, -20], [0.4, 0]] } },
//           "slots": { "flash": { "sprites": [{ "sprite": "flash_1" }, { "time": 0.1 }] } },
//           "notices": [{ "time": 0.02, "name": "Fire" }]
//         }
//       },
//       "mix": 0.1
//     }
//
// Characters that move alike start from one file: { "base": "skeletons/bones/Tank", "places": { "barrel": [14, 108] },
// "slots": [...] } takes over whatever it doesn't say itself, and puts some bones elsewhere.
//
// Curves run over seconds. Those of bones are added to the pose at rest, and scales multiply it; what an animation
// doesn't mention stays as it is.
class SkeletonData : public Asset {
public:
    struct Bone {
        void Describe(Fields& fields);

        std::string name;
        std::string parent;  // an earlier one, or none
        Vector2 position{0.0f};
        float rotation = 0;
        Vector2 scale{1.0f};

        int parentIndex = -1;
        Matrix4 fromSkeleton{1.0f};  // into the units of the bone at rest
    };
    // Shows one sprite at a time, or none. Sprites are drawn as parts of the whole character: each stands where it was
    // drawn while its bone rests, moved by the slot's own placement.
    struct Slot {
        void Describe(Fields& fields);

        std::string name;
        std::string bone;
        std::string sprite;
        Color color;
        bool isLight = false;  // brightens what is behind it
        Vector2 position{0.0f};
        float rotation = 0;
        Vector2 scale{1.0f};

        int boneIndex = 0;
        Matrix4 placement{1.0f};  // below the bone
    };
    struct BoneCurves {
        void Describe(Fields& fields);
        Curve x, y, rotation, scaleX, scaleY;
    };
    struct SpriteKey {
        void Describe(Fields& fields);
        float time = 0;
        std::string sprite;  // empty for none
    };
    struct SlotKeys {
        void Describe(Fields& fields);
        std::vector<SpriteKey> sprites;
        Gradient color;  // times that of the slot
    };
    struct Notice {
        void Describe(Fields& fields);
        float time = 0;
        std::string name;
    };
    struct Animation {
        void Describe(Fields& fields);

        float duration = 0;  // without one, up to the last key
        std::map<std::string, BoneCurves> bones;
        std::map<std::string, SlotKeys> slots;
        std::vector<Notice> notices;  // in order of time

        std::string name;
        std::vector<std::pair<int, const BoneCurves*>> boneCurves;
        std::vector<std::pair<int, const SlotKeys*>> slotKeys;
    };
    struct Mix {
        void Describe(Fields& fields);
        std::string from, to;
        float duration = 0;
    };

    void Describe(Fields& fields);

    std::string base;
    std::map<std::string, Vector2> places;  // of bones, instead of their own positions
    std::vector<Bone> bones;
    std::vector<Slot> slots;
    std::map<std::string, Animation> animations;
    float mix = 0;           // seconds in which one animation turns into the next
    std::vector<Mix> mixes;  // exceptions

    const Animation* FindAnimation(const std::string& name) const;
    // -1 when there is none.
    int FindBone(std::string_view name) const;
    int FindSlot(std::string_view name) const;
    float MixDuration(const std::string& from, const std::string& to) const;

    // From a file of the form above.
    void Read(const std::filesystem::path& file);
    // Follows all names, and works out the pose at rest; to be called after changes. A name that leads nowhere is
    // reported, and left out.
    void Link(FieldReader& reader);
};

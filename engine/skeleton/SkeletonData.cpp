/*
 * Reads a skeleton from JSON and turns the names in it into indexes. Read collects a file and the
 * bases it builds on, reads their fields, and then lets Link find parents, bones and slots, work
 * out placements and complete the animations. The Describe methods list what content may state;
 * the indexes and matrices that Link derives are not among it.
 */
#include "SkeletonData.h"

#include "FlatMatrix.h"

static const AssetRegistration LOADABLE([] {
    Resources::AddLoader<SkeletonData>(
        {{".json"},
         [](const auto&) { return std::make_unique<SkeletonData>(); },
         [](Object& asset, const auto& file) { static_cast<SkeletonData&>(asset).Read(file); }});
});

void SkeletonData::Read(const std::filesystem::path& file) {
    constexpr size_t MOST_FILES = 4;  // one that starts from itself would never end
    std::vector<std::filesystem::path> files{file};
    std::vector<Value> members{ReadJsonFile(file)};
    // The file itself comes first and its deepest base last. At four files the chain ends, even if
    // the last one names a base.
    while (files.size() < MOST_FILES && members.back().Has("base")) {
        files.push_back(Resources::Folder() / (members.back()["base"].AsText() + ".json"));
        members.push_back(ReadJsonFile(files.back()));
    }
    AssetReader reader;
    // Backwards, so that the bases are read first and the file itself can override them.
    for (size_t i = files.size(); i-- > 0;) {
        reader.source = files[i].string();
        FieldsOf<SkeletonData>().Read(this, members[i], reader);
    }
    Link(reader);
}

void SkeletonData::Bone::Describe(Fields& fields) { FIELDS(name, parent, position, rotation, scale); }

void SkeletonData::Slot::Describe(Fields& fields) {
    FIELDS(name, bone, sprite, color, isLight, position, rotation, scale);
}

void SkeletonData::BoneCurves::Describe(Fields& fields) { FIELDS(x, y, rotation, scaleX, scaleY); }

void SkeletonData::SpriteKey::Describe(Fields& fields) { FIELDS(time, sprite); }

void SkeletonData::SlotKeys::Describe(Fields& fields) { FIELDS(sprites, color); }

void SkeletonData::Notice::Describe(Fields& fields) { FIELDS(time, name); }

// The name isn't listed because Link takes it from the key in the map.
void SkeletonData::Animation::Describe(Fields& fields) { FIELDS(duration, bones, slots, notices); }

void SkeletonData::Mix::Describe(Fields& fields) { FIELDS(from, to, duration); }

void SkeletonData::Describe(Fields& fields) { FIELDS(base, places, bones, slots, animations, mix, mixes); }

// Of several items with the same name the first counts; -1 if there is none.
template <class T>
static int IndexOf(const std::vector<T>& list, std::string_view name) {
    const auto found = std::find_if(list.begin(), list.end(), [&](const T& item) { return item.name == name; });
    return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

const SkeletonData::Animation* SkeletonData::FindAnimation(const std::string& name) const {
    const auto found = animations.find(name);
    return found == animations.end() ? nullptr : &found->second;
}

int SkeletonData::FindBone(std::string_view name) const { return IndexOf(bones, name); }
int SkeletonData::FindSlot(std::string_view name) const { return IndexOf(slots, name); }

// The direction matters: a pair from a to b says nothing about b to a. Without an exact pair the
// common mix applies.
float SkeletonData::MixDuration(const std::string& from, const std::string& to) const {
    const auto exception =
        std::find_if(mixes.begin(), mixes.end(), [&](const Mix& pair) { return pair.from == from && pair.to == to; });
    return exception == mixes.end() ? mix : exception->duration;
}

void SkeletonData::Link(FieldReader& reader) {
    const auto find = [&](std::string_view kind, const std::string& name, int index) {
        if (index < 0) {
            reader.Error(fmt::format("there is no {} \"{}\"", kind, name));
        }
        return index;
    };
    // Has to come before the rest matrices, which are built from these positions.
    for (const auto& [name, place] : places) {
        if (const int bone = find("bone", name, FindBone(name)); bone >= 0) {
            bones[static_cast<size_t>(bone)].position = place;
        }
    }
    std::vector<Matrix4> rest;
    for (Bone& bone : bones) {
        bone.parentIndex = -1;
        if (!bone.parent.empty()) {
            const int parent = FindBone(bone.parent);
            // Rest holds the bones done so far, so its size is this bone's own index. Bone 2 may
            // hang on 0 or 1; if it names itself, bone 3 or an unknown one, that is reported and
            // it gets no parent.
            bone.parentIndex = find("earlier bone", bone.parent, parent < static_cast<int>(rest.size()) ? parent : -1);
        }
        const Matrix4 own = FlatMatrix(bone.position, bone.rotation, bone.scale);
        rest.push_back(bone.parentIndex < 0 ? own : rest[static_cast<size_t>(bone.parentIndex)] * own);
        bone.fromSkeleton = glm::inverse(rest.back());
    }
    // Done before the animations are linked, because removing a slot shifts the indexes that
    // FindSlot returns.
    std::erase_if(slots, [&](Slot& slot) {
        slot.boneIndex = find("bone", slot.bone, FindBone(slot.bone));
        return slot.boneIndex < 0;
    });
    for (Slot& slot : slots) {
        // From relative to the skeleton to relative to the bone: with an unturned, unscaled bone
        // resting at (2, 3) and a slot at (2, 4), the placement is at (0, 1) and then moves along
        // with the bone.
        slot.placement = bones[static_cast<size_t>(slot.boneIndex)].fromSkeleton *
                         FlatMatrix(slot.position, slot.rotation, slot.scale);
    }
    for (auto& [name, animation] : animations) {
        FieldReader::Place place(reader, name);
        animation.name = name;
        // Emptied so that linking again doesn't list anything twice. The pointers put in below
        // lead into the animation's own bones and slots, which must stay in place afterwards.
        animation.boneCurves.clear();
        animation.slotKeys.clear();
        float lastKey = 0;
        for (const auto& [bone, curves] : animation.bones) {
            if (const int index = find("bone", bone, FindBone(bone)); index >= 0) {
                animation.boneCurves.emplace_back(index, &curves);
            }
            for (const Curve* curve : {&curves.x, &curves.y, &curves.rotation, &curves.scaleX, &curves.scaleY}) {
                lastKey = std::max(lastKey, curve->Duration());
            }
        }
        for (const auto& [slot, keys] : animation.slots) {
            if (const int index = find("slot", slot, FindSlot(slot)); index >= 0) {
                animation.slotKeys.emplace_back(index, &keys);
            }
            lastKey = std::max({lastKey, keys.sprites.empty() ? 0 : keys.sprites.back().time,
                                keys.color.Keys().empty() ? 0 : keys.color.Keys().back().time});
        }
        // Without a stated duration the last key or notice decides: keys up to 0.8 and a notice at
        // 1 give 1. The last sprite key, color key and notice are taken for the latest, so they
        // must be in order of time.
        if (animation.duration <= 0) {
            animation.duration = std::max(lastKey, animation.notices.empty() ? 0 : animation.notices.back().time);
        }
    }
}

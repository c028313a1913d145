/*
 * Loads a character's bones on first demand and keeps them until Clear. GetSkeletonData reads the
 * file, builds the scale into the root bones and their curves, and lets FillStateData add the
 * mixing times. A later SetScale therefore shows only after Clear and another load. The asset owns
 * the result, so pointers to it end with Clear.
 */
#include "SkeletonDataAsset.h"

#include "Log.h"

static const AssetRegistration LOADABLE([] { Resources::AddJsonLoader<SkeletonDataAsset>(); });

void SkeletonDataAsset::Describe(Fields& fields) {
    FIELDS(skeletonJSON, spriteCollections, scale, platformScaleType, fromAnimation, toAnimation, duration, defaultMix);
    fields.AddCheck(this, &SkeletonDataAsset::FindMistake);
}

std::string SkeletonDataAsset::FindMistake() const {
    // The lists are the columns of one table: row i holds a first animation, the next one and the
    // seconds between them.
    const bool isTable = fromAnimation.size() == toAnimation.size() && toAnimation.size() == duration.size();
    return isTable ? "" : "fromAnimation, toAnimation and duration belong together, but differ in length";
}

std::unique_ptr<SkeletonDataAsset> SkeletonDataAsset::CreateRuntimeInstance(
    const std::string& skeletonJSON, std::vector<ShortRef<SpriteCollectionData>> spriteCollections, bool initialize,
    float scale) {
    auto asset = std::make_unique<SkeletonDataAsset>();
    asset->skeletonJSON = skeletonJSON;
    asset->spriteCollections = std::move(spriteCollections);
    asset->scale = scale;
    if (initialize) {
        // Quiet, so missing files go unreported here. The asset is returned all the same, and the
        // next GetSkeletonData tries again.
        asset->GetSkeletonData(true);
    }
    return asset;
}

static Curve Times(const Curve& curve, float factor) {
    std::vector<Curve::Key> keys = curve.Keys();
    for (Curve::Key& key : keys) {
        key.value *= factor;
        // A tangent is value per time, so it must grow with the values to keep the curve's shape:
        // with factor 2, value 3 and tangent 1 become 6 and 2.
        key.inTangent *= factor;
        key.outTangent *= factor;
    }
    return Curve(std::move(keys));
}

SkeletonData* SkeletonDataAsset::GetSkeletonData(bool quiet) {
    if (IsLoaded()) {
        return skeletonData.get();
    }
    const std::filesystem::path file = Resources::Folder() / (skeletonJSON + ".json");
    // Takes the error instead of an exception; the file then counts as missing.
    std::error_code ignored;
    if (!std::filesystem::is_regular_file(file, ignored) || spriteCollections.empty()) {
        if (!quiet) {
            Log::Error("The skeleton {} lacks its {}", name, spriteCollections.empty() ? "sprites" : "bones");
        }
        return nullptr;
    }
    skeletonData = std::make_unique<SkeletonData>();
    skeletonData->name = name;
    skeletonData->Read(file);
    for (SkeletonData::Bone& bone : skeletonData->bones) {
        // Only roots take the factor, since the other bones hang from them and would get it twice.
        // With 0.5, a root at (4, 2) moves to (2, 1), and its x and y curves are halved to match.
        if (bone.parentIndex < 0) {
            bone.position *= Scale();
            bone.scale *= Scale();
            for (auto& [animation, moved] : skeletonData->animations) {
                if (const auto curves = moved.bones.find(bone.name); curves != moved.bones.end()) {
                    curves->second.x = Times(curves->second.x, Scale());
                    curves->second.y = Times(curves->second.y, Scale());
                }
            }
        }
    }
    FillStateData();
    return skeletonData.get();
}

void SkeletonDataAsset::FillStateData() {
    // Without a positive value, the mix that the skeleton already has stays.
    if (defaultMix > 0) {
        skeletonData->mix = defaultMix;
    }
    // Ends with the shortest list: lengths 3, 3 and 2 give two rows.
    for (size_t i = 0; i < std::min({fromAnimation.size(), toAnimation.size(), duration.size()}); ++i) {
        if (!fromAnimation[i].empty() && !toAnimation[i].empty()) {
            skeletonData->mixes.push_back({fromAnimation[i], toAnimation[i], duration[i]});
        }
    }
}

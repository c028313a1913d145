#include "AssetLink.h"

#include "GUIDMapper.h"
#include "Log.h"
#include "PathUtils.h"
#include "Resources.h"

bool FieldType<AssetLink>::Read(const Value& value, AssetLink& link, FieldReader& reader) {
    link = AssetLink(value.AsText());
    std::error_code ignored;
    const bool isThere =
        link.assetGUID.empty() || std::filesystem::is_regular_file(Resources::Folder() / link.FullPath(), ignored);
    return isThere || reader.Error(fmt::format("there is no asset \"{}\"", link.assetGUID));
}

std::string AssetLink::FullPath() const {
    const bool isPath = assetGUID.empty() || assetGUID.find_first_of("/.") != std::string::npos;
    return isPath ? assetGUID : GUIDMapper::GUIDToAssetPath(assetGUID);
}

std::string AssetLink::Name() const {
    const std::string path = PathUtils::RemovePathExtention(FullPath());
    return path.substr(path.rfind('/') + 1);
}

Object* AssetLink::Load(const std::type_info& type) {
    if (!loadedAsset) {
        loadedAsset = Resources::Load(PathUtils::RemovePathExtention(FullPath()), type);
        if (!loadedAsset) {
            Log::Warning("The asset \"{}\" can't be loaded", assetGUID);
        }
    }
    return loadedAsset;
}

void AssetLink::Unload() {
    if (loadedAsset) {
        Resources::Unload(loadedAsset);
    }
}

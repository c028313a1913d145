#pragma once

#include "SceneObject.h"

// Names an asset that is loaded when it is first needed, by its path or by its identifier (see GUIDMapper). Content
// writes it as a text:
//
//     "moveStickLight": "templates/tutorial/StickLight.json"
class AssetLink {
public:
    AssetLink() = default;
    explicit AssetLink(std::string assetGUID) : assetGUID(std::move(assetGUID)) {}

    std::string assetGUID;

    // Below the content folder, with the extension; empty for an unknown identifier.
    std::string FullPath() const;
    // The file's name without its folder and extension.
    std::string Name() const;
    bool IsLoaded() const { return loadedAsset != nullptr; }

    // None when it can't be loaded.
    template <class T = SceneObject>
    T* GetAsset() {
        return static_cast<T*>(Load(typeid(T)));
    }
    // For all who use it.
    void Unload();

private:
    Object* Load(const std::type_info& type);

    Ref<Object> loadedAsset;
};

template <>
struct FieldType<AssetLink> {
    static constexpr bool HAS_REFERENCES = false;
    static bool Read(const Value& value, AssetLink& link, FieldReader& reader);
    static Value Write(const AssetLink& link) { return link.assetGUID; }
};

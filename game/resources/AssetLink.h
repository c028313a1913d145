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
    bool IsLoaded() const { return *loadedAsset != nullptr; }

    // None when it can't be loaded.
    template <class T = SceneObject>
    T* GetAsset() {
        return static_cast<T*>(Load(typeid(T)));
    }
    // Reads its file in the background; then `callback` gets the asset, or none when it can't be loaded. At once when
    // it is loaded already. The link may be gone by then; what else the callback needs, it holds as a Ref.
    template <class T = SceneObject>
    void LoadAsync(std::type_identity_t<std::function<void(T*)>> callback) const {
        WhenRead([link = *this, callback]() mutable { callback(link.GetAsset<T>()); });
    }
    // For all who use it.
    void Unload();

private:
    Object* Load(const std::type_info& type);
    void WhenRead(std::function<void()> callback) const;

    // Shared with the link's copies, one of which waits for the file.
    std::shared_ptr<Ref<Object>> loadedAsset = std::make_shared<Ref<Object>>();
};

template <>
struct FieldType<AssetLink> {
    static constexpr bool HAS_REFERENCES = false;
    static bool Read(const Value& value, AssetLink& link, FieldReader& reader);
    static Value Write(const AssetLink& link) { return link.assetGUID; }
};

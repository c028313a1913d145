#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <typeindex>

#include "Fields.h"
#include "Object.h"

// A thing that is loaded once and shared: a texture, a clip, a template, a table of settings.
class Asset : public Object {
public:
    // Its path below the content folder without extension, or whatever its maker called it.
    std::string name;
};

class TextAsset : public Asset {
public:
    std::string text;
};

// The packed content, by path without extension and by type: the same object each time, none when it is missing.
//
//     Texture* picture = Resources::Load<Texture>("images/canyon-far");
//
// Types with a form of their own (pictures, clips) add a loader; a type that describes its fields is read from JSON.
class Resources {
public:
    static void SetFolder(const std::filesystem::path& folder);
    static const std::filesystem::path& Folder();

    template <class T>
    static T* Load(const std::string& path) {
        return static_cast<T*>(Load(path, typeid(T)));
    }
    static Object* Load(const std::string& path, const std::type_info& type);

    // Forgets one loaded asset, which is destroyed. False when it isn't one of ours.
    static bool Unload(Object* asset);
    static void UnloadAll();

    // The asset is known from `create` on, so that what `finish` loads may refer back to it.
    struct Loader {
        std::vector<std::string> extensions;
        std::function<std::unique_ptr<Object>(const std::filesystem::path& file)> create;
        std::function<void(Object&, const std::filesystem::path& file)> finish = {};
    };
    static void AddLoader(const std::type_info& type, Loader loader);
    template <class T>
    static void AddLoader(Loader loader) {
        AddLoader(typeid(T), std::move(loader));
    }
    // For assets that are written as JSON with the fields of their class.
    template <class T>
    static void AddJsonLoader() {
        AddLoader<T>(
            {{".json"},
             [](const auto&) { return std::make_unique<T>(); },
             [](Object& asset, const auto& file) { ReadAsset(file, FieldsOf<T>(), static_cast<T*>(&asset)); }});
    }

private:
    static void ReadAsset(const std::filesystem::path& file, const ClassFields& fields, void* asset);
};

// Makes a type loadable before the program begins:
//     static const AssetRegistration LOADABLE([] { Resources::AddJsonLoader<Material>(); });
struct AssetRegistration {
    explicit AssetRegistration(void (*add)()) { add(); }
};

// Reads references that lead to other assets.
class AssetReader : public FieldReader {
public:
    Object* Find(const std::string& reference, const Wanted& wanted) override;
};

// Parses a designers' file; on failure the log names it and the result is null.
Value ReadJsonFile(const std::filesystem::path& file);

#pragma once

#include <filesystem>
#include <memory>

#include "SceneObject.h"

// Reads templates and scenes:
//
//     {
//       "name": "Grave", "layer": "Terrain", "position": [0, 0, 10],
//       "Grave": { "fallSpeed": 2200, "stone": "Stone" },
//       "children": [ { "name": "Stone", "Sprite": { "collection": "props", "sprite": "tombstone_1" } } ]
//     }
//
// Also "active", "rotation" (degrees: one number, or three), "scale" (one number, or three). Without a layer of
// its own a child is in that of the object above it.
// A name with a capital letter is a component with its fields and perhaps "enabled"; a second one of the same class
// is written "TweenScale#2". "template": "templates/ui/Button.json" starts from a copy of another template: what
// follows changes it, and children of the same name are changed, not added.
//
// References: a child by its path ("Stone/Crack"), "." for the object itself, ".." for the one above it,
// "/Stone" from the top of the file, and another template by its file ("templates/tanks/Grave.json"). Where an object
// has several components that could be meant: "Stone:TweenScale".
class TemplateFile {
public:
    // The two steps of Resources::Load<SceneObject>("templates/tanks/Grave"): first all objects and components, then
    // their fields, which may refer to any of them.
    static std::unique_ptr<Object> Create(const std::filesystem::path& file);
    static void Finish(Object& object, const std::filesystem::path& file);

private:
    struct Plan;

    static SceneObject* NewObject(const Value& members, FieldReader& reader);
    static void Build(SceneObject& object, const Value& members, Plan& plan, FieldReader& reader);
    static void Read(SceneObject& object, const Value& members, FieldReader& reader);
    static void ReadComponent(SceneObject& object, const std::string& name, Value fields, FieldReader& reader);
};

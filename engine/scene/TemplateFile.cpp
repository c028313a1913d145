/*
 * Turns a JSON file into a tree of scene objects in two passes. Create makes the objects and
 * components and notes in a Plan which part of the file belongs to which object; the Plan waits in
 * a map, keyed by the root object, until Finish takes it out and reads the fields. By then the
 * whole tree exists, so a reference can point to an object that comes later in the file.
 * TemplateReader resolves references, starting from the object whose fields are being read.
 */
#include "TemplateFile.h"

#include <cctype>
#include <map>

#include "Log.h"
#include "Resources.h"

namespace {

constexpr std::string_view TEMPLATE_EXTENSION = ".json";

// The file must end in the extension, since its length is cut off unchecked:
// "templates/tanks/Grave.json" loads "templates/tanks/Grave".
SceneObject* LoadTemplate(const std::string& file) {
    return Resources::Load<SceneObject>(file.substr(0, file.size() - TEMPLATE_EXTENSION.size()));
}

bool IsComponentName(const std::string& name) {
    return !name.empty() && std::isupper(static_cast<unsigned char>(name[0]));
}

// "TweenScale#2" is the second of its class.
Component* FindComponent(const SceneObject& object, const ComponentType& type, std::string_view name) {
    const size_t mark = name.find('#');
    // "TweenScale" skips 0 and "TweenScale#2" skips 1. The count goes down only at components of
    // the wanted type, because && tests the type first.
    int toSkip = mark == std::string_view::npos ? 0 : std::atoi(std::string(name.substr(mark + 1)).c_str()) - 1;
    for (Component* component : object.Components()) {
        if (&component->Type() == &type && toSkip-- == 0) {
            return component;
        }
    }
    return nullptr;
}

const ComponentType* TypeOf(std::string_view name) { return ComponentType::Find(name.substr(0, name.find('#'))); }

class TemplateReader : public FieldReader {
public:
    SceneObject* object = nullptr;  // whose fields are being read

    Object* Find(const std::string& reference, const Wanted& wanted) override {
        const bool isFile = reference.ends_with(TEMPLATE_EXTENSION);
        const size_t mark = reference.find(':');
        // An object goes before an asset: "Stone" is looked up among the objects first, and only
        // when none is found does Resources get the whole reference. In ":TweenScale" the path is
        // empty, which means the object itself.
        const SceneObject* const target = isFile ? LoadTemplate(reference) : Follow(reference.substr(0, mark));
        if (!target) {
            return isFile ? nullptr : Resources::Load(reference, wanted.type);
        }
        if (mark != std::string::npos) {
            const std::string component = reference.substr(mark + 1);
            const ComponentType* const type = TypeOf(component);
            Component* const found = type ? FindComponent(*target, *type, component) : nullptr;
            return found && wanted.accepts(found) ? found : nullptr;
        }
        if (wanted.accepts(const_cast<SceneObject*>(target))) {
            return const_cast<SceneObject*>(target);
        }
        for (Component* component : target->Components()) {
            if (wanted.accepts(component)) {
                return component;
            }
        }
        return nullptr;
    }

private:
    // "/Stone/Crack" climbs to the top, then steps to "Stone" and to "Crack". A step that leads
    // nowhere, such as ".." at the top, ends the walk with null.
    const SceneObject* Follow(std::string_view path) const {
        const Transform* at = &object->GetTransform();
        if (path.starts_with('/')) {
            while (at->Parent()) {
                at = at->Parent();
            }
            path.remove_prefix(1);
        }
        while (at && !path.empty()) {
            const std::string_view step = path.substr(0, path.find('/'));
            path.remove_prefix(std::min(step.size() + 1, path.size()));
            at = step == "." ? at : step == ".." ? at->Parent() : at->FindChild(step);
        }
        return at ? &at->Owner() : nullptr;
    }
};

}  // namespace

// What a file says, and which object each part of it is about.
struct TemplateFile::Plan {
    Value members;
    // The values point into members above, so the Plan has to stay at one address; moving the
    // unique_ptr that holds it leaves it there.
    std::vector<std::pair<SceneObject*, const Value*>> objects;

    static std::map<const Object*, std::unique_ptr<Plan>>& Unfinished() {
        static std::map<const Object*, std::unique_ptr<Plan>> plans;
        return plans;
    }
};

static const AssetRegistration LOADABLE([] {
    Resources::AddLoader<SceneObject>({{".json"}, TemplateFile::Create, TemplateFile::Finish});
});

std::unique_ptr<Object> TemplateFile::Create(const std::filesystem::path& file) {
    auto plan = std::make_unique<Plan>();
    plan->members = ReadJsonFile(file);
    if (!plan->members.IsMembers()) {
        return nullptr;
    }
    TemplateReader reader;
    reader.source = file.string();
    std::unique_ptr<SceneObject> object(NewObject(plan->members, reader));
    // Set before Build, so that a "name" in the file replaces the one taken from the file name.
    object->name = file.stem().string();
    Build(*object, plan->members, *plan, reader);
    Plan::Unfinished()[object.get()] = std::move(plan);
    return object;
}

void TemplateFile::Finish(Object& object, const std::filesystem::path& file) {
    // Needs a Create for the same object before it. The plan leaves the map first, as reading
    // fields can load other templates, which put their own plans there.
    const std::unique_ptr<Plan> plan = std::move(Plan::Unfinished()[&object]);
    Plan::Unfinished().erase(&object);
    TemplateReader reader;
    reader.source = file.string();
    for (const auto& [target, members] : plan->objects) {
        FieldReader::Place place(reader, target->name);
        reader.object = target;
        Read(*target, *members, reader);
    }
}

// Empty, or a copy of the template that it starts from.
SceneObject* TemplateFile::NewObject(const Value& members, FieldReader& reader) {
    const std::string& file = members["template"].AsText();
    if (file.empty()) {
        return new SceneObject();
    }
    // A name without the extension never reaches LoadTemplate and counts as missing. After the
    // error an empty object takes the place, so that the rest of the file is still built.
    const SceneObject* const original = file.ends_with(TEMPLATE_EXTENSION) ? LoadTemplate(file) : nullptr;
    if (!original) {
        reader.Error(fmt::format("there is no template \"{}\"", file));
        return new SceneObject();
    }
    return original->CloneAsTemplate();
}

void TemplateFile::Build(SceneObject& object, const Value& members, Plan& plan, FieldReader& reader) {
    if (members.Has("name")) {
        object.name = members["name"].AsText();
    }
    if (members.Has("layer")) {
        object.layer = Layers::Index(members["layer"].AsText());
    }
    plan.objects.emplace_back(&object, &members);
    for (const auto& [name, value] : members.AsMembers()) {
        const ComponentType* const type = IsComponentName(name) ? TypeOf(name) : nullptr;
        // Components that came with a copied template are kept and only missing ones attached:
        // with one TweenScale present, "TweenScale#2" adds another. A class that isn't found is
        // passed over here and reported by ReadComponent.
        if (type && !FindComponent(object, *type, name)) {
            object.Attach(type->create(), *type);
        }
    }
    // A copy from before any child is added. Two new children with the same name stay two, as the
    // second isn't matched with the first.
    const std::vector<Transform*> inherited = object.transform.children;
    for (const Value& child : members["children"].AsList()) {
        const std::string& name = child["name"].AsText();
        const auto known = std::find_if(inherited.begin(), inherited.end(),
                                        [&](const Transform* other) { return other->Owner().name == name; });
        if (known != inherited.end()) {
            Build((*known)->Owner(), child, plan, reader);
            continue;
        }
        SceneObject* const added = NewObject(child, reader);
        if (!child.Has("template")) {
            added->layer = object.layer;
        }
        // SetParent would look for the new object among the world's roots, so both ends of the
        // link are written directly.
        added->transform.parent = &object.transform;
        object.transform.children.push_back(&added->transform);
        Build(*added, child, plan, reader);
    }
}

void TemplateFile::Read(SceneObject& object, const Value& members, FieldReader& reader) {
    Transform& transform = object.transform;
    for (const auto& [name, value] : members.AsMembers()) {
        FieldReader::Place place(reader, name);
        if (IsComponentName(name)) {
            ReadComponent(object, name, value, reader);
        } else if (name == "position") {
            FieldType<Vector3>::Read(value, transform.localPosition, reader);
        } else if (name == "rotation") {
            Vector3 angles(0.0f);
            // A single number turns about z: 90 becomes (0, 0, 90).
            if (value.IsNumber() ? FieldType<float>::Read(value, angles.z, reader)
                                 : FieldType<Vector3>::Read(value, angles, reader)) {
                transform.SetLocalAngles(angles);
            }
        } else if (name == "scale") {
            float all = 1;
            if (!value.IsNumber()) {
                FieldType<Vector3>::Read(value, transform.localScale, reader);
            } else if (FieldType<float>::Read(value, all, reader)) {
                transform.localScale = Vector3(all);
            }
        } else if (name == "active") {
            FieldType<bool>::Read(value, object.isActive, reader);
        } else if (name == "children") {
            // Build has already made the children; here only their form is checked, and likewise
            // for the texts further down that NewObject and Build have used.
            if (!value.IsList() || !std::ranges::all_of(value.AsList(), &Value::IsMembers)) {
                reader.Error("expected a list of objects");
            }
        } else if (name != "name" && name != "layer" && name != "template") {
            reader.Error("there is no such setting");
        } else if (!value.IsText()) {
            reader.Error("expected a text");
        }
    }
    transform.isStale = true;
}

void TemplateFile::ReadComponent(SceneObject& object, const std::string& name, Value fields, FieldReader& reader) {
    const ComponentType* const type = TypeOf(name);
    Component* const component = type ? FindComponent(object, *type, name) : nullptr;
    if (!component) {
        reader.Error("there is no such component");
        return;
    }
    // A class with a field of its own called "enabled" gets the value through its fields.
    // Otherwise the value switches the component and is removed from this copy, as the field table
    // has no entry for it.
    if (fields.Has("enabled") && !type->fields->Find("enabled")) {
        bool isEnabled = true;
        FieldType<bool>::Read(fields["enabled"], isEnabled, reader);
        component->SetEnabled(isEnabled);
        fields.Remove("enabled");
    }
    type->fields->Read(type->self(component), fields, reader);
}

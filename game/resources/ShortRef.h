#pragma once

#include "Fields.h"

// An asset that content names in short: "props" for atlases/props. The asset's class lists the FOLDERS where it may
// lie.
template <class T>
class ShortRef : public Ref<T> {
public:
    using Ref<T>::Ref;
    ShortRef(const Ref<T>& other) : Ref<T>(other) {}
};

template <class T>
struct FieldType<ShortRef<T>> {
    static constexpr bool HAS_REFERENCES = false;

    static bool Read(const Value& value, ShortRef<T>& reference, FieldReader& reader) {
        const std::string& name = value.AsText();
        reference = nullptr;
        for (const char* folder : T::FOLDERS) {
            if (Object* const found = name.empty() ? nullptr : reader.Find(folder + name, {typeid(T), IsOne})) {
                reference = static_cast<T*>(found);
                return true;
            }
        }
        return name.empty() || reader.Error(fmt::format("there is no \"{}\"", name));
    }
    static Value Write(const ShortRef<T>& reference) { return reference ? Value(reference->name) : Value(); }

private:
    static bool IsOne(Object* object) { return dynamic_cast<T*>(object) != nullptr; }
};

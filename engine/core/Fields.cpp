/*
 * Reads, writes and redirects a record through a list of fields, where a field is an offset into
 * the record plus the table of its type. Fields fills that list from a sample object; ClassFields
 * then applies it to any record of the same class. Read goes on after a mistake and runs the
 * checks last, when all members have been through.
 */
#include "Fields.h"

const Field* ClassFields::Find(std::string_view name) const {
    for (const Field& field : fields) {
        if (field.name == name) {
            return &field;
        }
    }
    return nullptr;
}

bool ClassFields::Read(void* record, const Value& members, FieldReader& reader) const {
    if (!members.IsMembers()) {
        return reader.Error("expected named members");
    }
    const auto read = [&](const Field* field, const Value& value) {
        if (!field) {
            return reader.Error("there is no such field");
        }
        // Limits hold for a single number; those in a list are not compared.
        if (value.IsNumber() && (value.AsNumber() < field->lowest || value.AsNumber() > field->highest)) {
            return reader.Error("the number is out of range");
        }
        return field->kind->read(value, field->Of(record), reader);
    };
    bool isRight = true;
    for (const auto& [name, value] : members.AsMembers()) {
        FieldReader::Place place(reader, name);
        isRight = read(Find(name), value) && isRight;
    }
    // Run even when a field was wrong, so a check may see what the record held before.
    for (const auto& check : checks) {
        const std::string mistake = check(record);
        isRight = (mistake.empty() || reader.Error(mistake)) && isRight;
    }
    return isRight;
}

Value ClassFields::Write(const void* record) const {
    Value::Members members;
    for (const Field& field : fields) {
        if (Value value = field.kind->write(field.Of(record)); !value.IsNull()) {
            members.emplace_back(field.name, std::move(value));
        }
    }
    return members;
}

void ClassFields::Redirect(void* record) const {
    for (const Field& field : fields) {
        if (field.kind->redirect) {
            field.kind->redirect(field.Of(record));
        }
    }
}

void Fields::Limit(const void* member, double lowest, double highest) {
    for (Field& field : list.fields) {
        // Found by place, not by name, so the field must have been added first.
        if (field.offset == OffsetOf(member)) {
            field.lowest = lowest;
            field.highest = highest;
        }
    }
}

void Fields::AddNext(std::string_view& names, const void* member, const FieldKind& kind) {
    // "fallSpeed, stone" gives the name "fallSpeed" and leaves "stone" for the next member; after
    // the last one names is empty.
    const size_t end = std::min(names.find(','), names.size());
    list.fields.push_back({std::string(names.substr(0, end)), OffsetOf(member), &kind});
    names.remove_prefix(std::min(names.find_first_not_of(", ", end), names.size()));
}

/*
 * Binds the names used in content to the members they fill, so a name changed here no longer
 * matches data written under the old one.
 */
#include "SpriteDefinition.h"

void SpriteDefinition::Describe(Fields<SpriteDefinition>& fields) {
    fields.Add("name", &SpriteDefinition::name);
    fields.Add("page", &SpriteDefinition::page);
    fields.Add("pixels", &SpriteDefinition::pixels);
    fields.Add("size", &SpriteDefinition::size);
    fields.Add("center", &SpriteDefinition::center);
    fields.Add("borders", &SpriteDefinition::borders);
    fields.Add("repeats", &SpriteDefinition::repeats);
    fields.Add("marks", &SpriteDefinition::marks);
}

/*
 * Names the fields by which a picture is described in data.
 */
#include "SpriteDefinition.h"

void SpriteDefinition::Describe(Fields& fields) { FIELDS(name, page, pixels, size, center, borders, repeats, marks); }

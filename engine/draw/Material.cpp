/*
 * Makes materials loadable from JSON by the fields in Describe, and compares two by textures, mask
 * and order, leaving out colour, offsets and scales.
 */
#include "Material.h"

static const AssetRegistration LOADABLE([] { Resources::AddJsonLoader<Material>(); });

void Material::Describe(Fields& fields) {
    FIELDS(texture, textureOffset, textureScale, secondTexture, secondTextureOffset, secondTextureScale, color, mask,
           renderOrder);
}

bool Material::LooksLike(const Material& other) const {
    return texture == other.texture && secondTexture == other.secondTexture && mask == other.mask &&
           renderOrder == other.renderOrder;
}

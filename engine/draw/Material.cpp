#include "Material.h"

static const AssetRegistration LOADABLE([] { Resources::AddJsonLoader<Material>(); });

Material::Material(const Material& other)
    : Asset(),
      texture(other.texture),
      textureOffset(other.textureOffset),
      textureScale(other.textureScale),
      secondTexture(other.secondTexture),
      color(other.color),
      blend(other.blend),
      mask(other.mask),
      renderOrder(other.renderOrder) {
    name = other.name;
}

void Material::Describe(Fields& fields) {
    FIELDS(texture, textureOffset, textureScale, secondTexture, color, blend, mask, renderOrder);
}

bool Material::LooksLike(const Material& other) const {
    return texture == other.texture && secondTexture == other.secondTexture && blend == other.blend &&
           mask == other.mask && renderOrder == other.renderOrder;
}

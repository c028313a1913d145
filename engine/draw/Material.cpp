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

void Material::Describe(Fields<Material>& fields) {
    fields.Add("texture", &Material::texture);
    fields.Add("textureOffset", &Material::textureOffset);
    fields.Add("textureScale", &Material::textureScale);
    fields.Add("secondTexture", &Material::secondTexture);
    fields.Add("color", &Material::color);
    fields.Add("blend", &Material::blend);
    fields.Add("mask", &Material::mask);
    fields.Add("renderOrder", &Material::renderOrder);
}

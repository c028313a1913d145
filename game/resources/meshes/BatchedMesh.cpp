/*
 * Adds one piece, a sprite or a mesh, to a MeshJoiner, placed by its position, rotation and scale.
 * A sprite found in the collection goes first, in AddTo as in GetMaterial, so that shape and
 * material match; fbxMesh and fbxMaterial serve otherwise. Lay builds the sprite's mesh from four
 * corners and two triangles a tile.
 */
#include "BatchedMesh.h"

#include "TiledSprite.h"
#include "Transform.h"

void BatchedMesh::Describe(Fields& fields) {
    FIELDS(fbxMesh, fbxMaterial, spriteCollection, sprite, dimensions, anchor, position, rotation, localScale, color);
    fields.AddCheck(this, &BatchedMesh::FindMistake);
}

std::string BatchedMesh::FindMistake() const { return spriteCollection ? spriteCollection->FindMistake(sprite) : ""; }

const SpriteDefinition* BatchedMesh::GetSpriteDefinition() const {
    return spriteCollection ? spriteCollection->GetSpriteDefinition(sprite) : nullptr;
}

Material* BatchedMesh::GetMaterial() const {
    const SpriteDefinition* const definition = GetSpriteDefinition();
    return definition ? spriteCollection->MaterialOf(definition->page) : fbxMaterial.Get();
}

void BatchedMesh::AddTo(MeshJoiner& joiner) const {
    // Applied from the right: scale first, then turn, then move, so that the position is neither
    // scaled nor turned.
    const Matrix4 place = glm::translate(Matrix4(1.0f), position) * glm::mat4_cast(RotationFromAngles(rotation)) *
                          glm::scale(Matrix4(1.0f), localScale);
    if (const SpriteDefinition* const definition = GetSpriteDefinition()) {
        Mesh mesh;
        Lay(*definition, mesh);
        joiner.Add(mesh, place, color, {});
    } else if (fbxMesh) {
        joiner.Add(*fbxMesh, place, color, {});
    }
}

void BatchedMesh::Lay(const SpriteDefinition& definition, Mesh& mesh) const {
    const Vector2 size(dimensions.x > 0 ? dimensions.x : definition.size.x,
                       dimensions.y > 0 ? dimensions.y : definition.size.y);
    const Vector2 share = anchor == SpriteAnchor::Origin ? definition.OriginShare() : ShareOf(anchor);
    const Rect uvs = spriteCollection->ToUV(definition.page, definition.pixels);
    std::vector<Vector3> vertices;
    std::vector<Vector2> uv;
    std::vector<uint32_t> triangles;
    // Dimensions of 3 by 0 for a drawing of 2 by 1 make a size of 3 by 1, and so 1.5 by 1 tiles.
    TiledSprite::ForEachTile(size / definition.size, [&](const Rect& place, const Rect& picture) {
        // Taken before this tile's corners are added: the second tile starts at 4, with triangles
        // 4, 5, 6 and 4, 6, 7.
        const uint32_t first = static_cast<uint32_t>(vertices.size());
        for (const Vector2& corner : {Vector2(0, 0), Vector2(1, 0), Vector2(1, 1), Vector2(0, 1)}) {
            const Vector2 onPlace = Vector2(place.x, place.y) + place.Size() * corner;
            const Vector2 onPicture = Vector2(picture.x, picture.y) + picture.Size() * corner;
            // The anchor becomes the zero point: at 0.5 of a width of 3, the left edge lies at
            // -1.5.
            vertices.push_back(WithZ((onPlace - share) * size));
            uv.push_back(Vector2(uvs.x, uvs.y) + uvs.Size() * onPicture);
        }
        for (const uint32_t corner : {0, 1, 2, 0, 2, 3}) {
            triangles.push_back(first + corner);
        }
    });
    mesh.SetVertices(std::move(vertices));
    mesh.SetUV(std::move(uv));
    mesh.SetTriangles(std::move(triangles));
}

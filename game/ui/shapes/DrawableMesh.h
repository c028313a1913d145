#pragma once

#include <set>

#include "SpriteMesh.h"

// A shape that is coloured at its corners, in units of the interface. It lies in the middle of a plain sprite, such as
// "white" of the kit, so that it is drawn together with all that shares that atlas. Its `color` tints it; its `anchor`
// brings one of its sides or corners to where its object stands.
class DrawableMesh : public SpriteMesh {
public:
    // To be called when another field has changed.
    virtual void UpdateMesh() = 0;
    // The colour of its corners, which `color` tints.
    virtual void SetBaseMeshColor(const Color& /*value*/) {}

protected:
    struct Corner {
        Vector2 place;
        Color color;
    };

    void Awake() override { UpdateMesh(); }
    void SetShape(std::vector<Corner> corners, std::vector<uint32_t> triangles);
    // Where its colours change, from 0 to 1.
    static std::set<float> TimesOf(const Gradient& gradient);
};

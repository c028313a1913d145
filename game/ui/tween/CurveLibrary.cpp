/*
 * Keeps named curves in a plain list and searches it from the front. The built-in "default" isn't
 * stored: IdList puts it first, and GetCurve makes it when the search finds nothing.
 */
#include "CurveLibrary.h"

static const std::string DEFAULT_ID = "default";

std::vector<std::string> CurveLibrary::IdList() const {
    std::vector<std::string> ids{DEFAULT_ID};
    for (const CurvesData& data : curves) {
        ids.push_back(data.id);
    }
    return ids;
}

const CurvesData* CurveLibrary::FindCurve(const std::string& id) const {
    for (const CurvesData& data : curves) {
        if (data.id == id) {
            // Points into the list, so adding a curve may leave it dangling.
            return &data;
        }
    }
    return nullptr;
}

void CurveLibrary::AddCurve(std::string id, const Curve& curve) {
    // With "walk" and "walk_new" taken, another "walk" becomes "walk_new_new".
    while (id == DEFAULT_ID || IsCurveExists(id)) {
        id += "_new";
    }
    curves.push_back({id, curve});
}

std::optional<Curve> CurveLibrary::GetCurve(const std::string& id) const {
    if (const CurvesData* const data = FindCurve(id)) {
        return data->curve;
    }
    return id == DEFAULT_ID ? std::optional(CurvesData::DefaultCurve()) : std::nullopt;
}

#pragma once

#include "CurvesData.h"

// Curves that designers share by their names. "default" is always there.
class CurveLibrary {
public:
    void Describe(Fields& fields) { FIELDS(curves); }

    std::vector<CurvesData> curves;

    std::vector<std::string> IdList() const;
    bool IsCurveExists(const std::string& id) const { return FindCurve(id) != nullptr; }
    const CurvesData* FindCurve(const std::string& id) const;
    // Appends "_new" to the name while it is taken.
    void AddCurve(std::string id, const Curve& curve);
    std::optional<Curve> GetCurve(const std::string& id) const;
};

#pragma once

#include <string>
#include <vector>

#include "Fields.h"

// A curve with a name.
struct CurvesData {
    void Describe(Fields& fields);
    // Leaves and arrives a little steeper than a straight line.
    static Curve DefaultCurve() { return Curve({{0, 0, 0, 1}, {1, 1, 1, 0}}); }

    std::string id = "<enter id>";
    Curve curve = DefaultCurve();
};

// Curves that designers share by their names. "default" is always there.
class CurveLibrary {
public:
    void Describe(Fields& fields);

    std::vector<CurvesData> curves;

    std::vector<std::string> IdList() const;
    bool IsCurveExists(const std::string& id) const { return FindCurve(id) != nullptr; }
    const CurvesData* FindCurve(const std::string& id) const;
    // Appends "_new" to the name while it is taken.
    void AddCurve(std::string id, const Curve& curve);
    std::optional<Curve> GetCurve(const std::string& id) const;
};

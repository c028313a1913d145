#pragma once

#include "Fields.h"

// A curve with a name.
struct CurvesData {
    void Describe(Fields& fields) { FIELDS(id, curve); }
    // Leaves and arrives a little steeper than a straight line.
    static Curve DefaultCurve() { return Curve({{0, 0, 0, 1}, {1, 1, 1, 0}}); }

    std::string id = "<enter id>";
    Curve curve = DefaultCurve();
};

#pragma once

#include "Fields.h"

enum class KxPromoType { Like = 0, Comment = 1, Subscription = 2 };
enum class KxPromoVisitType { Opened = 0, Skipped = 1 };

// Something that players are asked to look at in a social network.
struct KxPromoFetcherUnit {
    void Describe(Fields& fields) { FIELDS(promoURL, promoType); }

    std::string promoURL;
    KxPromoType promoType = KxPromoType::Like;
};

class KxPromoFetchManager {
public:
    // Without an address when there is nothing to look at.
    static KxPromoFetcherUnit PromoFetcherActiveUnit(const std::string& placement);
    static void VisitActiveUnit(KxPromoVisitType visitType, const std::string& placement);
};

/*
 * Asks the phone's library for the unit active at a placement, reads it from JSON, and reports
 * back what became of it.
 */
#include "KxPromoFetchManager.h"

#include "Json.h"
#include "KxAndroidJavaSingletone.h"

using Phone = KxAndroidJavaSingletone<KxPromoFetchManager>;

KxPromoFetcherUnit KxPromoFetchManager::PromoFetcherActiveUnit(const std::string& placement) {
    const std::string answer = Phone::CallStatic<std::string>("KxPromoFetcherActiveUnit", placement);
    // If no unit can be read, the result has an empty promoURL and the type Like.
    return Json::Deserialize<KxPromoFetcherUnit>(answer).value_or(KxPromoFetcherUnit());
}

void KxPromoFetchManager::VisitActiveUnit(KxPromoVisitType visitType, const std::string& placement) {
    Phone::CallStatic("KxPromoFetcherVisitActiveUnit", static_cast<int32_t>(visitType), placement);
}

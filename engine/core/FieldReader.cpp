/*
 * Logs a mistake unless silenced, and gives callers the false that they return.
 */
#include "FieldReader.h"

#include "Log.h"

bool FieldReader::Error(const std::string& message) {
    if (!isSilent) {
        Log::Error("{}{}{}: {}", source, place.empty() ? "" : ", ", place, message);
    }
    return false;
}

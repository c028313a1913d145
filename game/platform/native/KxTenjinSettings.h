/*
 * Supplies the Tenjin key from the secrets, beside the inherited Android settings.
 */
#pragma once

#include "ServiceSettings.h"

class KxTenjinSettings : public ServiceSettings<KxTenjinSettings> {
public:
    void Describe(Fields& fields) { FIELDS(androidSettings); }

    static std::string ApiKey() { return Key("apiKey"); }
};

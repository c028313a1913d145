#pragma once

#include "ServiceSettings.h"

// What a value that is set from afar is until it was fetched.
struct DefaultValueStruct {
    void Describe(Fields& fields) { FIELDS(key, value, description); }

    std::string key;
    std::string value;
    std::string description;
};

class KxFirebaseSettings : public ServiceSettings<KxFirebaseSettings> {
public:
    void Describe(Fields& fields) {
        FIELDS(appID, gcmSenderID, clientID, cacheExpiration, defaultValues, androidSettings);
    }

    std::string appID;
    std::string gcmSenderID;
    std::string clientID;
    int64_t cacheExpiration = 3600;  // seconds
    std::vector<DefaultValueStruct> defaultValues;

    static std::string ApiKey() { return Key("apiKey"); }
};

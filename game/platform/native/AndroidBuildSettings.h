#pragma once

#include "AndroidManifestElement.h"

// The places of a gradle file where the needs of the services are inserted.
enum class AndroidGradleTagType { Dependencies = 0, Repositories = 1 };

struct AndroidGradleElement {
    void Describe(Fields& fields) { FIELDS(type, additionalText); }

    AndroidGradleTagType type = AndroidGradleTagType::Dependencies;
    std::string additionalText;
};

// What a service needs in the phone's package. Each one's settings hold such a block; the game itself doesn't use it.
struct AndroidBuildSettings {
    void Describe(Fields& fields) {
        FIELDS(androidManifestElements, isUseStartGradleElements, androidGradleElements, dependenciesGradleElements,
               repositoriesGradleElements);
    }

    std::vector<AndroidManifestElement> androidManifestElements;
    bool isUseStartGradleElements = false;
    std::vector<AndroidGradleElement> androidGradleElements;
    std::vector<std::string> dependenciesGradleElements;
    std::vector<std::string> repositoriesGradleElements;
};

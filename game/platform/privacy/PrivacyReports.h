#pragma once

#include "PrivacyRecords.h"
#include "PrivacyServer.h"

// What the privacy server must know of the player.
class PrivacyReports {
public:
    explicit PrivacyReports(Component* sender);

    // The device, for advertisements; empty while the player doesn't want to be known.
    std::string idfa;

    void SendAgreement();
    // When it is another one than the server knows.
    void SendIdfa();
    void SendFirebaseId(const std::string& id);

private:
    std::optional<PrivacyReport::Message> WriteAgreement();
    std::optional<PrivacyReport::Message> WriteIdfa();
    std::optional<PrivacyReport::Message> WriteFirebaseId();

    PrivacyRecords records;
    std::string firebaseId;
    PrivacyReport agreement;
    PrivacyReport changedIdfa;
    PrivacyReport changedFirebaseId;
};

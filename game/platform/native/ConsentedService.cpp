/*
 * Runs the calls into a service through Try, which turns an exception derived from std::exception
 * into a log line and false. Consent comes first: Initialize falls back to a refusal when none was
 * given, then runs the start. A failure in either step sets hasFailed, after which Use skips its
 * calls.
 */
#include "ConsentedService.h"

#include "CustomDebug.h"

void ConsentedService::SetUserConsent(bool consent) {
    isConsentSpecified = true;
    CustomDebug::Log("{}.SetUserConsent() - 设置用户同意状态: {}", bridge, consent);
    if (!Try("SetUserConsent() - 设置用户同意失败", [&] { tellConsent(consent); })) {
        Fail();
    }
}

bool ConsentedService::Initialize(const Call& start) {
    if (!isConsentSpecified) {
        CustomDebug::LogError("{}.Initialize() - 未设置用户同意状态，自动设置为默认值", bridge);
        SetUserConsent(false);
    }
    if (!Try("Initialize() - 初始化失败", start)) {
        Fail();
    }
    // Also false when telling the consent failed, even if the start itself went through.
    return !hasFailed;
}

// A failed operation doesn't set hasFailed, so later ones are still tried.
bool ConsentedService::Use(const char* operation, const Call& call) const { return !hasFailed && Try(operation, call); }

bool ConsentedService::Try(const char* operation, const Call& call) const {
    try {
        call();
        return true;
    } catch (const std::exception& failure) {
        CustomDebug::LogError("{}.{}: {}", bridge, operation, failure.what());
        return false;
    }
}

/*
 * Reports events and purchases to the Tenjin library on the phone. Initialize takes the key from
 * the secrets and starts the library, or marks service as failed when there is no key. Later
 * reports go through service, after those that lack a needed text have been dropped.
 */
#include "KxTenjinManager.h"

#include "ConsentReceiver.h"
#include "ConsentedService.h"
#include "CustomDebug.h"
#include "KxAndroidJavaSingletone.h"
#include "KxTenjinSettings.h"

using Library = KxAndroidJavaSingletone<KxTenjinManager>;

// KxPrivacyManager finds this receiver by its name, which must match the entry in its list.
static const ConsentReceiver RECEIVER("KxTenjinManager", KxTenjinManager::SetUserConsent);

static ConsentedService service("KxTenjinManager",
                                [](bool consent) { Library::CallStatic("KxTenjinManagerSetUserConsent", consent); });

void KxTenjinManager::SetUserConsent(bool consent) { service.SetUserConsent(consent); }

void KxTenjinManager::Initialize() {
    service.Initialize([] {
        if (const std::string key = KxTenjinSettings::ApiKey(); !key.empty()) {
            Library::CallStatic("KxTenjinManagerInit", key);
        } else {
            CustomDebug::LogError("KxTenjinManager.Initialize() - Tenjin API Key为空，跳过初始化");
            service.Fail();
        }
    });
}

void KxTenjinManager::LogEvent(const std::string& eventName, const std::string& value) {
    if (eventName.empty()) {
        return;
    }
    service.Use("LogEvent() - 记录事件失败", [&] {
        // The library has one function for a bare event and one for an event with a value. An
        // empty value counts as none.
        if (value.empty()) {
            Library::CallStatic("KxTenjinManagerLogEvent", eventName);
        } else {
            Library::CallStatic("KxTenjinManagerLogEventWithParam", eventName, value);
        }
    });
}

void KxTenjinManager::LogPurchase(const std::string& productName, const std::string& currencyCode, int quantity,
                                  const std::string& price, const std::string& androidPurchaseDataJson,
                                  const std::string& androidPurchaseSignature) {
    // Name, currency and price are required. Quantity and receipt are not checked, so an empty
    // receipt is passed on as it is.
    if (productName.empty() || currencyCode.empty() || price.empty()) {
        CustomDebug::LogWarning("KxTenjinManager.LogPurchase() - 购买参数不完整，跳过记录");
        return;
    }
    service.Use("LogPurchase() - 记录购买失败", [&] {
        Library::CallStatic("KxTenjinManagerCompleteTransaction", productName, currencyCode, quantity, price,
                            androidPurchaseDataJson, androidPurchaseSignature);
    });
}

#include "AdvertisingManager.h"

#include "Constant.h"

COMPONENT(AdvertisingManager);

void AdvertisingManager::ShowVideo(const std::function<void(bool)>& callback) {
    Constant::openVideo([callback] {
        if (callback) {
            callback(true);
        }
    });
}

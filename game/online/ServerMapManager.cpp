/*
 * Fills the shop's three lists after a log-in. The requests are independent, and their answers may
 * come in any order.
 */
#include "ServerMapManager.h"

#include "AccountManager.h"

COMPONENT(ServerMapManager);

void ServerMapManager::OnEnable() {
    Listen(HTTPRequestManager::OnSuccessfulLogin, &ServerMapManager::HTTPRequestManager_OnSuccessfulLogin);
}

void ServerMapManager::HTTPRequestManager_OnSuccessfulLogin() {
    AccountManager* const account = AccountManager::Instance();
    account->GetTanksList(StoreIn(tanks));
    account->GetChestList(StoreIn(chests));
    account->GetWeaponsList(StoreIn(weapons));
}

template <class T>
std::function<void(const WebAnswer&)> ServerMapManager::StoreIn(std::vector<T>& list) {
    return [&list, this](const WebAnswer& answer) {
        // An answer that can't be read leaves the former list in place.
        if (auto newList = Json::Deserialize<std::vector<T>>(answer.body)) {
            list = std::move(*newList);
            // The list's address is its key, so a second log-in adds nothing to the set. The event
            // fires with the third different list and not again.
            if (arrived.insert(&list).second && arrived.size() == 3) {
                OnServerMapsInitialized();
            }
        }
    };
}

#pragma once

#include <set>

#include "ShopMessages.h"
#include "SingletonComponent.h"
#include "WebRequest.h"

// What the game server sells: its lists are fetched after each log-in.
class ServerMapManager : public SingletonComponent<ServerMapManager> {
public:
    static inline Event<> OnServerMapsInitialized;  // once, when all three are there

    const std::vector<TankInfoMessage>& Tanks() const { return tanks; }
    const std::vector<ChestInfoMessage>& Chests() const { return chests; }
    const std::vector<WeaponInfoMessage>& Weapons() const { return weapons; }

protected:
    void OnEnable() override;

private:
    void HTTPRequestManager_OnSuccessfulLogin();
    template <class T>
    std::function<void(const WebAnswer&)> StoreIn(std::vector<T>& list);

    std::vector<TankInfoMessage> tanks;
    std::vector<ChestInfoMessage> chests;
    std::vector<WeaponInfoMessage> weapons;
    std::set<const void*> arrived;
};

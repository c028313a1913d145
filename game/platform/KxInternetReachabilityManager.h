#pragma once

#include "SingletonComponent.h"

// Watches whether the machine has a network, also while the game is paused.
class KxInternetReachabilityManager : public SingletonComponent<KxInternetReachabilityManager> {
public:
    void Describe(Fields& fields) { FIELDS(secondsForCheckReachability); }

    float secondsForCheckReachability = 3;

    static inline Event<bool> OnInternetReachabilityChanged;  // once at the start, then with each change

protected:
    void Awake() override;
    void Update() override;

private:
    void CheckReachability();

    std::optional<bool> internetReachability;
    float currentReachablilityCheckDuration = 0;
};

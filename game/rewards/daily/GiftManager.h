#pragma once

#include "DateTime.h"
#include "SingletonComponent.h"

enum class GiftType { Coins = 0, Chest = 1, Gems = 2 };

// Orange is for the special ones.
enum class GiftHeaderType { Blue = 0, Orange = 1 };

// One day of the calendar.
struct GiftInfo {
    void Describe(Fields& fields);

    GiftType giftType = GiftType::Coins;
    GiftHeaderType headerType = GiftHeaderType::Blue;
    bool isVisibleRewardText = true;
    std::string spriteName;
    int32_t rewardValue = 0;  // of a chest: the coins in its place when no weapon can take cards any more
};

struct SequenceFields {
    void Describe(Fields& fields);

    std::vector<GiftInfo> info;
    int32_t columnsNum = 5;
};

// A calendar of gifts, one a day. Each comes a day after the last was taken; behind its end the calendar begins anew.
class GiftManager : public SingletonComponent<GiftManager> {
public:
    static constexpr int MINUT_FIRST_GIFT = 360;
    static constexpr int DAYS_BETWEEN_GIFT = 1;

    void Describe(Fields& fields);

    std::vector<SequenceFields> giftSequence;

    const SequenceFields& GiftSequence() const;
    int CurrentGiftNumber() const;
    bool IsGiftAvailable() const { return GiftTimeNeed() == TimeSpan(); }
    TimeSpan GiftTimeNeed() const;
    // A chest that can't hold cards any more is paid in coins.
    bool IsChest(const GiftInfo& gift) const;
    // Pays today's gift: false when it was taken already. A chest is for whoever opens it.
    bool ClaimGift();

protected:
    void Start() override;
};

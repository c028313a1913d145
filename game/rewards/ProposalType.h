#pragma once

// The offers of the main menu. Designers name them; the later ones come with the shop.
enum class ProposalType {
    None = 0,
    DailyGift = 1,
    TimerChest = 2,
    StarterPack = 3,
    ChestOfCoins = 4,
    NoAds = 5,
    DailyChest = 6,
    VideoChest = 7,
    AvailableChests = 8,
    ChestShop = 9,
    Cards = 10,
    TankOffer = 11,
};

// Whether one of them is being opened.
enum class ProposalState { None = 0, Open = 1 };

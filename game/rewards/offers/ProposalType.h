#pragma once

// The offers of the main menu. Each has its button in templates/ui/offers, its place in ProposalManager.json, and its
// entry in ProposalManager::rules.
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

// Popups that come by themselves when the player returns to the menu or sees a result. Each has its place in
// ProposalManager.json and its entry in ProposalPopups::rules. Without one it never comes.
enum class ProposalPopupType {
    None = 0,
    Rate = 1,
    Starter = 2,
    NoAds = 3,
    Notifications = 4,
    Subscribe = 5,
    InstagramFirst = 6,
    InstagramSecond = 7,
    Invite = 8,
    OfferWall = 9,
    DailyMission = 10,
    TankOffer = 11,
};

// Whether one of the offers is being opened.
enum class ProposalState { None = 0, Open = 1 };

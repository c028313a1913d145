#pragma once

enum class PopupType;

class MoneyShop {
public:
    // The player can't pay: a sound tells it, and the shop for that money comes when there is one.
    static void Propose(PopupType shop);
};

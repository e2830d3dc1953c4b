#pragma once

#include "platform/records/Record.h"

// The player's avatars, cards and border, as they are stored and shown in his profile.
struct ShopInfoData {
    int SelectedAvatar = 43;
    int SelectedBackCard = 3;
    int SelectedFrontCard = 0;
    int SelectedBorder = -1;
    std::vector<int> PurchasedAvatars;
    std::vector<int> PurchasedBackCards;
    std::vector<int> PurchasedFrontCards;
    std::vector<int> PurchasedBorders;

    void Fields(auto &list)
    {
        list("AS", SelectedAvatar)("BS", SelectedBackCard)("FS", SelectedFrontCard)("LBS", SelectedBorder);
        list("AB", PurchasedAvatars)("BB", PurchasedBackCards)("FC", PurchasedFrontCards);
        list("LBB", PurchasedBorders);
    }
};

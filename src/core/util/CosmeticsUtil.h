#pragma once

#include "core/records/CardInfo.h"

// Finds card backs and faces in the shop's lists, whoever owns them.
class CosmeticsUtil {
public:
    using BackCards = std::vector<BackCardInfo>;
    using FrontCards = std::vector<FrontCardInfo>;

    // For an unknown id, returns null or the one that every player starts with.
    static const BackCardInfo *GetBackCardWithId(const BackCards &cards, int id, bool defaultIfMissing);
    static const FrontCardInfo *GetFrontCardWithId(const FrontCards &cards, int id, bool defaultIfMissing);
    static bool HasThisBackCard(const BackCards &cards, int id)
    {
        return GetBackCardWithId(cards, id, false);
    }
    static bool HasThisFrontCard(const FrontCards &cards, int id)
    {
        return GetFrontCardWithId(cards, id, false);
    }
    // `stored` is the player's choice: an id, or an index in the list.
    static const FrontCardInfo &GetChosenFrontCard(const FrontCards &cards, int stored);
    // Falls back to a default picture.
    static Sprite GetBackCardSpriteById(const BackCards &cards, int id);
    static Sprite GetFrontCardSpriteById(const FrontCards &cards, int id);
};

#pragma once

#include "core/records/CardInfo.h"

// Finds card backs and faces in the shop's lists. They tell what exists, not what the player owns.
class CosmeticsUtil {
public:
    using BackCards = std::vector<BackCardInfo>;
    using FrontCards = std::vector<FrontCardInfo>;

    // None, or the one that every player begins with, where the id is unknown.
    static const BackCardInfo *GetBackCardWithId(const BackCards &cards, int id, bool defaultIfMissing);
    static const FrontCardInfo *GetFrontCardWithId(const FrontCards &cards, int id, bool defaultIfMissing);
    // Whether there is such a one, whoever owns it.
    static bool HasThisBackCard(const BackCards &cards, int id)
    {
        return GetBackCardWithId(cards, id, false);
    }
    static bool HasThisFrontCard(const FrontCards &cards, int id)
    {
        return GetFrontCardWithId(cards, id, false);
    }
    // What a player has stored as his choice: an id, or a place in the list.
    static const FrontCardInfo &GetChosenFrontCard(const FrontCards &cards, int stored);
    // There is always a picture.
    static Sprite GetBackCardSpriteById(const BackCards &cards, int id);
    static Sprite GetFrontCardSpriteById(const FrontCards &cards, int id);
};

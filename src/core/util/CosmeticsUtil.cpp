#include "CosmeticsUtil.h"

#include "EnumerableUtil.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int DefaultBack = 3, DefaultFront = 0;

template <class Card>
const Card *FindCard(const std::vector<Card> &cards, int id)
{
    return EnumerableUtil::First(cards, &Card::id, id);
}

template <class Card>
const Card *FindCard(const std::vector<Card> &cards, int id, int standard)
{
    const Card *found = FindCard(cards, id);
    return found ? found : FindCard(cards, standard);
}

}

const BackCardInfo *CosmeticsUtil::GetBackCardWithId(const BackCards &cards, int id, bool defaultIfMissing)
{
    return defaultIfMissing ? FindCard(cards, id, DefaultBack) : FindCard(cards, id);
}

const FrontCardInfo *CosmeticsUtil::GetFrontCardWithId(const FrontCards &cards, int id, bool defaultIfMissing)
{
    return defaultIfMissing ? FindCard(cards, id, DefaultFront) : FindCard(cards, id);
}

const FrontCardInfo &CosmeticsUtil::GetChosenFrontCard(const FrontCards &cards, int stored)
{
    const FrontCardInfo *card = FindCard(cards, stored);
    return card ? *card : cards.at(size_t(stored) < cards.size() ? stored : 0);
}

Sprite CosmeticsUtil::GetBackCardSpriteById(const BackCards &cards, int id)
{
    const BackCardInfo *card = FindCard(cards, id);
    return card ? card->sprite : Sprite(u"cardbacks/%1"_s.arg(DefaultBack));
}

// A card design is represented by its last card.
Sprite CosmeticsUtil::GetFrontCardSpriteById(const FrontCards &cards, int id)
{
    const FrontCardInfo *card = FindCard(cards, id);
    return card && !card->frontSprites.empty() ? card->frontSprites.back() : Sprite(u"cards/classic/51"_s);
}

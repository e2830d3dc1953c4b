#include "PaymentRecords.h"

#include "platform/ValueOr.h"

using namespace Qt::StringLiterals;

VexaProduct::VexaProduct(MarketType marketType, const QString &productId, int cost,
                         const QString &description, Payloads developerPayloads)
    : marketType(marketType),
      ProductId(productId.toLower()),
      Cost(cost),
      Description(description),
      DeveloperPayloads(std::move(developerPayloads))
{
}

QString VexaProduct::GetPayloadForMarket(MarketType market) const
{
    const QString payload = ValueOr(DeveloperPayloads, market);
    return payload.isNull() ? ValueOr(DeveloperPayloads, marketType) : payload;
}

QString VexaProduct::ToString() const
{
    return u"%1 for %2 at %3"_s.arg(ProductId).arg(Cost).arg(NameOf(marketType));
}

QString VexaPurchase::ToString() const
{
    return u"%1, %2 at %3, order %4, token %5"_s.arg(ProductId, NameOf(PurchaseState), NameOf(marketType),
                                                     ShortenedToken(OrderId), ShortenedToken(PurchaseToken));
}

QString ShortenedToken(const QString &token)
{
    constexpr int Shown = 4;
    return token.size() <= 2 * Shown ? u"(%1)"_s.arg(token.size())
                                     : u"%1… (%2)"_s.arg(token.first(Shown)).arg(token.size());
}

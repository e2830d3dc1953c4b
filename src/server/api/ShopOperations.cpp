#include "ShopOperations.h"

#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

void Social::Transaction(const QString &purchaseToken, const QString &itemId, int amount,
                         const Callback &onComplete, const Callback &onError)
{
    static constexpr Operation<QString, QString, int> buy{ Kind::buy, By::Post,
                                                           "purchase_token item_id amount" };
    if (purchaseToken.isEmpty())
        return qCritical("Transaction has no token!");
    buy(purchaseToken, itemId, amount, onComplete, onError);
}

void Social::Auctions(const QString &action, const QString &id, int price, int seconds,
                      const Callback &onComplete, const Callback &onError)
{
    static constexpr Operation<QString, QString, QString, int, QString, int> auction{
        Kind::auction, By::Put, "client_name auction_id action bid vnn_token seconds"
    };
    auction(Preferences::Text(u"name"_s, u"Guest"_s), id, action, price, Preferences::Text(u"vnn_token"_s),
            seconds, onComplete, onError);
}

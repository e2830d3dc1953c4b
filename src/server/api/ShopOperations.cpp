#include "ShopOperations.h"

void Social::Transaction(const QString &purchaseToken, const QString &itemId, int amount,
                         const Callback &onComplete, const Callback &onError)
{
    static constexpr Operation<QString, QString, int> buy{ Kind::buy, By::Post,
                                                           "purchase_token item_id amount" };
    if (purchaseToken.isEmpty())
        return qCritical("Transaction has no token!");
    buy(purchaseToken, itemId, amount, onComplete, onError);
}

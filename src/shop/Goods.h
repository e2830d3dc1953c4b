#pragma once

#include "ItemType.h"
#include "core/records/PurchasePayload.h"

#include <functional>
#include <map>
#include <optional>

// What somebody has paid for.
struct Bought {
    QString id; // of the product
    const PurchasePayloadData *payload;
    QString booked; // as the analytics call it

    // What it brings is told by its payload, where it has one of this kind.
    template <class Data>
    const Data *As() const
    {
        return dynamic_cast<const Data *>(payload);
    }
};

// One kind of what is sold for money. Each feature registers its own:
//     const Goods banks(ItemType::PiggyBank, "Ticket", [](Bought &purchase) { ... },
//                       { .shop = u"piggy_bank"_s });
class Goods {
public:
    // False when the game doesn't know what was bought.
    using Give = std::function<bool(Bought &purchase)>;
    // How their products are told from others; each may be left out.
    struct Sale {
        QString shop;                                               // the one of the server's that has them
        QString product;                                            // where there is only one
        std::function<std::optional<int>(const QString &id)> price; // unless it stands in that shop
    };

    Goods(ItemType type, const char *book, Give give, Sale sale = {});

    const char *book; // in the analytics
    Give give;
    Sale sale;

    bool Sells(const QString &id) const;
    static const std::map<ItemType, Goods> &All();
    // For a product that is called as what it brings: how much of it stands in the server's shop.
    static bool GiveAsListed(Bought &purchase);
};

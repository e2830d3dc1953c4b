#pragma once

#include "ItemType.h"
#include "core/records/PurchasePayload.h"

#include <functional>
#include <map>
#include <optional>

// A paid purchase.
struct Bought {
    QString id; // the product's id
    const PurchasePayloadData *payload;
    QString booked; // the name for the analytics

    // Returns the payload if it has this type, otherwise null.
    template <class Data>
    const Data *As() const
    {
        return dynamic_cast<const Data *>(payload);
    }
};

// A type of product that is sold for money. Each feature registers its own:
//     const Goods banks(ItemType::PiggyBank, "Ticket", [](Bought &purchase) { ... },
//                       { .shop = u"piggy_bank"_s });
class Goods {
public:
    // Returns false if the product is unknown.
    using Give = std::function<bool(Bought &purchase)>;
    // How to find the type of a product. Each field is optional.
    struct Sale {
        QString shop;    // the server's shop that lists its products
        QString product; // if there is only one
        std::function<std::optional<int>(const QString &id)> price; // if the shop doesn't contain it
    };

    Goods(ItemType type, const char *book, Give give, Sale sale = {});

    const char *book; // the name for the analytics
    Give give;
    Sale sale;

    bool Sells(const QString &id) const;
    static const std::map<ItemType, Goods> &All();
    // For products that are named after their reward. The server's shop has the amount.
    static bool GiveAsListed(Bought &purchase);
};

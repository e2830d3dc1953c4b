#pragma once

#include <QString>

#include <functional>
#include <memory>
#include <vector>

// The app store of a phone, with its products and payments. Desktops have none.
class Store {
public:
    struct Definition {
        QString id;      // the game's id
        QString storeId; // the store's id
    };
    struct Product : Definition {
        QString title;
        QString description;
        QString priceText;
        double price = 0;
        QString currency;
    };
    // A paid order. It is reported at each start until it is confirmed.
    struct Order {
        std::vector<Definition> items;
        QString transactionId;
    };
    struct Failure {
        std::vector<Definition> items;
        QString reason;
        QString details;
    };

    // The store's events, called on the main thread.
    struct Listener {
        std::function<void(const QString &reason)> disconnected;
        std::function<void(const std::vector<Product> &products)> productsFetched;
        std::function<void(const QString &reason)> productFetchFailed;
        std::function<void(int pending, int confirmed, int deferred)> purchasesFetched;
        std::function<void(const QString &reason)> purchasesFetchFailed;
        std::function<void(const Order &order)> purchasePending;
        std::function<void(const Failure &failure)> purchaseFailed;
    };

    virtual ~Store() = default;
    virtual void Connect(const Listener &listener, const std::vector<Definition> &products) = 0;
    virtual void Purchase(const Product &product) = 0;
    virtual void FetchPurchases() = 0;
    virtual void Confirm(const Order &order) = 0;

    // "GooglePlay" or "AppleAppStore"; null if it isn't available.
    static std::shared_ptr<Store> Open(const QString &name) { return opener ? opener(name) : nullptr; }
    static inline std::function<std::shared_ptr<Store>(const QString &name)> opener;
};

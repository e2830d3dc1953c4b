#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <array>
#include <functional>
#include <optional>

class LazyScreen;
struct GiftCardPayloadData;

// A gift card with coins, tickets and days of VIP+. A player buys it for another one, or for his clan. Larger
// amounts are cheaper, as in the shop.
class GiftCard : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, page)
    SCENE_REF(LazyScreen, codePanel)                 // shows the code of a new card
    SCENE_VALUE(QStringList, prices, QStringList())  // for coins, tickets and days
    SCENE_VALUE(QList<int>, discounts, QList<int>()) // in percent
    SCENE_VALUE(QString, sum, "0")
    SCENE_VALUE(QString, buyer, "")
    SCENE_VALUE(bool, isClanGift, false)
    SCENE_VALUE(bool, isFromProfile, false) // for the player whose profile was open
    SCENE_VALUE(QString, lastCode, "")      // of the last unused card

public:
    static inline Ref<GiftCard> Instance;
    using SceneObject::SceneObject;

    enum type { coin, ticket, vip };
    // The price per unit, and its discount compared to the smallest pack.
    struct Fee {
        double price = 0;
        int discount = 0;
    };
    static Fee GetFeeAndDiscount(type kind, int amount);
    // Set by the clans: the number of other members in the player's clan; empty if he has none.
    static inline std::function<std::optional<int>()> ClanMates = [] { return std::nullopt; };

    void Init();
    Q_INVOKABLE void OpenGiftCardPanel(bool fromProfile = false);
    void OpenFor(const QString &clientId, const QString &vnnToken, const QString &fcmToken);
    Q_INVOKABLE void SetCount(int kind, int count);
    Q_INVOKABLE void GiftForClan();
    Q_INVOKABLE void Buy();
    Q_INVOKABLE void GetGiftCardMyselft(); // the player redeems his last card
    Q_INVOKABLE void CopyCode();
    Q_INVOKABLE void SendGift();          // chooses a friend for the last card
    void ForgetCode(const QString &code); // called when it was sent or used
    // Called after the payment. The card is stored until somebody has its code.
    bool GiveGiftCardFromShop(const GiftCardPayloadData *payload);

signals:
    void FriendWanted(); // for the last card

protected:
    void Created() override { Instance = this; }

private:
    void Sum();
    Task MakeOwed();
    Task Create(QString payload);
    void KeepCodes(const QStringList &codes);
    void ShowCode(const QString &code);

    std::array<int, 3> counts{};
    int paySum = 0;
    QString clientId, vnnToken, fcmToken; // the receiver of the next card
    TaskHandle making;
    bool isAnswered = false; // the server has responded to the last request
};

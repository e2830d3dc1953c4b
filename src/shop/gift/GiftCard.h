#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <array>
#include <functional>
#include <optional>

class Later;
struct GiftCardPayloadData;

// A card with coins, tickets and days of VIP+, put together and paid for by one player and opened by another,
// or by his whole clan. Larger amounts cost less apiece, as in the shop.
class GiftCard : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, page)
    SCENE_REF(Later, codePanel)                      // shows the code of a new card
    SCENE_VALUE(QStringList, prices, QStringList())  // of coins, tickets and days
    SCENE_VALUE(QList<int>, discounts, QList<int>()) // in percent
    SCENE_VALUE(QString, sum, "0")
    SCENE_VALUE(QString, buyer, "")
    SCENE_VALUE(bool, isClanGift, false)
    SCENE_VALUE(bool, isFromProfile, false) // for the player whose profile it was opened from
    SCENE_VALUE(QString, lastCode, "")      // of the last card that nobody else has, until it is opened

public:
    static inline Ref<GiftCard> Instance;
    using SceneObject::SceneObject;

    enum type { coin, ticket, vip };
    // What one costs, and how much less that is than for the smallest amount.
    struct Fee {
        double price = 0;
        int discount = 0;
    };
    static Fee GetFeeAndDiscount(type kind, int amount);
    // Filled by the clans: how many there are in the player's besides him; nothing while he has none.
    static inline std::function<std::optional<int>()> ClanMates = [] { return std::nullopt; };

    void Init();
    Q_INVOKABLE void OpenGiftCardPanel(bool fromProfile = false);
    void OpenFor(const QString &clientId, const QString &vnnToken, const QString &fcmToken);
    Q_INVOKABLE void SetCount(int kind, int count);
    Q_INVOKABLE void GiftForClan();
    Q_INVOKABLE void Buy();
    Q_INVOKABLE void GetGiftCardMyselft(); // the player keeps his last card
    Q_INVOKABLE void CopyCode();
    Q_INVOKABLE void SendGift();          // chooses a friend for it
    void ForgetCode(const QString &code); // somebody has it
    // After the payment. The card is owed until its code has reached somebody.
    bool GiveGiftCardFromShop(const GiftCardPayloadData *payload);

signals:
    void FriendWanted(); // to give the last card to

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
    QString clientId, vnnToken, fcmToken; // of the player that the next one is for
    TaskHandle making;
    bool isAnswered = false; // the last request for a card
};

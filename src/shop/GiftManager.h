#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <nlohmann/json_fwd.hpp>

#include <functional>
#include <map>

class LazyScreen;

enum class GiftAnswer { Given, Refused, None }; // None: the request failed

// Gives rewards that weren't bought: those of gift codes, and small amounts of coins.
class GiftManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, codePanel)
    SCENE_VALUE(bool, opening, false)   // a code is being redeemed
    SCENE_VALUE(QString, problemEn, "") // why the last code failed
    SCENE_VALUE(QString, problemFa, "")

public:
    static inline Ref<GiftManager> Instance;
    using SceneObject::SceneObject;
    using Ended = std::function<void(GiftAnswer)>;

    // Redeems a code from outside the game, such as from a link. The gift panel shows the rewards.
    static void GetGiftFromPush(const QString &giftCode, const QString &playerId,
                                const Ended &onDone = nullptr);
    // Redeems a code that the player has typed.
    Q_INVOKABLE void GetGiftCode(const QString &code);
    // Gives the rewards in the server's record, such as { "coin": 500, "avatar": 12 }. `itemID` is for the
    // analytics, and `playerId` has sent the gift.
    static void GiveReward(const nlohmann::json &giftReward, const QString &itemID, const QString &playerId);
    // Gives the rewards in the server's response. Returns false if it contains none.
    static bool GiveAnswered(const QString &data, const QString &playerId);

    static constexpr int videoGift = 200; // coins for a video
    static constexpr int linkGift = 300;  // for following the game in a social network, once
    static void Gift(const Words &title, int value, const QString &resource);
    static void UltraGift(); // called after the video that doubles a game's reward

signals:
    void opened(); // a typed code was redeemed

protected:
    void Created() override { Instance = this; }

private:
    using Opening = std::function<void(GiftAnswer, const QString &why)>;

    void Redeem(const QString &code, const QString &playerId, const Opening &onDone);
    Task Open(QString code, QString playerId);

    std::map<QString, std::vector<Opening>> openings; // by code
};

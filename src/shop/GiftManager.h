#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <nlohmann/json_fwd.hpp>

#include <functional>
#include <map>

class Later;

enum class GiftAnswer { Given, Refused, None }; // None: the server couldn't be asked

// Gives what wasn't bought: the presents behind codes, and small thanks in coins.
class GiftManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, codePanel)
    SCENE_VALUE(bool, opening, false)   // a code is being asked for
    SCENE_VALUE(QString, problemEn, "") // why the last one brought nothing
    SCENE_VALUE(QString, problemFa, "")

public:
    static inline Ref<GiftManager> Instance;
    using SceneObject::SceneObject;
    using Ended = std::function<void(GiftAnswer)>;

    // Redeems a code that came from outside, such as a link. The gift panel shows what it brings.
    static void GetGiftFromPush(const QString &giftCode, const QString &playerId,
                                const Ended &onDone = nullptr);
    // One that the player has typed.
    Q_INVOKABLE void GetGiftCode(const QString &code);
    // What the server's record holds, { "coin": 500, "avatar": 12 }. The item is what the analytics call it,
    // the player whoever gives it.
    static void GiveReward(const nlohmann::json &giftReward, const QString &itemID, const QString &playerId);
    // Answers with such a record: false for one that was opened before, or is none.
    static bool GiveAnswered(const QString &data, const QString &playerId);

    static constexpr int videoGift = 200; // coins for a video
    static constexpr int linkGift = 300;  // for following the game in a social network, once
    static void Gift(const Words &title, int value, const QString &resource);
    static void UltraGift(); // a game's reward once more

signals:
    void opened(); // for screens

protected:
    void Created() override { Instance = this; }

private:
    using Opening = std::function<void(GiftAnswer, const QString &why)>;

    void Redeem(const QString &code, const QString &playerId, const Opening &onDone);
    Task Open(QString code, QString playerId);

    std::map<QString, std::vector<Opening>> openings; // by their codes
};

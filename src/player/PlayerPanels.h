#pragma once

#include "core/records/ModelTypes.h"
#include "core/util/NumberExtensionsUtil.h"
#include "platform/ui/Sprite.h"
#include "player/BasePlayer.h"
#include "stage/Panels.h"

#include <QColor>

#include <functional>

class Clips;
class Label;
class LazyScreen;
class Picture;

// One of the computer players. Saved games know them by their places in assets/config/personas.json.
struct AiPlayerUI {
    QString name;
    QString nameFa;
    int avatar = -1;
    int level = 1;
    ::Gender gender = ::Gender::None;

    void Fields(auto &list)
    {
        list("name", name)("name_fa", nameFa)("avatar", avatar)("level", level)("gender", gender);
    }
};

// The main scene, with the player's balances and portrait.
class PlayerPanels : public Panels {
    Q_OBJECT
    QML_ELEMENT
    // --- panels
    SCENE_VALUE(QString, bg, QString()) // the background behind them, and its colour
    SCENE_VALUE(QColor, bgTint, Qt::white)
    SCENE_REF(LazyScreen, table)
    SCENE_REF(SceneObject, gameMode) // the cities
    SCENE_REF(LazyScreen, wonPanel)  // a GameResult
    SCENE_REF(LazyScreen, lostPanel)
    SCENE_REF(SceneObject, inGameSetting)
    SCENE_REF(SceneObject, exitPanel)
    SCENE_REF(SceneObject, notEnoughMoney)
    SCENE_REF(SceneObject, notEnoughTickets)
    // --- the player's balances and portrait
    SCENE_REF(Label, coin)
    SCENE_REF(Label, ticket)
    SCENE_REF(Label, level)
    SCENE_OPTIONAL(Label, ticketDonate) // can only be given to others
    SCENE_OPTIONAL(Label, coinDonate)
    SCENE_OPTIONAL(SceneObject, ticketDonateObj)
    SCENE_OPTIONAL(SceneObject, coinDonateObj)
    SCENE_OPTIONAL(Label, ticketBlocked) // held by an auction
    SCENE_OPTIONAL(SceneObject, maxCoin) // shown at the cap
    SCENE_OPTIONAL(SceneObject, maxTicket)
    SCENE_REF(BasePlayer, basePlayer)
    SCENE_OPTIONAL(Picture, avatarShineColor) // in the level's colour
    SCENE_LIST(SceneObject, avatarParticle)   // for silver, gold and violet borders
    SCENE_REF(Label, myName)
    SCENE_TEMPLATE(coin3D) // flies to the counter
    SCENE_TEMPLATE(ticket3D)
    SCENE_TEMPLATE(coinParticle) // shown when a coin arrives
    // --- cups after a game
    SCENE_REF(Clips, cupRewardPanel)
    SCENE_REF(Label, cupRewardTextPanel)
    SCENE_OPTIONAL(Clips, clanCupRewardPanel)
    SCENE_OPTIONAL(Label, clanCupRewardTextPanel)
    // --- moving the account to another device; not offered by any screen yet
    SCENE_OPTIONAL(SceneObject, sendTransferBtn)
    SCENE_OPTIONAL(SceneObject, transferErrorEn)
    SCENE_OPTIONAL(SceneObject, transferErrorFa)
    // --- the transition from a city's card to its table
    SCENE_OPTIONAL(Clips, swapPanel)
    SCENE_OPTIONAL(Picture, mapEnterPicture)

public:
    static inline Ref<PlayerPanels> instance;
    using Panels::Panels;
    using Action = std::function<void()>;

    Sprite Mainbackground;
    QColor bgcolor = Qt::white;
    std::vector<AiPlayerUI> aiPlayers;

    Q_INVOKABLE void CheckNameValidation(const QString &value); // warns if a character isn't allowed

    void SetCoin();
    Task SetCoin(int value, Action onDone);
    void SetTicket();
    Task SetTicket(int value, Action onDone);
    void SetLevel();
    Task Obj3D(QQmlComponent *obj, Ref<SceneObject> targetObj, int num, Action onDone);
    void CkeckMaxResources();
    void SetTicketDonate();
    void SetCoinDonate();
    void SetTicketBlock();
    static QString SetNut(const QString &textString) { return NumberExtensionsUtil::Grouped(textString); }
    void SetProfileData(bool canSetName);
    PlayerLook OwnLook() const;
    void SetAvatarBorder(const Sprite &avatar, int index);
    void SetBorderColor(int type); // of the player's level
    void SetLenBorder(int index);  // shows the selected legendary border
    void ChangePage(const Sprite &city);

signals:
    void TicketsCome(); // while they fly to the counter

protected:
    void Created() override;

private:
    Sprite levelBorder;
};

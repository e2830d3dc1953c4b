#pragma once

#include "core/util/NumberExtensionsUtil.h"
#include "platform/ui/Sprite.h"
#include "player/BasePlayer.h"
#include "stage/Panels.h"

#include <QColor>

#include <functional>

class Clips;
class Label;
class Later;
class Picture;

// One persona of the computer players.
struct AiPlayerUI {
    QString name;
    QString nameFa;
    Sprite avatar;
    Sprite border;
};

// The main scene with what the player owns and how he looks.
class PlayerPanels : public Panels {
    Q_OBJECT
    QML_ELEMENT
    // --- panels
    SCENE_VALUE(QString, bg, QString()) // the background behind them, and its colour
    SCENE_VALUE(QColor, bgTint, Qt::white)
    SCENE_REF(Later, table)
    SCENE_REF(SceneObject, gameMode) // the cities to play in
    SCENE_REF(Later, wonPanel)       // a GameResult
    SCENE_REF(Later, lostPanel)
    SCENE_REF(SceneObject, inGameSetting)
    SCENE_REF(SceneObject, exitPanel)
    SCENE_REF(SceneObject, notEnoughMoney)
    SCENE_REF(SceneObject, notEnoughTickets)
    // --- the player's balances and marks
    SCENE_REF(Label, coin)
    SCENE_REF(Label, ticket)
    SCENE_REF(Label, level)
    SCENE_OPTIONAL(Label, ticketDonate) // what can only be given to others
    SCENE_OPTIONAL(Label, coinDonate)
    SCENE_OPTIONAL(SceneObject, ticketDonateObj)
    SCENE_OPTIONAL(SceneObject, coinDonateObj)
    SCENE_OPTIONAL(Label, ticketBlocked) // by an auction
    SCENE_OPTIONAL(SceneObject, maxCoin) // shown while no more fits in
    SCENE_OPTIONAL(SceneObject, maxTicket)
    SCENE_REF(BasePlayer, basePlayer)
    SCENE_OPTIONAL(Picture, avatarShineColor) // in the colour of the level
    SCENE_LIST(SceneObject, avatarParticle)   // of the three upper kinds of level
    SCENE_REF(Label, myName)
    SCENE_TEMPLATE(coin3D) // one of the coins that fly to the counter
    SCENE_TEMPLATE(ticket3D)
    SCENE_TEMPLATE(coinParticle) // where they arrive
    // --- cups after a game
    SCENE_REF(Clips, cupRewardPanel)
    SCENE_REF(Label, cupRewardTextPanel)
    SCENE_OPTIONAL(Clips, clanCupRewardPanel)
    SCENE_OPTIONAL(Label, clanCupRewardTextPanel)
    // --- moving the account to another device, which no screen offers yet
    SCENE_OPTIONAL(SceneObject, sendTransferBtn)
    SCENE_OPTIONAL(SceneObject, transferErrorEn)
    SCENE_OPTIONAL(SceneObject, transferErrorFa)
    // --- the way from a city's card to its table
    SCENE_OPTIONAL(Clips, swapPanel)
    SCENE_OPTIONAL(Picture, mapEnterPicture)

public:
    static inline Ref<PlayerPanels> instance;
    using Panels::Panels;
    using Action = std::function<void()>;

    Sprite Mainbackground;
    QColor bgcolor = Qt::white;
    std::vector<AiPlayerUI> aiPlayers;

    Q_INVOKABLE void CheckNameValidation(const QString &value); // tells what a name is written with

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
    void SetBorderColor(int type); // the player's level
    void SetLenBorder(int index);  // the legendary one that was chosen
    void ChangePage(const Sprite &city);

signals:
    void TicketsCome(); // to be seen flying

protected:
    void Created() override;

private:
    void ReadPersonas();

    Sprite levelBorder;
};

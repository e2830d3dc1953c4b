#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Countdown;
class LegendaryBorderItem;
class Later;
class ScrollView;
class VipPack;

// The shop as the player sees it: its page with the mirror, and what he touches there.
class ShopPanel : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, page)
    SCENE_VALUE(int, tab, 0)
    SCENE_OPTIONAL(ScrollView, clothes) // of the page, once it is built
    SCENE_OPTIONAL(SceneObject, cards)  // where they begin there
    SCENE_OPTIONAL(Countdown, freeCoinTimerTextInShop)
    SCENE_REF(Countdown, freeCoinTimerText) // the same at home
    SCENE_REF(Later, borderPanel)           // one border, before it is paid for
    SCENE_REF(LegendaryBorderItem, shownBorder)
    SCENE_REF(Later, vipPanel) // one subscription, with all that it brings
    SCENE_REF(VipPack, shownVip)
    // What the player wears.
    SCENE_VALUE(QString, wornAvatar, "")
    SCENE_VALUE(QString, wornBorder, "")
    SCENE_VALUE(QString, wornFront, "")
    SCENE_VALUE(bool, hasFreeCoins, false)      // there are videos to watch for them
    SCENE_VALUE(bool, waitsForFreeCoins, false) // he has watched all videos of a day

public:
    static inline Ref<ShopPanel> instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void Open();
    void ShowClothes(bool fromCards);                     // those of today: the cards, or the portraits
    void OpenShopTapFromChat(int tabIndex, int position); // the place that a message leads to
    // He can't pay for something. The way back from the tickets, or the coins, leads to it.
    Q_INVOKABLE void OpenForMore(bool tickets);
    void LookAtBorder(int index);
    Q_INVOKABLE void LookAtVip(bool isPlus);
    void BuyPack(const QString &id);
    static int PickNewAvatar(const QString &range); // "5-12" is 5 to 11; -1 when he has them all
    static int PickNewBackCard();

    Q_INVOKABLE void WatchForCoins();
    void SetFreeCoinCount(); // after each video for coins
    void CheckFreeCoinTime();

signals:
    void placeWanted(const QString &shelf, int below); // on the tab on show; no shelf is its beginning

protected:
    void Created() override;

private:
    Task ShowPlace(QString shelf, int below);
    void Init();
    void GiveFreeCoins();
    void ShowWorn();
    void ShowWait();
    static void WaitForFreeCoins(); // a day

    bool isReady = false;
};

#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Countdown;
class LegendaryBorderItem;
class LazyScreen;
class ScrollView;
class VipPack;

// The shop's page, its popups, and the free coins.
class ShopPanel : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, page)
    SCENE_VALUE(int, tab, 0)
    SCENE_OPTIONAL(ScrollView, clothes) // set by the page when it is created
    SCENE_OPTIONAL(SceneObject, cards)  // where the cards begin
    SCENE_OPTIONAL(Countdown, freeCoinTimerTextInShop)
    SCENE_REF(Countdown, freeCoinTimerText) // in the main menu
    SCENE_REF(LazyScreen, borderPanel)      // shows a border before it is paid for
    SCENE_REF(LegendaryBorderItem, shownBorder)
    SCENE_REF(LazyScreen, vipPanel) // shows a subscription before it is paid for
    SCENE_REF(VipPack, shownVip)
    // What the player wears.
    SCENE_VALUE(QString, wornAvatar, "")
    SCENE_VALUE(QString, wornBorder, "")
    SCENE_VALUE(QString, wornFront, "")
    SCENE_VALUE(bool, hasFreeCoins, false)      // videos are available
    SCENE_VALUE(bool, waitsForFreeCoins, false) // he has watched all videos of the day

public:
    static inline Ref<ShopPanel> instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void Open();
    void ShowClothes(bool fromCards);                     // opens the cards or the avatars of the day
    void OpenShopTapFromChat(int tabIndex, int position); // opens the place that a message links to
    // Shows tickets or coins for sale if the player can't pay. Going back returns to what he wanted to buy.
    Q_INVOKABLE void OpenForMore(bool tickets);
    void LookAtBorder(int index);
    Q_INVOKABLE void LookAtVip(bool isPlus);
    void BuyPack(const QString &id);
    static int PickNewAvatar(const QString &range); // "5-12" is 5 to 11; -1 if he owns them all
    static int PickNewBackCard();

    Q_INVOKABLE void WatchForCoins();
    void SetFreeCoinCount(); // counts a video for coins
    void CheckFreeCoinTime();

signals:
    void placeWanted(const QString &shelf, int below); // on the current tab; without a shelf, its top

protected:
    void Created() override;

private:
    Task ShowPlace(QString shelf, int below);
    void Init();
    void GiveFreeCoins();
    void ShowWorn();
    void ShowWait();
    static void WaitForFreeCoins(); // for a day

    bool isReady = false;
};

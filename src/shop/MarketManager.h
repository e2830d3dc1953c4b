#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Label;

// The parts of the main menu that depend on this build's store.
class MarketManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(SceneObject, googleObj) // the first one opens the gift cards
    SCENE_LIST(SceneObject, cafeObj)
    SCENE_LIST(SceneObject, myketObj)
    SCENE_LIST(Label, usdPay)                         // labels with the currency
    SCENE_VALUE(QStringList, bgSprite, QStringList()) // backgrounds for domestic and for foreign stores

    SCENE_VALUE(bool, sellsGiftCards, false)
    SCENE_VALUE(bool, giftCardsInShop, false)

public:
    static inline Ref<MarketManager> instance;
    using SceneObject::SceneObject;

    void SetMarketObj();
    void ChangeIsoCurrency();
    // Whether a setting of the server, such as "cafebazaar-myket", contains this store.
    static bool IsAmong(const char *setting);
    static bool CanPredict() { return IsAmong("predict_market"); }
    static bool IsGiftCardAvailable() { return IsAmong("giftcard_market"); }

protected:
    void Created() override { instance = this; }

private:
    void SetBgImage(bool atHome);
};

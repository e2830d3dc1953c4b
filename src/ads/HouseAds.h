#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/services/AdNetwork.h"

class Later;

// The game's own adverts, for devices without a network: a city, a portrait, a clan, for as long as others
// would take. There are none unless the server's settings ask for them.
class HouseAds : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, page)
    SCENE_VALUE(int, seconds, 0)      // until it has been watched
    SCENE_VALUE(bool, rewards, false) // else it may be left at once
    SCENE_VALUE(int, shown, 0)        // which picture

public:
    static inline Ref<HouseAds> Instance;
    using SceneObject::SceneObject;

    static void Open(); // for whoever looks for a network
    void Show(AdNetwork::Kind kind, const AdNetwork::Listener &listener);
    Task Load(AdNetwork::Kind kind, AdNetwork::Listener listener);
    Q_INVOKABLE void Leave();
    Q_INVOKABLE void Tap();

signals:
    void ClothesWanted(); // the player has followed the advert for them

protected:
    void Created() override { Instance = this; }

private:
    Task CountDown();

    AdNetwork::Listener told;
    TaskHandle counting;
};

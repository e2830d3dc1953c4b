#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/services/AdNetwork.h"

class LazyScreen;

// The game's own ads, for devices without an ad network: a city, an avatar, a clan. Only shown if the server
// enables them.
class HouseAds : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, page)
    SCENE_VALUE(int, seconds, 0)      // until the reward
    SCENE_VALUE(bool, rewards, false) // otherwise it can be closed at once
    SCENE_VALUE(int, shown, 0)        // index of the picture

public:
    static inline Ref<HouseAds> Instance;
    using SceneObject::SceneObject;

    static void Open(); // makes them available as an ad network
    void Show(AdNetwork::Kind kind, const AdNetwork::Listener &listener);
    Task Load(AdNetwork::Kind kind, AdNetwork::Listener listener);
    Q_INVOKABLE void Leave();
    Q_INVOKABLE void Tap();

signals:
    void ClothesWanted(); // the player has tapped an ad for avatars

protected:
    void Created() override { Instance = this; }

private:
    Task CountDown();

    AdNetwork::Listener told;
    TaskHandle counting;
};

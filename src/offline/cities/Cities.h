#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class LazyScreen;
class OfflineGameMode;
struct OfflineGameModeInfo;

// The cities of the offline game. The page with their cards is created when it is first opened.
// The implementation is split by topic: Cities, CitiesCatalogue.
class Cities : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, page)
    SCENE_REF(SceneObject, enterMapPopup) // asks for confirmation if no coins can be won
    SCENE_VALUE(int, lucky, 0)            // the player's lucky cards
    SCENE_VALUE(bool, luckyShine, false)  // whether the next game uses one

public:
    static inline Ref<Cities> instance;
    using SceneObject::SceneObject;

    std::vector<std::shared_ptr<OfflineGameModeInfo>> offlineGameModeInfo;        // all
    std::vector<std::shared_ptr<OfflineGameModeInfo>> currentOfflineGameModeInfo; // only those that are shown

    void ReadMaps();          // from the server's configuration
    void FollowPlayer();      // updates the cards with his coins and lucky cards
    void UnlockOfflineMaps(); // those of the player's level
    void ShowUnlockedMap(const OfflineGameModeInfo &map);

    void Open();
    Q_INVOKABLE void ShowOpenCity();                   // from a locked city to the last open one
    void ShowMiddle();                                 // updates what depends on the city in the middle
    RefList<OfflineGameMode> OfflineGameModes() const; // empty until the page is opened

    void StartGame(int index);    // by the city's index
    void StartVipGame(int index); // only for subscribers, after a welcome

signals:
    void Opens();

protected:
    void Created() override { instance = this; }

private:
    void SetOfflineGameMode(); // selects the cities to show
    void InitUnlockMaps();
    void BackendMapActive(); // the server can close cities
};

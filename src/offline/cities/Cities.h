#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Later;
class OfflineGameMode;
struct OfflineGameModeInfo;

// The cities of the offline game. Their cards are on a page that is built when it is first opened.
// Its operations stand in one file a topic: Cities, -Catalogue.
class Cities : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, page)
    SCENE_REF(SceneObject, enterMapPopup) // asks before a game without coins to win
    SCENE_VALUE(int, lucky, 0)            // how many lucky cards the player has
    SCENE_VALUE(bool, luckyShine, false)  // the next game uses one

public:
    static inline Ref<Cities> instance;
    using SceneObject::SceneObject;

    std::vector<std::shared_ptr<OfflineGameModeInfo>> offlineGameModeInfo;        // all
    std::vector<std::shared_ptr<OfflineGameModeInfo>> currentOfflineGameModeInfo; // those with a card

    void ReadMaps();          // from what the server has set
    void FollowPlayer();      // his coins and his luck
    void UnlockOfflineMaps(); // with the level
    void ShowUnlockedMap(const OfflineGameModeInfo &map);

    void Open();
    Q_INVOKABLE void ShowOpenCity();                   // the last one, from a locked one
    void ShowMiddle();                                 // what there is to see of the city in the middle
    RefList<OfflineGameMode> OfflineGameModes() const; // their cards, none before the page is opened

    void StartGame(int index);    // in the city with this index
    void StartVipGame(int index); // after a welcome, for those who subscribe

signals:
    void Opens();

protected:
    void Created() override { instance = this; }

private:
    void SetOfflineGameMode(); // finds those that can be played
    void InitUnlockMaps();
    void BackendMapActive(); // the server can close cities
};

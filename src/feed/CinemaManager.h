#pragma once

#include "FeedRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "server/api/Post.h"

class CinemaRandomRoomHelper;
class CinemaSnapScroll;
class ContentModeHelper;
class FetchedList;
class LazyScreen;
class LiveRoomHelper;
class ScrollView;

// The feed of videos, news and live games. Fetches the page, fills its blocks, and refreshes them while they
// are visible. CinemaManagerLive.cpp contains the live games of a single map.
class CinemaManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, cinemaPanel)
    SCENE_REF(LazyScreen, liveRoomsPanel)
    // --- parts of the feed's page, set when it is created
    SCENE_REF(ScrollView, page)
    SCENE_REF(SceneObject, contentsParent)
    SCENE_REF(CinemaSnapScroll, carousel)
    SCENE_TEMPLATE(videoBlock)
    SCENE_TEMPLATE(newsBlock)
    SCENE_TEMPLATE(liveBlock)
    SCENE_REF(LiveRoomHelper, liveTeaser) // shows one live game after another
    SCENE_REF(CinemaRandomRoomHelper, teaserPlayers)
    // --- parts of the page of live games
    SCENE_REF(FetchedList, liveRooms)
    SCENE_VALUE(QString, liveRoomsEn, "")
    SCENE_VALUE(QString, liveRoomsFa, "")
    // --- shown by the main menu
    SCENE_VALUE(bool, available, false)
    SCENE_VALUE(bool, locked, false)      // until LevelNeeded
    SCENE_VALUE(bool, hasNewVideo, false) // since the last visit

public:
    static inline Ref<CinemaManager> Instance;
    static constexpr int LevelNeeded = 5;
    static constexpr int refreshTime = 15, delayBetweenRefresh = 10; // seconds
    using SceneObject::SceneObject;

    static VexaCinemaStatus CinemaStatus();
    static void TellFailure(const Post::Respond &why = {}); // reloads the page if the server refused
    void Init();
    void CheckCanUnlockCinema();
    void Reload() { StartTask(GetData(false)); } // after changes by the player
    void Refresh(bool clearCache);               // only while the page is open, and at most every ten seconds
    void OpenCinemaPanel();
    void CloseCinemaPanel();
    void SetData();                  // marks everything as seen
    void ShowContent(int contentId); // scrolls to it and opens it
    Q_INVOKABLE void OnClickCinema();
    Q_INVOKABLE void ShowTutorial();

    void ShowLiveRooms(const QString &gameModeName); // the live games on one map
    Q_INVOKABLE void RefreshLiveRooms();

protected:
    void Created() override;

private:
    Task GetData(bool canCheckNewData);
    Task AutoRefresh();
    Task ShowWhenThere(int contentId);
    bool OpenContent(int contentId);
    void ShowPage();
    void InitPreview();
    void InitScrollerLiveGameContents();
    void InitScrollerContents();
    int ItemCount() const;
    std::vector<Ref<ContentModeHelper>> Blocks() const;
    const VexaCinemaContent *Find(int contentId) const; // null if it is only in the carousel
    Task FetchLiveRooms();
    Task IntroduceLiveRoom(std::vector<VexaCinemaGameModeData> maps);

    Nullable<VexaCinemaMainPageResponse> main; // the last response
    bool isBuilt = false;                      // the blocks have been created
    qint64 mayRefreshAt = 0;                   // by Clock::Monotonic()
    TaskHandle refreshing, fetchingRooms, introducing;
    QString _currentGameModeName;
    Ref<FetchedList> listened; // whose retryAsked signal is connected
};

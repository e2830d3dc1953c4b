#pragma once

#include "FeedRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "server/api/Post.h"

class CinemaRandomRoomHelper;
class CinemaSnapScroll;
class ContentModeHelper;
class FetchedList;
class Later;
class LiveRoomHelper;
class ScrollView;

// The feed: films, news, and games that can be watched now. It fetches the page, fills its blocks, and keeps
// them fresh while they are in sight. The games that run on one map belong to CinemaManagerLive.cpp.
class CinemaManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, cinemaPanel)
    SCENE_REF(Later, liveRoomsPanel)
    // --- of the feed's page, which hands them over when it is built
    SCENE_REF(ScrollView, page)
    SCENE_REF(SceneObject, contentsParent)
    SCENE_REF(CinemaSnapScroll, carousel)
    SCENE_TEMPLATE(videoBlock)
    SCENE_TEMPLATE(newsBlock)
    SCENE_TEMPLATE(liveBlock)
    SCENE_REF(LiveRoomHelper, liveTeaser) // below the live games, one of them after the other
    SCENE_REF(CinemaRandomRoomHelper, teaserPlayers)
    // --- of the page of live games
    SCENE_REF(FetchedList, liveRooms)
    SCENE_VALUE(QString, liveRoomsEn, "")
    SCENE_VALUE(QString, liveRoomsFa, "")
    // --- what it tells
    SCENE_VALUE(bool, available, false)
    SCENE_VALUE(bool, locked, false)      // until a level
    SCENE_VALUE(bool, hasNewVideo, false) // since the player looked last

public:
    static inline Ref<CinemaManager> Instance;
    static constexpr int LevelNeeded = 5;
    static constexpr int refreshTime = 15, delayBetweenRefresh = 10; // seconds
    using SceneObject::SceneObject;

    static VexaCinemaStatus CinemaStatus();
    static void TellFailure(const Post::Respond &why = {}); // something of the feed couldn't be had or done
    void Init();
    void CheckCanUnlockCinema();
    void Reload() { StartTask(GetData(false)); } // at once: the player has changed something
    void Refresh(bool clearCache);               // only while the page is open, and not too often
    void OpenCinemaPanel();
    void CloseCinemaPanel();
    void SetData();                  // the player has seen what there is
    void ShowContent(int contentId); // scrolls there and opens it
    Q_INVOKABLE void OnClickCinema();
    Q_INVOKABLE void ShowTutorial();

    void ShowLiveRooms(const QString &gameModeName); // the games that run on one map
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
    const VexaCinemaContent *Find(int contentId) const; // on the page, but for the carousel
    Task FetchLiveRooms();
    Task IntroduceLiveRoom(std::vector<VexaCinemaGameModeData> maps);

    Nullable<VexaCinemaMainPageResponse> main; // as it came last
    bool isBuilt = false;                      // its blocks are there
    qint64 mayRefreshAt = 0;                   // by Clock::Passed()
    TaskHandle refreshing, fetchingRooms, introducing;
    QString _currentGameModeName;
    Ref<FetchedList> listened; // to its wish for another try
};

#pragma once

#include "Board.h"
#include "core/config/AppData.h"
#include "core/config/AppSetting.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/ui/VirtualList.h"
#include "player/OwnPlayer.h"

class Countdown;
class FetchedList;
class LazyScreen;
class UILeaderBoardItem;

// The leaderboards, for example of the day, the week and the month, and the player's place on them.
class LeaderBoard : public SceneObject, VirtualList::Source {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int profileSize MEMBER profileSize CONSTANT)
    SCENE_REF(LazyScreen, leaderboardPanel)
    // Set by the page when it is created.
    SCENE_REF(FetchedList, boardItemsParent)
    SCENE_LIST(UILeaderBoardItem, winners) // the first three
    SCENE_REF(UILeaderBoardItem, userleaderBoardItem)
    SCENE_REF(Countdown, timerLbl)
    SCENE_TEMPLATE(profileCard) // a LeaderboardProfile
    SCENE_VALUE(QString, currentBoard, "daily")
    SCENE_VALUE(bool, ends, false)            // the current board has an end
    SCENE_VALUE(bool, leaderboardLock, false) // the player's level is too low, or the boards are closed

public:
    static inline Ref<LeaderBoard> instance;
    static constexpr int profileSize = 200;
    static constexpr AppSetting<int> LeaderboardLevel = OwnPlayer::LeaderboardLevel;
    using SceneObject::SceneObject;

    static bool AreOpen() { return AppData::Flag("lb_active") && LeaderboardLevel() >= 0; } // for any level

    Q_INVOKABLE void StartLeaderboard();
    Q_INVOKABLE void Leaderboard(const QString &boardName);
    void Show(const QString &boardName, board fetched);
    void GetProfile(int place); // opens or closes the profile below its row

protected:
    void Created() override { instance = this; }

private:
    Task Fetch(QString boardName);
    Task CollectRewards(std::vector<board::Reward> won);
    void Clear();
    void ShowRows();
    void ShowOwnPlace(const board &shown);
    static void LeaderboardLastHourNotif(const board &daily);

    int CellCount(const VirtualList &) override;
    float CellSize(const VirtualList &, int index) override;
    Ref<SceneObject> Cell(VirtualList &list, int index) override;
    int PlaceAt(int index) const; // from 0; -1 for the open profile

    std::map<QString, board> boards;
    int openPlace = -1;  // whose profile is open; -1 for none
    int collections = 0; // incremented when one starts and when it ends, so it is odd in between
};

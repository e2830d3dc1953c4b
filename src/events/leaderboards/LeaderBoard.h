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
class Later;
class UILeaderBoardItem;

// The leaderboards: who leads today, this week, this month and in other things, and where the player stands.
class LeaderBoard : public SceneObject, VirtualList::Source {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int profileSize MEMBER profileSize CONSTANT)
    SCENE_REF(Later, leaderboardPanel)
    // Its parts, once it is built.
    SCENE_REF(FetchedList, boardItemsParent)
    SCENE_LIST(UILeaderBoardItem, winners) // the first three
    SCENE_REF(UILeaderBoardItem, userleaderBoardItem)
    SCENE_REF(Countdown, timerLbl)
    SCENE_TEMPLATE(profileCard) // a LeaderboardProfile
    SCENE_VALUE(QString, currentBoard, "daily")
    SCENE_VALUE(bool, ends, false)            // the board on show
    SCENE_VALUE(bool, leaderboardLock, false) // the player's level is too low, or they are closed

public:
    static inline Ref<LeaderBoard> instance;
    static constexpr int profileSize = 200;
    static constexpr AppSetting<int> LeaderboardLevel = OwnPlayer::LeaderboardLevel;
    using SceneObject::SceneObject;

    static bool AreOpen() { return AppData::Flag("lb_active") && LeaderboardLevel() >= 0; } // for everybody

    Q_INVOKABLE void StartLeaderboard();
    Q_INVOKABLE void Leaderboard(const QString &boardName);
    void Show(const QString &boardName, board fetched);
    void GetProfile(int place); // unfolds it below its row, or folds it again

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
    int PlaceAt(int index) const; // from 0; -1 for the profile

    std::map<QString, board> boards;
    int openPlace = -1;  // whose profile is unfolded
    int collections = 0; // counts their beginnings and ends: it is odd while one goes on
};

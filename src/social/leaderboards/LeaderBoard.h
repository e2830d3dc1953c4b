#pragma once

#include "Board.h"
#include "core/config/AppSetting.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Countdown;
class FetchedList;
class Later;
class UILeaderBoardItem;

// The leaderboards: who leads today, this week, this month and in other things, and where the player stands.
class LeaderBoard : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, leaderboardPanel)
    // Its parts, once it is built.
    SCENE_REF(FetchedList, boardItemsParent)
    SCENE_LIST(UILeaderBoardItem, winners) // the first three
    SCENE_REF(UILeaderBoardItem, userleaderBoardItem)
    SCENE_REF(Countdown, timerLbl)
    SCENE_VALUE(QString, currentBoard, "daily")
    SCENE_VALUE(bool, ends, false) // the board on show

public:
    static inline Ref<LeaderBoard> instance;
    static constexpr AppSetting<int> LeaderboardLevel{ "lb_level", 5 }; // from which scores count; -1: closed
    using SceneObject::SceneObject;

    Q_INVOKABLE void StartLeaderboard();
    Q_INVOKABLE void Leaderboard(const QString &boardName);
    void Show(const QString &boardName, board fetched);

protected:
    void Created() override { instance = this; }

private:
    Task Fetch(QString boardName);
    Task CollectRewards(std::vector<board::Reward> won);
    void Clear();
    void ShowRows();
    void ShowOwnPlace(const board &shown);
    static void LeaderboardLastHourNotif(const board &daily);

    std::map<QString, board> boards;
    int collections = 0; // counts their beginnings and ends: it is odd while one goes on
};

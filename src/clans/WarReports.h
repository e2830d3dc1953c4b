#pragma once

#include "ClanRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class ClanMemberObj;
class FetchedList;
class LazyScreen;

// The clan wars of the member whose menu was opened last.
class WarReports : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, reportPanel)
    SCENE_REF(ClanMemberObj, reported)
    SCENE_REF(FetchedList, wars)
    SCENE_VALUE(int, warsWon, 0)
    SCENE_VALUE(int, warsLost, 0)
    SCENE_VALUE(int, warsCups, 0)

public:
    static inline Ref<WarReports> instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void ShowDailyReport();
    Q_INVOKABLE void ShowSeasonReport();
    void InitMemberReport(const MemberReport &report);

protected:
    void Created() override { instance = this; }

private:
    Task Report(QString action);
};

// One war in a member's report, from his point of view.
class DuelHistory : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, player1Name, "")
    SCENE_VALUE(QString, player2Name, "")
    SCENE_VALUE(int, player1Score, 0)
    SCENE_VALUE(int, player2Score, 0)
    SCENE_VALUE(int, player1ClanFlag, 0)
    SCENE_VALUE(int, player2ClanFlag, 0)
    SCENE_VALUE(int, player1ClanBorder, 0)
    SCENE_VALUE(int, player2ClanBorder, 0)
    SCENE_VALUE(bool, mercy, false)
    SCENE_VALUE(bool, booster, false)

public:
    enum Outcome { Tie, Won, Lost };
    Q_ENUM(Outcome)
    SCENE_VALUE(Outcome, outcome, Tie)

    using SceneObject::SceneObject;

    void Init(const WarsPlayer &war, const QString &result);
};

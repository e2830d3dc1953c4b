#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Countdown;
class Later;
class Picture;
class RewardRows;
class Rows;
class ScrollView;
class TournamentMemberHelper;
struct board;
struct LeaderboardCustomReward;
struct Words;

// The tournament as the player sees it: its button at home, its board while it runs, and a popup before and
// after that.
class TournamentUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString tournamentMainIconDefaultSprite MEMBER tournamentMainIconDefaultSprite CONSTANT)
    SCENE_REF(Later, tournamentInfoPanelObj)
    SCENE_REF(Later, leaderBoardPanelObj)
    SCENE_REF(Picture, tournamentBadgeIcon)            // on everything that brings points
    SCENE_VALUE(QString, tournamentMainIconSprite, "") // what there is to win
    SCENE_VALUE(bool, cycles, false)                   // through several cups of honour
    SCENE_VALUE(bool, isOver, false)                   // says the popup; else it begins soon
    // --- of the board, once it is built
    SCENE_REF(ScrollView, leaderBoardPanelScroller)
    SCENE_REF(Countdown, leaderBoardTimerText)
    SCENE_REF(Rows, leaderBoardMembersParent)
    SCENE_TEMPLATE(member)         // a TournamentMemberHelper
    SCENE_LIST(RewardRows, prizes) // of the first three
    SCENE_REF(TournamentMemberHelper, userLeaderBoardItem)
    SCENE_REF(Countdown, timeToStart) // of the popup
    SCENE_VALUE(int, place, 0)        // the player's; 0 without points

public:
    static inline Ref<TournamentUIHelper> instance;
    using SceneObject::SceneObject;

    const QString tournamentMainIconDefaultSprite = QStringLiteral("tokens/cup");

    Q_INVOKABLE void OnClickMainMenuTournamentButton();
    Q_INVOKABLE void OnClickOk(); // of the popup
    Q_INVOKABLE void Play();      // for points
    Q_INVOKABLE void ChangeTournamentCupSprite();

    void ShowBoard();
    void ShowInfo();
    void LeaveBehind();                  // what has begun or ended meanwhile
    void ShowPrizes(const board &shown); // at home
    QString MainIcon() const;
    void Tell(const Words &words); // about its points, with its badge

signals:
    void PlayAsked();                                      // for points
    void SetupTournamentIconsInOtherLocations(bool state); // whoever shows them; prices see to themselves

protected:
    void Created() override { instance = this; }

private:
    Task Open();
    void GenerateBoardMembers();
    void CollectTournamentCupSprites(const std::vector<std::optional<LeaderboardCustomReward>> &rewards);

    std::vector<Ref<TournamentMemberHelper>> generatedLeaderBoardMember;
    QStringList mainMenuIconCupSprites;
    int _currentCupIndex = 0;
};

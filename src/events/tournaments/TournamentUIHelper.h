#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Countdown;
class LazyScreen;
class Picture;
class RewardRows;
class Rows;
class ScrollView;
class TournamentMemberHelper;
struct board;
struct LeaderboardCustomReward;
struct Words;

// The tournament on the screen: its button in the main menu, its leaderboard, and the popup before and after.
class TournamentUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString tournamentMainIconDefaultSprite MEMBER tournamentMainIconDefaultSprite CONSTANT)
    SCENE_REF(LazyScreen, tournamentInfoPanelObj)
    SCENE_REF(LazyScreen, leaderBoardPanelObj)
    SCENE_REF(Picture, tournamentBadgeIcon)            // shown wherever points can be earned
    SCENE_VALUE(QString, tournamentMainIconSprite, "") // the main prize
    SCENE_VALUE(bool, cycles, false)                   // shows several cups of honour in turn
    SCENE_VALUE(bool, isOver, false)                   // otherwise it hasn't started yet
    // --- set by the page and the popup when they are created
    SCENE_REF(ScrollView, leaderBoardPanelScroller)
    SCENE_REF(Countdown, leaderBoardTimerText)
    SCENE_REF(Rows, leaderBoardMembersParent)
    SCENE_TEMPLATE(member)         // a TournamentMemberHelper
    SCENE_LIST(RewardRows, prizes) // for the first three
    SCENE_REF(TournamentMemberHelper, userLeaderBoardItem)
    SCENE_REF(Countdown, timeToStart) // until the tournament starts
    SCENE_VALUE(int, place, 0)        // the player's; 0 if he has no points

public:
    static inline Ref<TournamentUIHelper> instance;
    using SceneObject::SceneObject;

    const QString tournamentMainIconDefaultSprite = QStringLiteral("tokens/cup");

    Q_INVOKABLE void OnClickMainMenuTournamentButton();
    Q_INVOKABLE void OnClickOk(); // on the popup
    Q_INVOKABLE void Play();      // opens the online games
    Q_INVOKABLE void ChangeTournamentCupSprite();

    void ShowBoard();
    void ShowInfo();
    void LeaveBehind();                  // called when the tournament starts or ends
    void ShowPrizes(const board &shown); // in the main menu
    QString MainIcon() const;
    void Tell(const Words &words); // shows a notice with the tournament's badge

signals:
    void PlayAsked();                                      // opens the online games
    void SetupTournamentIconsInOtherLocations(bool state); // not for prices: see TournamentChanged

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

#pragma once

#include "core/records/ModelTypes.h"
#include "events/leaderboards/Board.h"
#include "hokm/rooms/RoomTypes.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "server/api/Post.h"

class TournamentUIHelper;

// The tournament of these days: whether it runs, who leads it, and the points that the player wins for it.
class TournamentManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(TournamentUIHelper, tournamentUIHelper)
    SCENE_TEMPLATE(tournamentBadgeObj)           // flies to its button at home when points have come
    SCENE_REF(SceneObject, tournamentLocation)   // that button
    SCENE_VALUE(bool, isTournamentActive, false) // there is one: it runs, has just ended or begins soon
    // --- how the server has dressed it; where there is no picture, the game has its own
    SCENE_VALUE(QString, startFaImageUrl, "")
    SCENE_VALUE(QString, startEnImageUrl, "")
    SCENE_VALUE(QString, mainPanelFaImageUrl, "")
    SCENE_VALUE(QString, mainPanelEnImageUrl, "")
    SCENE_VALUE(QString, rulesTextFa, "")
    SCENE_VALUE(QString, rulesTextEn, "")
    SCENE_VALUE(QString, endFaImageUrl, "")
    SCENE_VALUE(QString, endEnImageUrl, "")
    SCENE_VALUE(QString, badgeIconUrl, "")
    SCENE_VALUE(QString, endButtonTextFa, "")
    SCENE_VALUE(QString, endButtonTextEn, "")
    SCENE_VALUE(QString, endButtonLink, "")

public:
    static inline Ref<TournamentManager> instance;
    static const QString Board; // of the leaderboards
    using SceneObject::SceneObject;

    TournamentState tournamentState = TournamentState::None;
    board tournamentBoard;
    // Of what is given or staked.
    double inGameDonateTicketPercent = 0, inGameDonateCoinPercent = 0, inGameLosePercent = 0;

    static bool isTournamentRunning()
    {
        return instance && instance->tournamentState == TournamentState::Running;
    }
    // By the server's clock. None where it can't tell: then everything stays as it was.
    static std::optional<TournamentState> StateAt(const QDateTime &now, const QDateTime &start,
                                                  const QDateTime &end);

    int SecondsLeft() const; // until it ends, or begins

    void Init();
    void GetTournamentData(const Post::Callback &onDone, const Post::Callback &onError); // and decides anew
    // Throws when it is no such board.
    void GenerateBoard(const QString &reply);

    // Points for something that the player has done: "WinGame", "Shop_Coin". A booster multiplies them.
    void SetScoreWithPercent(int score, double percent, const QString &resourceName, bool show3dObjects);
    void SetScoreWithoutPercent(int score, const QString &resourceName, bool show3dObjects);
    // Something given to others: "TableDonate" or "Donate".
    void CountDonation(DonationType type, int amount, const QString &where);

protected:
    void Created() override { instance = this; }

private:
    // Something that brings points. Of what was given, the tournament says how much counts.
    struct Deed {
        int score = 0;
        DonationType given = DonationType::None;
        QString name;
        bool show3dObjects = false;

        void Fields(FieldList &list);
    };

    void Count(const Deed &deed);
    Task CountEarly();
    Task GetTournamentActivationData();
    Task Fetch(Post::Callback onDone, Post::Callback onError);
    void GetLeaderBoardMetaData(const nlohmann::json &data);
    void SetState(TournamentState state);
    void CountDown(int seconds);
    void TournamentFinished();
    Task Submit(int points, QString resourceName, bool show3dObjects);
    void ShowObject3ds();

    qint64 changesAt = 0; // by Clock::Passed()
    bool isTold = false;  // the server has told of it, and of the player's booster
};

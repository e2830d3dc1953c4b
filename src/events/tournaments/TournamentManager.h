#pragma once

#include "core/records/ModelTypes.h"
#include "events/leaderboards/Board.h"
#include "hokm/rooms/RoomTypes.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "server/api/Post.h"

class TournamentUIHelper;

// The current tournament: its state, its leaderboard, and the player's points.
class TournamentManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(TournamentUIHelper, tournamentUIHelper)
    SCENE_TEMPLATE(tournamentBadgeObj)           // flies to the button in the main menu
    SCENE_REF(SceneObject, tournamentLocation)   // this button
    SCENE_VALUE(bool, isTournamentActive, false) // running, about to start, or just ended
    // --- pictures and texts from the server; the game has its own pictures if one is missing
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
    static const QString Board; // the leaderboard's name
    using SceneObject::SceneObject;

    TournamentState tournamentState = TournamentState::None;
    board tournamentBoard;
    // How much of a donation or a lost stake counts as points.
    double inGameDonateTicketPercent = 0, inGameDonateCoinPercent = 0, inGameLosePercent = 0;

    static bool isTournamentRunning()
    {
        return instance && instance->tournamentState == TournamentState::Running;
    }
    // Uses the server's time. Returns nothing if that is unknown, and the state doesn't change then.
    static std::optional<TournamentState> StateAt(const QDateTime &now, const QDateTime &start,
                                                  const QDateTime &end);

    int SecondsLeft() const; // until the end, or until the start

    void Init();
    void GetTournamentData(const Post::Callback &onDone, const Post::Callback &onError); // updates the state
    // Throws if the response isn't a leaderboard.
    void GenerateBoard(const QString &reply);

    // Adds points for a deed such as "WinGame" or "Shop_Coin". A booster multiplies them.
    void SetScoreWithPercent(int score, double percent, const QString &resourceName, bool show3dObjects);
    void SetScoreWithoutPercent(int score, const QString &resourceName, bool show3dObjects);
    // Adds points for a donation, "TableDonate" or "Donate".
    void CountDonation(DonationType type, int amount, const QString &where);

protected:
    void Created() override { instance = this; }

private:
    // Something that earns points. For donations, the tournament defines how much of them counts.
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

    qint64 changesAt = 0; // by Clock::Monotonic()
    bool isTold = false;  // the tournament and the player's booster are known
};

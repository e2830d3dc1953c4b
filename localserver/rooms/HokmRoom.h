#pragma once

#include "RoomGame.h"

#include "hokm/rooms/RoomPropertyRecords.h"
#include "localserver/Events.h"
#include "localserver/api/Notices.h"
#include "localserver/edge/EdgeRooms.h"
#include "platform/ValueOr.h"
#include "platform/records/CompressedText.h"

#include <set>

// One room in which Zize is played. It seats who comes, fills up with computer players, leads the game,
// counts the time of each turn and plays for who is away; and writes all of it into the room's properties,
// from which the players' tables replay it. While nobody is there its time stands still.
class HokmRoom : public RoomMaster {
public:
    // From now on new rooms for games of Zize have one.
    static void ServeIn(EdgeRooms &rooms);

    // Throws a RoomRefusal when its properties describe no such room, or no game that can go on.
    HokmRoom(EdgeRooms &rooms, const QString &id, const KeptRoom *kept = nullptr);

    void Admit(const QString &player, const QString &given) override;
    QString Lock() const override { return lock; }
    void Entered(const QString &player, int joinOrder) override;
    void Lost(const QString &player) override;
    void Left(const QString &player) override;
    void Called(const QString &player, const Call &call) override;
    bool MayCallOthers(const QString &player, const Call &call) const override;
    void Pass() override;
    void Abandoned() override;
    bool NeedsPlayers() const override { return IsWaiting() && FreeSeats() > 0; }
    bool IsListed() const override;

private:
    struct Guest { // somebody who is there, or whose link is lost
        int joinOrder = 0;
        bool isHere = true;
        qint64 since = 0;
        int missed = 0; // turns in a row, though he is here
    };
    static constexpr int MostMissed = 3; // then a game that is there gives up its seat by itself
    using Parameters = std::vector<WireTree>;
    using Handler = void (HokmRoom::*)(const QString &player, const Parameters &parameters);

    void Open();
    void BeginByItself();
    static void Shorten(RoomOnlinePlayer &player);
    QString LockFor(const QString &password) const;
    std::optional<std::pair<int, int>> Fees() const; // from which to which, for as many points
    bool HasRightFee() const;
    void GoOn();
    void GoOnPlaying();
    template <class Record>
    Record Read(const char *key) const
    {
        return FromJson<Record>(Decompress(rooms.PropertiesOf(id).at(QString::fromLatin1(key))));
    }

    QString Property(const QString &key) const { return ValueOr(rooms.PropertiesOf(id), key); }

    // --- who is there
    bool IsWaiting() const { return room.RoomState == RoomState::Waiting; }
    bool IsSeated(const QString &player) const { return game && game->SeatOf(player) >= 0; }
    int FreeSeats() const;
    int ComputerPlayers() const; // before the game
    int Visitors() const;
    RoomOnlinePlayer *Find(const QString &player);
    const RoomOnlinePlayer *Creator() const;
    OnlinePlayerState StateOnEntry() const;
    void RemoveFromList(const QString &player);
    void SetPlayer(const QString &player, OnlinePlayerType type, OnlinePlayerState state);
    void SendAway(const QString &player);
    void NameCreator();

    // --- before the game
    void FillSeats();
    bool IsFull() const;
    void Expect(const Server::FriendInvited &invitation);
    bool ExpectsFriends() const;
    bool KeepsLastSeat() const;
    bool SeatComputerPlayer();
    quint8 FreeJoinOrder(int from) const;
    void CheckGuests();
    void Prepare();
    void Start();

    // --- the game
    void Play();
    void PlayNextHand();
    void Await(qint64 shown); // then somebody has to act
    qint64 TimeOf(int seat) const;
    void ActFor(int seat);
    void Miss(const QString &player);
    void Hear(const QString &player);
    void LetAct(int seat, const std::function<bool()> &act); // throws when it can't be
    void ShowAct(int seat, RoomGame::Phase before, int tricksBefore);
    void EndGame();
    void TellWinners();
    void DecidePredictions();
    bool IsWar() const; // of two clans
    bool CountWar(bool isOver) const;

    // --- what players call
    void OnPlayerJoinData(const QString &player, const Parameters &parameters);
    void OnPlayerSynced(const QString &player, const Parameters &parameters);
    void OnPlayerStartRoom(const QString &player, const Parameters &parameters);
    void OnPlayerRemoveFromWaitPanel(const QString &player, const Parameters &parameters);
    void OnChooseHokm(const QString &player, const Parameters &parameters);
    void OnPlayCard(const QString &player, const Parameters &parameters);
    void OnChooseCard(const QString &player, const Parameters &parameters);
    void OnChooseRemoveCard(const QString &player, const Parameters &parameters);
    void OnPredict(const QString &player, const Parameters &parameters);
    void OnDonate(const QString &player, const Parameters &parameters);
    void OnDonateCoin(const QString &player, const Parameters &parameters);
    void Donate(const QString &player, const Parameters &parameters, DonationType type);

    // --- what it tells
    template <class Record>
    void Write(const char *key, const Record &record)
    {
        changes[QString::fromLatin1(key)] = Compress(ToJson(record));
    }
    void WriteRoom() { Write("room_meta_data", room); }
    void WriteRound() { Write("room_round_data", game->Round()); }
    void WritePlayers() { Write("room_players_data", players); }
    void Publish();
    void CountTime();

    EdgeRooms &rooms;
    const QString id;
    RoomMetaData room;
    QString lock; // of its password; the room's record only tells that there is one
    RoomPlayersData players;
    RoomPlayerPredictionData predictions;
    RoomPlayerDonationData donations;
    std::optional<RoomGame> game;
    std::map<QString, Guest> guests;
    std::map<QString, qint64> sentAway; // who has to go, and when
    std::map<QString, int> departures;  // of each player, before the game
    std::set<QString> invited;          // by players who are here
    qint64 waitsUntil = 0;              // for them, since the first was invited
    std::set<QString> visitors;         // whoever has watched
    EdgeRooms::Properties changes;      // not told yet

    qint64 turnTime = 0, awayTime = 0;
    qint64 now = 0;       // the room's own time
    qint64 countedAt = 0; // by Clock::Passed()
    qint64 next = 0;      // when the room goes on: the next computer player, the start, the next hand
    std::array<qint64, 4> deadlines{}; // by seat
    const Server::Hears<Server::FriendInvited> invitations{ [this](const auto &each) { Expect(each); } };
};

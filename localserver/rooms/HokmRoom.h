#pragma once

#include "RoomGame.h"

#include "hokm/rooms/RoomPropertyRecords.h"
#include "localserver/Events.h"
#include "localserver/api/Notices.h"
#include "localserver/edge/EdgeRooms.h"
#include "platform/ValueOr.h"
#include "platform/records/CompressedText.h"

#include <set>

// A room for games of Zize. It seats players, adds computer players, leads the game, limits the time of each
// turn, and plays for those who are away. All of it is written to the room's properties, from which the
// players' games replay it. Its time stops while nobody is connected.
class HokmRoom : public RoomMaster {
public:
    // Gives every new room for Zize a master of this class.
    static void ServeIn(EdgeRooms &rooms);

    // Throws a RoomRefusal if the room's properties are invalid, or its game can't continue.
    HokmRoom(EdgeRooms &rooms, const QString &id, const StoredRoom *kept = nullptr);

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
    struct Guest { // a player who is connected, or may reconnect
        int joinOrder = 0;
        bool isHere = true;
        qint64 since = 0;
        int missed = 0; // turns in a row, although connected
    };
    static constexpr int MaxMissed = 3; // from then on he counts as away, and his game leaves the table
    using Parameters = std::vector<WireTree>;
    using Handler = void (HokmRoom::*)(const QString &player, const Parameters &parameters);

    void Open();
    void BeginByItself();
    static void Shorten(RoomOnlinePlayer &player);
    QString LockFor(const QString &password) const;
    std::optional<std::pair<int, int>> Fees() const; // lowest and highest, for this room's score
    bool HasRightFee() const;
    void Restore();
    void ResumeGame();
    template <class Record>
    Record Read(const char *key) const
    {
        return FromJson<Record>(Decompress(rooms.PropertiesOf(id).at(QString::fromLatin1(key))));
    }

    QString Property(const QString &key) const { return ValueOr(rooms.PropertiesOf(id), key); }

    // --- players
    bool IsWaiting() const { return room.RoomState == RoomState::Waiting; }
    bool IsSeated(const QString &player) const { return game && game->SeatOf(player) >= 0; }
    int FreeSeats() const;
    int ComputerPlayers() const; // in the waiting room
    int Visitors() const;
    RoomOnlinePlayer *Find(const QString &player);
    const RoomOnlinePlayer *Creator() const;
    OnlinePlayerState StateOnEntry() const;
    void RemoveFromList(const QString &player);
    void SetPlayer(const QString &player, OnlinePlayerType type, OnlinePlayerState state);
    void SendAway(const QString &player);
    void NameCreator();

    // --- the waiting room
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
    void Await(qint64 shown); // gives the next players their time to act, once this has been shown
    qint64 TimeOf(int seat) const;
    void ActFor(int seat);
    void Miss(const QString &player);
    void Hear(const QString &player);
    void LetAct(int seat, const std::function<bool()> &act); // throws if the act isn't allowed now
    void ShowAct(int seat, RoomGame::Phase before, int tricksBefore);
    void EndGame();
    void TellWinners();
    void DecidePredictions();
    bool IsWar() const; // between two clans
    bool CountWar(bool isOver) const;

    // --- remote calls from the players' games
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

    // --- the room's properties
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
    QString lock; // the hash of the password; the room's record only shows that there is one
    RoomPlayersData players;
    RoomPlayerPredictionData predictions;
    RoomPlayerDonationData donations;
    std::optional<RoomGame> game;
    std::map<QString, Guest> guests;
    std::map<QString, qint64> sentAway; // players being removed, and when they have to be gone
    std::map<QString, int> departures;  // how often each player has left the waiting room
    std::set<QString> invited;          // by players in this room
    qint64 waitsUntil = 0;              // for the invited ones, counted from the first invitation
    std::set<QString> visitors;         // everybody who has watched the game
    EdgeRooms::Properties changes;      // not published yet

    qint64 turnTime = 0, awayTime = 0;
    qint64 now = 0;       // the room's own clock, in milliseconds
    qint64 countedAt = 0; // Clock::Monotonic() at the last update of `now`
    qint64 readUntil = 0; // `now` at the last call of Pass(): what had arrived by then has been read since
    qint64 next = 0; // when the room continues: with another computer player, the start, or the next hand
    std::array<qint64, 4> deadlines{}; // of each seat
    const Server::Listener<Server::FriendInvited> invitations{ [this](const auto &each) { Expect(each); } };
};

#pragma once

#include "SeatOrder.h"
#include "core/config/AppSetting.h"
#include "hokm/deals/DuelDeal.h"
#include "hokm/deals/HakemDraw.h"
#include "online/room/PaidRooms.h"
#include "platform/SceneBinding.h"
#include "table/HokmHelper.h"

class LazyScreen;
struct OnlineGameModeData;
struct OnlineGameModeInfo;
struct PlayCard;
struct RoomMetaData;
struct RoomOnlinePlayer;
struct RoomPlayerDonationData;
struct RoomPlayerPredictionData;
struct RoomPlayersData;
struct RoomRoundData;
struct ShuffledCard;

// Runs a game against other people. The room decides who sits where, what is dealt, whose turn it is and what
// is played. Each of its decisions becomes a step at the table here, and the player's cards are sent to the
// room. Missed steps are replayed without animations. Implemented in one file per topic: OnlineHokmHelper,
// -Rooms, -Seats, -Start, -Hand, -End.
class OnlineHokmHelper : public HokmHelper {
    Q_OBJECT
    QML_ELEMENT
    SCENE_TEMPLATE(seatMarks)        // a player's status at his seat
    SCENE_REF(LazyScreen, seatSheet) // actions for the tapped player
    SCENE_VALUE(int, askedSeat, 0)
    SCENE_VALUE(QString, askedName, "")

public:
    static inline Ref<OnlineHokmHelper> Instance;
    using HokmHelper::HokmHelper;

    // --- settings from the server
    static constexpr AppSetting<int> PlayerTtl{ "vexanetwork_rejoin_time",
                                                60 }; // seconds for which a seat is kept
    static constexpr AppSetting<int> DuelPlayerTtl{ "vexanetwork_duel_rejoin_time", 60 };
    static constexpr AppSetting<int> RoomTtl{ "vexanetwork_room_ttl", 10 };
    static constexpr AppSetting<int> VisitorCount{ "visitor_count", 10 };
    static constexpr AppSetting<int> VisitorPredictFactor{ "visitor_predict_factor", 10 };
    static constexpr AppSetting<int> VexaNetworkVersion{ "vexa_network_version", 6 };
    static constexpr AppSetting<int> AiNotifyTime{ "ai_notify_time", 6000 }; // milliseconds
    static constexpr AppSetting<int> MinTimeToSpawnBot{ "online_min_ai_time", 70 };
    static constexpr AppSetting<int> TurnTime{ "turn_time", 5 };
    static constexpr AppSetting<int> VisitorReactionDelay{ "visitor_reaction_delay", 1000 }; // milliseconds
    static constexpr AppSetting<int> OnlineMaxLevelAi{ "online_max_level_ai", 10 };
    static constexpr AppSetting<bool> CanAllPlayerDonate{ "global_donate" };
    static constexpr AppSetting<bool> CanAllPlayerCoinDonate{ "global_donate_coin" };
    static std::vector<QString> DonateClients();

    static inline PaidRooms Paid{ "paid_room_id" };

    // --- joining a room; the result arrives as an event of the room
    struct RoomWish {
        QString name;
        QString password;
        QString id; // of the room to join
        bool create = false;
        bool joinAsVisitor = false;
    };
    static void VexaNetworkJoinRoom(const QString &gameMode);     // finds other players
    static void VexaNetworkJoinDuelRoom(const QString &gameMode); // the same for a duel
    static void VexaNetworkJoinOrCreateRoom(const RoomWish &wish);
    static void VexaNetworkCreateVipRoom(const OnlineGameModeData &room);
    static void VexaNetworkJoinVipRoom(const RoomWish &wish);
    static void VexaNetworkJoinLobby(); // the list of rooms
    static Task VexaNetworkJoinDuelVIP(QString gameMode, bool ignoreVip);

    // --- seats
    static bool IsDuel(); // the selected map is for two
    static bool CheckIsVisitor();
    static QString RoomId(); // empty outside a room
    // Returns the player's seat, -1 if he has none.
    int GetLocalIndex(const QString &playerId) const { return order.GetLocalIndex(playerId); }
    void ChangeIsBot(const QString &playerId, bool state); // the server plays for him
    Q_INVOKABLE void OpenPlayerPanel(int seat);            // called when a player is tapped
    Q_INVOKABLE void ReportUser(int seat);                 // for playing too slowly
    Q_INVOKABLE void SendFriendRequest(int seat);
    Q_INVOKABLE void ShowProfile(int seat);
    // Sends a recording of what he has said last.
    void ReportUserVoice(const QString &playerId, const QString &reason);

    // --- steps of the room's game, which run one after another
    Task InitStartGame(RoomMetaData room, std::vector<RoomOnlinePlayer> players); // in order of joining
    // The first hakem is drawn from the deck. Later ones are given by id; without one, the table's own is
    // kept.
    Task SetHakemInGame(bool first, QString hakemId, RoomMetaData room, std::vector<RoomOnlinePlayer> players,
                        ShuffledCard deck);
    Task GiveHokmHand(ShuffledCard deck); // five cards each
    Task GiveHand(ShuffledCard deck, KhalType khal);
    Task StartDuel();
    Task PlayCardInGame(::PlayCard play, QString nextPlayerId);
    Task SetHakemAndScores(bool isRejoin, RoomMetaData room, RoomRoundData round);
    void InitNewRound();
    void StopEndRoundRoutine(); // called when the room has started the next hand
    // The end of a game isn't bound to its room: the player can look at the result as long as he likes.
    bool IsEnding() const { return !ending.expired(); }
    Task EndGame(RoomMetaData room, RoomRoundData round, RoomPlayersData players,
                 RoomPlayerDonationData donations, RoomPlayerPredictionData predictions);

    // --- actions of the player
    void PlayCard(const Ref<CardHelper> &playedCard) override;
    void FreeHand(); // called when the room has processed the player's action
    void ShowTurn(); // called after catching up, which shows no turns
    void Stop() override;
    std::optional<DuelDeal> duel; // how a duel's cards are chosen

    // --- the fee
    // Returns whether the player can pay. Also pays, unless check is true; each room is paid for only once.
    bool PayPrice(const OnlineGameModeInfo &info, const QString &roomId, bool check);
    static void RefuseToPay(bool inCoins, int price); // offers the shop

    void Disconnect();             // the player continues offline
    void DisconnectedFromOnline(); // after a timeout

signals:
    void StartedNewRound(); // a hand is over, and the next one begins

protected:
    void Created() override { Instance = this; }

private:
    // --- the start
    void ShowHeader(const RoomMetaData &room);
    void PayRoomCost(const QString &roomId);
    void Pay(const OnlineGameModeInfo &info, const QString &roomId);
    void SeatPlayers(const RoomMetaData &room, const std::vector<RoomOnlinePlayer> &players);
    void SeatPlayer(int seat, const RoomOnlinePlayer &player, bool hidesBots);
    static bool CheckPurchase(int seat);
    Task SendReport(QString playerId);
    Task SendVoiceReport(QString playerId, QString reason);

    // --- a hand
    static bool IsCatchingUp();
    std::vector<DrawnCard> DrawnBy(const std::vector<RoomOnlinePlayer> &players,
                                   const ShuffledCard &deck) const;
    void BeginPlay();
    bool ChangeTurn(int seat);
    void StartTurn(int seat);
    Task OfferKick(int seat, int seconds);
    Task EndRound(int next);
    Task EndHand();
    bool IsNextHandTold() const;
    Task AwaitNextHand();
    Task CardsUp();
    void SetScores(const RoomRoundData &round);

    // --- the end
    Task Reward(OnlineGameModeInfo map, RoomPlayersData players);
    void CountResult(const OnlineGameModeInfo &map, bool won);
    void CountFairPlay(const RoomPlayersData &players);
    static bool MayClaimCups(const RoomPlayersData &players);
    int GiveReward(const OnlineGameModeInfo &map, const RoomPlayersData &players);
    static QString AnalyticsName();

    SeatOrder order;
    TaskHandle C_EndRound;
    TaskHandle C_kickPlayer;
    TaskHandle nextHand;
    std::weak_ptr<void> ending;
    bool roomIsAhead = false; // the room has started a hand that the table hasn't
    int playedHand = 0;       // the room's number of the last hand
};

#pragma once

#include "SeatOrder.h"
#include "core/config/AppSetting.h"
#include "hokm/deals/DuelDeal.h"
#include "hokm/deals/HakemDraw.h"
#include "online/room/PaidRooms.h"
#include "platform/SceneBinding.h"
#include "table/HokmHelper.h"

class Later;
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

// Leads a game among people. The room decides who sits where, what is dealt, whose turn it is and what is
// played; here each of its decisions becomes a step of the table, and the player's own cards go to the room.
// What is only caught up with happens at once.
// Its operations stand in one file a topic: OnlineHokmHelper, -Rooms, -Seats, -Start, -Hand, -End.
class OnlineHokmHelper : public HokmHelper {
    Q_OBJECT
    QML_ELEMENT
    SCENE_TEMPLATE(seatMarks)   // what a seat tells of its player, beside his looks
    SCENE_REF(Later, seatSheet) // what can be done about him
    SCENE_VALUE(int, askedSeat, 0)
    SCENE_VALUE(QString, askedName, "")

public:
    static inline Ref<OnlineHokmHelper> Instance;
    using HokmHelper::HokmHelper;

    // --- what the server has set
    static constexpr AppSetting<int> PlayerTtl{ "vexanetwork_rejoin_time",
                                                60 }; // seconds that a seat is kept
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

    // --- into a room. What comes of it is told by the room's events.
    struct RoomWish {
        QString name;
        QString password;
        QString id; // of the room to join
        bool create = false;
        bool joinAsVisitor = false;
    };
    static void VexaNetworkJoinRoom(const QString &gameMode);     // with whoever plays there
    static void VexaNetworkJoinDuelRoom(const QString &gameMode); // the same for a duel
    static void VexaNetworkJoinOrCreateRoom(const RoomWish &wish);
    static void VexaNetworkCreateVipRoom(const OnlineGameModeData &room);
    static void VexaNetworkJoinVipRoom(const RoomWish &wish);
    static void VexaNetworkJoinLobby(); // the list of rooms
    static Task VexaNetworkJoinDuelVIP(QString gameMode, bool ignoreVip);

    // --- seats
    static bool IsDuel(); // the player's table is for two
    static bool CheckIsVisitor();
    static QString RoomId(); // empty outside
    // -1 when he has none.
    int GetLocalIndex(const QString &playerId) const { return order.GetLocalIndex(playerId); }
    void ChangeIsBot(const QString &playerId, bool state); // the room plays for him, or no longer
    Q_INVOKABLE void OpenPlayerPanel(int seat);            // its player was tapped
    Q_INVOKABLE void ReportUser(int seat);                 // he plays too slowly
    Q_INVOKABLE void SendFriendRequest(int seat);
    Q_INVOKABLE void ShowProfile(int seat);
    // What he has said last goes with it.
    void ReportUserVoice(const QString &playerId, const QString &reason);

    // --- steps of the room's game, one after the other
    Task InitStartGame(RoomMetaData room, std::vector<RoomOnlinePlayer> players); // by the order of joining
    // The first hakem is drawn from the deck; a later one is named by his id, or is the one the table has.
    Task SetHakemInGame(bool first, QString hakemId, RoomMetaData room, std::vector<RoomOnlinePlayer> players,
                        ShuffledCard deck);
    Task GiveHokmHand(ShuffledCard deck); // five cards each
    Task GiveHand(ShuffledCard deck, KhalType khal);
    Task StartDuel();
    Task PlayCardInGame(::PlayCard play, QString nextPlayerId);
    Task SetHakemAndScores(bool isRejoin, RoomMetaData room, RoomRoundData round);
    void InitNewRound();
    void StopEndRoundRoutine(); // the room is already at its next hand
    // It outlives its room: the player looks at the result for as long as he likes.
    bool IsEnding() const { return !ending.expired(); }
    Task EndGame(RoomMetaData room, RoomRoundData round, RoomPlayersData players,
                 RoomPlayerDonationData donations, RoomPlayerPredictionData predictions);

    // --- what the player does
    void PlayCard(const Ref<CardHelper> &playedCard) override;
    void FreeHand(); // the room has decided about what he wanted
    void ShowTurn(); // what is only caught up with shows none
    void Stop() override;
    std::optional<DuelDeal> duel; // how the hands of a duel come about

    // --- the fee
    // Whether he can pay; unless it is only checked, he has paid then. A room is paid for once.
    bool PayPrice(const OnlineGameModeInfo &info, const QString &roomId, bool check);
    static void RefuseToPay(bool inCoins, int price); // leads him to the shop

    void Disconnect();             // the player goes on without the network
    void DisconnectedFromOnline(); // it has failed

signals:
    void StartedNewRound(); // a hand is over, and the game goes on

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
    bool roomIsAhead = false; // it has begun a hand that the table doesn't know yet
    int playedHand = 0;       // by the number that the room gives it
};

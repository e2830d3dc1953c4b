#pragma once

#include "hokm/ai/HokmAi.h"
#include "hokm/deals/DealSource.h"
#include "hokm/deals/DuelDeal.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "hokm/rooms/RoomRoundData.h"
#include "net/connection/records/ConnectionRecords.h"
#include "net/connection/records/PacketsConverterUtil.h"
#include "platform/records/CompressedText.h"

#include <gtest/gtest.h>

// What one player's game receives about a room, and the table that results from it. Plays with only that
// information.
class RoomView {
public:
    explicit RoomView(const QString &player) : player(player) {}

    void Hear(const VNRPlexoConnection::VexaNetworkOutgoingPacket &packet)
    {
        using namespace VNRPlexoConnection;
        using enum OutgoingPacketActions;
        using Util = PacketsConverterUtil;
        if (packet.Action == CreateRoom || packet.Action == JoinRoom) {
            if (id.isEmpty())
                Enter(*Util::PayloadOf<RoomCacheResponsePacket>(packet));
        } else if (packet.Action == RoomPropertiesUpdate) {
            const auto notice = Util::PayloadOf<RoomPropertiesResponsePacket>(packet);
            for (const auto &[key, value] : *notice->RoomProperties)
                properties[key] = value;
        } else if (packet.Action == ConnectWithRemoteConfig) {
            const auto config = Util::PayloadOf<RemoteConfigPacket>(packet);
            if (config->RoomCacheData)
                Enter(*config->RoomCacheData);
        } else if (int(packet.Action) < 0) {
            const auto error = Util::PayloadOf<ErrorPacket>(packet);
            refusal = error ? error->Code : 0;
        }
    }

    void Enter(const VNRPlexoConnection::RoomCacheResponsePacket &room)
    {
        id = room.Id;
        properties = *room.Properties;
    }

    RoomMetaData Room() const { return Read<RoomMetaData>("room_meta_data"); }
    RoomRoundData Round() const { return Read<RoomRoundData>("room_round_data"); }
    std::vector<RoomOnlinePlayer> Players() const
    {
        return Read<RoomPlayersData>("room_players_data").OnlinePlayers;
    }
    const RoomOnlinePlayer *Find(const QString &other) const
    {
        static std::vector<RoomOnlinePlayer> players;
        players = Players();
        const auto found = std::ranges::find(players, other, &RoomOnlinePlayer::PlayerId);
        return found == players.end() ? nullptr : &*found;
    }

    template <class Record>
    Record Read(const char *key) const
    {
        static std::pair<QString, Record> last; // most values are read repeatedly
        const QString &text = properties.at(QString::fromLatin1(key));
        if (text != last.first)
            last = { text, FromJson<Record>(Decompress(text)) };
        return last.second;
    }

    // The table that results from the records since the deal of this hand.
    struct Replay {
        HokmTable table;
        std::optional<DuelDeal> duel;

        int SeatOf(const QString &id) const
        {
            return int(std::ranges::find(table.seats, id, &HokmSeat::id) - table.seats.begin());
        }
    };
    Replay Table() const;

    // The request that is due now, if it is this player's turn.
    std::optional<VNRPlexoConnection::RpcRequestPacket> Act() const;

    const QString player;
    QString id;
    std::map<QString, QString> properties;
    int refusal = 0;

private:
    static VNRPlexoConnection::RpcRequestPacket Call(const QString &room, const char *name,
                                                     std::vector<WireTree> parameters)
    {
        return { .Action = VNRPlexoConnection::RpcActions::MasterClient,
                 .RoomId = room,
                 .FunctionName = QString::fromLatin1(name),
                 .FunctionParameters = std::move(parameters) };
    }
};

inline RoomView::Replay RoomView::Table() const
{
    const RoomMetaData room = Room();
    const RoomRoundData round = Round();
    Replay replay;
    HokmTable &table = replay.table;
    const auto &players = room.OrderedRoomOnlinePlayers;
    table.SetPlayersCount(int(players.size()));
    for (size_t i = 0; i < players.size(); ++i)
        table.seats.at(players.size() == 4 ? i : 2 * i).id = players[i].PlayerId;
    table.hakemNum = replay.SeatOf(round.HakemPlayerId);
    const auto &cards = *room.ShuffledCards.at(round.TeamARoundScore + round.TeamBRoundScore + 1).CardsIndex;
    const std::vector<int> deck(cards.begin(), cards.end());
    const auto hands = HandsOf(deck, table, table.hakemNum);
    for (HokmSeat &seat : table.seats) {
        for (const int card : hands.at(seat.index))
            seat.cards.push_back(CardAt(card));
    }
    const auto hokm = *EnumFrom<KhalType>(round.CurrentSymbol);
    if (players.size() == 2)
        replay.duel.emplace(deck);
    if (hokm <= KhalType::WaitingForHokm)
        return replay;
    table.hokm = hokm;
    table.isHokmed = true;
    for (const PlayCard &card : round.RemovedCards)
        EXPECT_TRUE(replay.duel->RemoveCard(table, replay.SeatOf(card.PlayedAs), card.CardIndex));
    for (const PlayCard &card : round.ChosenCards)
        EXPECT_TRUE(replay.duel->ChooseCard(table, replay.SeatOf(card.PlayedAs), card.CardIndex));
    if (replay.duel && !round.IsDuelStarted)
        return replay;
    table.BeginPlay();
    table.PassTurn(table.hakemNum);
    for (const PlayCard &card : round.PlayCards) {
        EXPECT_GT(table.Play(replay.SeatOf(card.PlayedAs), CardAt(card.CardIndex)), PlayKind::Refused);
        int next = table.SeatAfter(table.activePlayer);
        if (table.PassTurn(next)) {
            next = table.Winner();
            table.ClearTrick();
            table.PassTurn(next);
        }
        EXPECT_EQ(table.seats.at(next).id, card.NextPlayer);
    }
    return replay;
}

inline std::optional<VNRPlexoConnection::RpcRequestPacket> RoomView::Act() const
{
    if (id.isEmpty() || Room().RoomState != RoomState::Started)
        return {};
    const RoomRoundData round = Round();
    const auto hokm = *EnumFrom<KhalType>(round.CurrentSymbol);
    if (hokm == KhalType::WaitingForHokm && round.HakemPlayerId != player)
        return {};
    Replay replay = Table();
    HokmTable &table = replay.table;
    const int seat = replay.SeatOf(player);
    auto &cards = table.seats.at(seat).cards;
    if (hokm == KhalType::WaitingForHokm)
        return Call(id, "OnChooseHokm",
                    { ToTree(player), ToTree(HokmAi::ChooseHokm({ cards.begin(), cards.begin() + 5 })) });
    const auto call = [&](const char *name, int card, int trick = 255) {
        return Call(id, name,
                    { ToTree(ToJson(PlayCard{ .PlayedAs = player,
                                              .PlayedBy = QString(),
                                              .CardIndex = quint8(card),
                                              .SetIndex = quint8(trick),
                                              .RoundIndex = round.Round })) });
    };
    if (replay.duel && replay.duel->NeedRemoveCards(table, seat) > 0)
        return call("OnChooseRemoveCard", HokmAi::ChooseRemoveCard(cards, hokm).index);
    if (replay.duel && !round.IsDuelStarted) {
        if (replay.duel->Chooser(table) != seat)
            return {};
        return call("OnChooseCard", replay.duel->Pair().at(0));
    }
    if (table.HandIsOver() || table.activePlayer != seat)
        return {};
    return call("OnPlayCard", HokmAi(table).ChooseCard().index, table.SumRound() + 1);
}

#include "HokmRoom.h"

#include "Pace.h"
#include "Results.h"
#include "SpectatorEvents.h"

#include "core/records/MapType.h"
#include "localserver/Events.h"
#include "platform/Random.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using enum RoomGame::Phase;

// What the room does by itself: it fills the seats, starts the game, and leads it to its end.

namespace {

constexpr int FirstOrderOfComputers = 50; // after all people

bool IsComputer(const QString &player)
{
    return player.startsWith(u"bot_"_s);
}

}

// --- the waiting room

// A player has his seat from the moment he connects, even before his game has sent his data.
void HokmRoom::FillSeats()
{
    if (now < next)
        return;
    if (IsFull()) {
        if (!room.StartRoomManually && !ExpectsFriends())
            Prepare();
    } else if (room.HaveAi && !IsWar() && !KeepsLastSeat() && SeatComputerPlayer()) {
        next = now + Random::Int(Pace::NextBotFrom, Pace::NextBotTo);
    }
}

bool HokmRoom::IsFull() const
{
    return int(players.OnlinePlayers.size()) == room.PlayersCount &&
           std::ranges::all_of(guests, [this](const auto &guest) {
               return std::ranges::find(players.OnlinePlayers, guest.first, &RoomOnlinePlayer::PlayerId) !=
                      players.OnlinePlayers.end();
           });
}

void HokmRoom::Expect(const Server::FriendInvited &invitation)
{
    if (invitation.room != id || !guests.contains(invitation.host))
        return;
    if (invited.empty())
        waitsUntil = now + Pace::Invitation;
    invited.insert(invitation.player);
}

// Leaves a seat free for an invited friend, so that the host sees that he is missing and can still leave.
bool HokmRoom::KeepsLastSeat() const
{
    return ExpectsFriends() && int(players.OnlinePlayers.size()) == room.PlayersCount - 1;
}

// Computer players leave when invited friends arrive.
bool HokmRoom::ExpectsFriends() const
{
    return now < waitsUntil && FreeSeats() > 0 &&
           std::ranges::any_of(invited, [this](const QString &each) { return !guests.contains(each); });
}

bool HokmRoom::SeatComputerPlayer()
{
    if (ComputerPlayers() >= FreeSeats())
        return false;
    RoomOnlinePlayer bot{ .Name = u"Guest"_s + QString::number(Random::Int(1000, 9999)), .Avatar = 43 };
    if (!room.GeneratedBots.empty()) {
        bot = std::move(room.GeneratedBots.front());
        room.GeneratedBots.erase(room.GeneratedBots.begin());
    }
    if (!IsComputer(bot.PlayerId) || Find(bot.PlayerId))
        bot.PlayerId = u"bot_"_s + QString::number(Random::Int(100'000'000, 999'999'999)) + u"AAA"_s;
    bot.FirstJoinOrder = FreeJoinOrder(FirstOrderOfComputers);
    bot.PlayerType = OnlinePlayerType::Bot;
    bot.PlayerState = OnlinePlayerState::Synced;
    players.OnlinePlayers.push_back(bot);
    WritePlayers();
    return true;
}

// Unique, because it decides the seats and the column of the deck.
quint8 HokmRoom::FreeJoinOrder(int from) const
{
    quint8 order = quint8(std::clamp(from, 1, 255));
    while (std::ranges::find(players.OnlinePlayers, order, &RoomOnlinePlayer::FirstJoinOrder) !=
           players.OnlinePlayers.end())
        order = quint8(order % 255 + 1);
    return order;
}

void HokmRoom::CheckGuests()
{
    QStringList leaving;
    for (const auto &[player, guest] : guests) {
        const auto sent = sentAway.find(player);
        const bool isUnknown =
            !Find(player) && sent == sentAway.end() && readUntil - guest.since > Pace::Introduction;
        if (isUnknown || (sent != sentAway.end() && now >= sent->second))
            leaving.append(player);
    }
    for (const QString &player : leaving)
        rooms.TakeOut(id, player);
}

void HokmRoom::Prepare()
{
    auto seated = players.OnlinePlayers;
    std::ranges::sort(seated, {}, &RoomOnlinePlayer::FirstJoinOrder);
    RoomGame::Prepare(room, seated);
    room.GeneratedBots.clear();
    room.RoomState = RoomState::Preparing;
    game.emplace(room);
    next = now + Pace::Ready;
    WriteRoom();
}

void HokmRoom::Start()
{
    room.RoomState = RoomState::Started;
    if (IsWar()) {
        const bool counts = CountWar(false);
        for (RoomOnlinePlayer &player : players.OnlinePlayers)
            player.CanClaimDuelCups = counts;
        WritePlayers();
    }
    WriteRoom();
    WriteRound();
    for (const auto &[player, guest] : guests) {
        if (!guest.isHere)
            SetPlayer(player, OnlinePlayerType::Bot, OnlinePlayerState::Left);
    }
    if (!room.HaveVisitor)
        rooms.Hide(id);
    Await(Pace::Seating + Pace::DrawnCard * game->CardsDrawn() + Pace::FirstCards);
}

// --- the game

void HokmRoom::Play()
{
    if (game->CurrentPhase() == HandOver) {
        if (now >= next)
            PlayNextHand();
        return;
    }
    for (const int seat : game->Awaited()) {
        // After a delay of the server, a connected player's act may have arrived in time and still be unread.
        const auto guest = guests.find(game->PlayerAt(seat));
        const bool isHere = guest != guests.end() && guest->second.isHere;
        if ((isHere ? readUntil : now) >= deadlines.at(seat))
            ActFor(seat);
    }
}

void HokmRoom::PlayNextHand()
{
    game->NextHand();
    WriteRound();
    if (game->CurrentPhase() == Over)
        EndGame();
    else
        Await(Pace::NewHand);
}

void HokmRoom::Await(qint64 shown)
{
    for (const int seat : game->Awaited())
        deadlines.at(seat) = now + shown + TimeOf(seat);
}

qint64 HokmRoom::TimeOf(int seat) const
{
    const auto guest = guests.find(game->PlayerAt(seat));
    if (guest == guests.end()) // a computer player, or a player who has left
        return Random::Int(Pace::QuickThought, Pace::LongThought);
    const bool isAwaited = guest->second.isHere && guest->second.missed < MaxMissed;
    return isAwaited ? turnTime + Pace::Network : awayTime;
}

void HokmRoom::ActFor(int seat)
{
    const QString player = game->PlayerAt(seat);
    if (game->CurrentPhase() == Tricks)
        Miss(player);
    if (game->CurrentPhase() == Hokm && guests.contains(player)) // his time to choose is over
        rooms.SendData(id, player,
                       Compress(ToJson(RoomNotifyData{ .Type = RoomNotifyType::DisableHokmUI })).toUtf8());
    LetAct(seat, [&] {
        game->ActFor(seat, IsComputer(player) ? player : id);
        return true;
    });
}

// If a connection fails just as a player joins, his game may not know that it is in the room: it stays
// connected but never plays. After some missed turns he counts as away.
void HokmRoom::Miss(const QString &player)
{
    const auto guest = guests.find(player);
    if (guest != guests.end() && guest->second.isHere && ++guest->second.missed == MaxMissed)
        SetPlayer(player, OnlinePlayerType::Bot, OnlinePlayerState::Left);
}

void HokmRoom::Hear(const QString &player)
{
    const auto guest = guests.find(player);
    if (guest != guests.end() && std::exchange(guest->second.missed, 0) >= MaxMissed && IsSeated(player))
        SetPlayer(player, OnlinePlayerType::Player, OnlinePlayerState::Synced);
}

// The next turn begins once the tables have shown this one.
void HokmRoom::ShowAct(int seat, RoomGame::Phase before, int tricksBefore)
{
    WriteRound();
    const RoomGame::Phase phase = game->CurrentPhase();
    const int tricks = game->Round().TeamASetScore + game->Round().TeamBSetScore;
    const bool endsTrick = tricks > tricksBefore;
    if (phase == HandOver)
        next = now + Pace::Trick + Pace::Hand + (tricks < 13 ? Pace::OpenCards : 0);
    else if (before == Hokm)
        Await(Pace::OtherCards);
    else if (before == Choices)
        Await(Pace::Choice);
    else if (before != phase) // the last discard was made
        Await(Pace::Choice);
    else if (phase == Tricks)
        Await(endsTrick ? Pace::Trick : Pace::Card);
    else if (!guests.contains(
                 game->PlayerAt(seat))) // a computer player's next discard; people have one limit for all
        deadlines.at(seat) = now + TimeOf(seat);
}

bool HokmRoom::IsWar() const
{
    return Property(u"category_type"_s).toInt() == int(MapType::ClanWars) && room.PlayersCount == 2;
}

// Call it once for the start and once for the end: the clans count each call.
bool HokmRoom::CountWar(bool isOver) const
{
    return Answered(
               Server::WarFought{ .players = { game->PlayerAt(0), game->PlayerAt(2) }, // they sit opposite
                                  .points = { game->Round().TeamARoundScore, game->Round().TeamBRoundScore },
                                  .isOver = isOver })
        .counts;
}

void HokmRoom::DecidePredictions()
{
    const RoomRoundData &round = game->Round();
    const TeamType winner = round.TeamARoundScore > round.TeamBRoundScore ? TeamType::TeamA : TeamType::TeamB;
    for (const RoomPlayerPrediction &each : predictions.RoomPlayerPredictions)
        Server::Publish(
            Server::PredictionDecided{ id, each.PlayerId, each.CupValue, each.Prediction == winner });
}

// Plays the game to its end, so that predictions are decided.
void HokmRoom::Abandoned()
{
    if (room.RoomState != RoomState::Started || predictions.RoomPlayerPredictions.empty())
        return;
    while (game->CurrentPhase() != Over) {
        if (game->CurrentPhase() == HandOver)
            game->NextHand();
        else
            game->ActFor(game->Awaited().at(0), id);
    }
    DecidePredictions();
}

// Players who have left win nothing.
void HokmRoom::TellWinners()
{
    const RoomRoundData &round = game->Round();
    const int apart = room.PlayersCount == 4 ? 1 : 2; // two players have seats 0 and 2
    const int first = round.TeamARoundScore > round.TeamBRoundScore ? 0 : apart;
    for (int seat = first; seat < 4; seat += 2 * apart) {
        const RoomOnlinePlayer *winner = Find(game->PlayerAt(seat));
        if (winner && guests.contains(winner->PlayerId) && (!IsWar() || winner->CanClaimDuelCups))
            Server::Publish(Server::GameWon{ winner->PlayerId, Property(u"game_mode"_s), room.PlayersCount,
                                             room.RoomCondition, room.RoomFee });
    }
}

void HokmRoom::EndGame()
{
    TellWinners();
    if (IsWar() && std::ranges::any_of(players.OnlinePlayers, &RoomOnlinePlayer::CanClaimDuelCups))
        CountWar(true);
    DecidePredictions();
    room.RoomState = RoomState::Ended;
    WriteRoom();
    rooms.Hide(id);
    rooms.Close(id);
}

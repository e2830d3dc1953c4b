#include "HokmRoom.h"

#include "Pace.h"
#include "PlayerIntroduced.h"
#include "SpectatorEvents.h"

#include "hokm/rooms/Spectators.h"
#include "localserver/Configuration.h"
#include "localserver/Events.h"
#include "localserver/api/Leaderboards.h"
#include "platform/Clock.h"

#include <algorithm>

using namespace Qt::StringLiterals;

// Remote calls from the players' games. They can't be trusted: invalid or late ones are logged and ignored.

namespace {

constexpr size_t MaxDonations = 200;
constexpr qsizetype MaxNameLength = 60, MaxHistoryLength = 8000;

template <class T>
T Get(const std::vector<WireTree> &parameters, size_t index)
{
    return parameters.at(index).Root().Get<T>();
}

void Check(bool holds, const char *otherwise)
{
    if (!holds)
        throw std::invalid_argument(otherwise);
}

// The first parameter of most calls is the caller's id.
void CheckCaller(const QString &player, const std::vector<WireTree> &parameters)
{
    Check(Get<QString>(parameters, 0) == player, "the call names another player");
}

PlayCard CardOf(const QString &player, const std::vector<WireTree> &parameters)
{
    const auto card = FromJson<PlayCard>(Get<QString>(parameters, 0));
    Check(card.PlayedAs == player, "the card is played for another player");
    return card;
}
}

// These texts are sent to all other players.
void HokmRoom::Shorten(RoomOnlinePlayer &player)
{
    for (QString *text : { &player.PlayerId, &player.Name, &player.ClanId, &player.ClientVersion })
        text->truncate(MaxNameLength);
    if (player.GameHistory && ToJson(*player.GameHistory).size() > MaxHistoryLength)
        player.GameHistory = {};
}

void HokmRoom::Called(const QString &player, const Call &call)
{
    static const std::map<QString, Handler> handlers = {
        { u"OnPlayerJoinData"_s, &HokmRoom::OnPlayerJoinData },
        { u"OnPlayerSynced"_s, &HokmRoom::OnPlayerSynced },
        { u"OnPlayerStartRoom"_s, &HokmRoom::OnPlayerStartRoom },
        { u"OnPlayerRemoveFromWaitPanel"_s, &HokmRoom::OnPlayerRemoveFromWaitPanel },
        { u"OnChooseHokm"_s, &HokmRoom::OnChooseHokm },
        { u"OnPlayCard"_s, &HokmRoom::OnPlayCard },
        { u"OnChooseCard"_s, &HokmRoom::OnChooseCard },
        { u"OnChooseRemoveCard"_s, &HokmRoom::OnChooseRemoveCard },
        { u"OnPredict"_s, &HokmRoom::OnPredict },
        { u"OnDonate"_s, &HokmRoom::OnDonate },
        { u"OnDonateCoin"_s, &HokmRoom::OnDonateCoin },
    };
    CountTime();
    Hear(player);
    try {
        const Handler handler = handlers.at(call.FunctionName);
        (this->*handler)(player, call.FunctionParameters ? *call.FunctionParameters : Parameters());
    } catch (const std::exception &problem) {
        qInfo("room %s: ignored %s from %s: %s", qPrintable(id), qPrintable(call.FunctionName.left(40)),
              qPrintable(player), problem.what());
    }
    Publish();
}

// In calls between players, the last parameter is the caller's id.
bool HokmRoom::MayCallOthers(const QString &player, const Call &call) const
{
    try {
        return call.FunctionParameters->back().Root().Get<QString>() == player;
    } catch (const std::exception &) {
        return false;
    }
}

void HokmRoom::OnPlayerJoinData(const QString &player, const Parameters &parameters)
{
    auto data = FromJson<RoomOnlinePlayer>(Get<QString>(parameters, 0));
    Check(data.PlayerId == player, "the data is about another player");
    Check(!sentAway.contains(player), "the player was removed from the room");
    Shorten(data);
    data = Answered(Server::PlayerIntroduced{ data }).player;
    data.PlayerType = IsWaiting() || IsSeated(player) ? OnlinePlayerType::Player : OnlinePlayerType::Visitor;
    data.PlayerState = StateOnEntry();
    data.CanClaimDuelCups = false; // only the room decides about it
    if (RoomOnlinePlayer *listed = Find(player)) {
        data.FirstJoinOrder = listed->FirstJoinOrder;
        data.CanClaimDuelCups = listed->CanClaimDuelCups;
        *listed = data;
    } else {
        data.FirstJoinOrder = FreeJoinOrder(guests.at(player).joinOrder);
        players.OnlinePlayers.push_back(data);
        NameCreator(); // the creator may have left in the meantime
    }
    if (data.PlayerType == OnlinePlayerType::Visitor)
        data.GameHistory = {}; // only needed for dealing cards, and long for the others to download
    if (data.PlayerType == OnlinePlayerType::Visitor && visitors.insert(player).second && game) {
        game->CountVisitors(game->Round().VisitorsUniqueCounter + 1);
        WriteRound();
        Server::Publish(Server::GameWatched{ player });
    }
    WritePlayers();
    if (IsWaiting() && IsFull())
        next = std::min(next, now + Pace::NextBotTo);
}

void HokmRoom::OnPlayerSynced(const QString &player, const Parameters &parameters)
{
    CheckCaller(player, parameters);
    if (const RoomOnlinePlayer *listed = Find(player))
        SetPlayer(player, listed->PlayerType, OnlinePlayerState::Synced);
}

void HokmRoom::OnPlayerStartRoom(const QString &player, const Parameters &parameters)
{
    CheckCaller(player, parameters);
    Check(IsWaiting() && room.StartRoomManually && Creator() && Creator()->PlayerId == player,
          "the player can't start this room");
    while (room.HaveAi && SeatComputerPlayer()) {
    }
    Check(IsFull(), "players are missing");
    Prepare();
}

void HokmRoom::OnPlayerRemoveFromWaitPanel(const QString &player, const Parameters &parameters)
{
    CheckCaller(player, parameters);
    const QString removed = Get<QString>(parameters, 1);
    Check(IsWaiting() && room.StartRoomManually && Creator() && Creator()->PlayerId == player &&
              removed != player && Find(removed),
          "the player can't remove this one");
    SendAway(removed);
}

// Shows the player a message, after which his game leaves. If it doesn't, the room removes him.
void HokmRoom::SendAway(const QString &player)
{
    room.KickedPlayerInWaiting.push_back(player);
    WriteRoom();
    RemoveFromList(player);
    next = std::max(next, now + Pace::FirstBotFrom); // leaves the seat free for others for a while
    if (!guests.contains(player))
        return;
    sentAway[player] = now + Pace::Message;
    const PlayerMessageData message{ .Type = MessageType::Panel,
                                     .Level = MessageLevel::Warning,
                                     .TextPayloadEn = u"You were removed from this table"_s,
                                     .TextPayloadFa = u"از این میز حذف شدی"_s,
                                     .KickPlayerOut = true };
    rooms.SetPlayerProperties(id, player, { { u"player_message_data"_s, Compress(ToJson(message)) } });
}

void HokmRoom::LetAct(int seat, const std::function<bool()> &act)
{
    const RoomGame::Phase before = game->CurrentPhase();
    const int tricks = game->Round().TeamASetScore + game->Round().TeamBSetScore;
    Check(room.RoomState == RoomState::Started && act(), "not possible now");
    ShowAct(seat, before, tricks);
}

void HokmRoom::OnChooseHokm(const QString &player, const Parameters &parameters)
{
    CheckCaller(player, parameters);
    Check(IsSeated(player), "the player has no seat");
    const int seat = game->SeatOf(player);
    LetAct(seat, [&] { return game->ChooseHokm(seat, Get<KhalType>(parameters, 1)); });
}

void HokmRoom::OnPlayCard(const QString &player, const Parameters &parameters)
{
    const PlayCard card = CardOf(player, parameters);
    Check(IsSeated(player), "the player has no seat");
    const int seat = game->SeatOf(player);
    LetAct(seat, [&] { return game->Play(seat, card, player); });
}

void HokmRoom::OnChooseCard(const QString &player, const Parameters &parameters)
{
    const PlayCard card = CardOf(player, parameters);
    Check(IsSeated(player), "the player has no seat");
    const int seat = game->SeatOf(player);
    LetAct(seat, [&] { return game->Choose(seat, card.CardIndex, player); });
}

void HokmRoom::OnChooseRemoveCard(const QString &player, const Parameters &parameters)
{
    const PlayCard card = CardOf(player, parameters);
    Check(IsSeated(player), "the player has no seat");
    const int seat = game->SeatOf(player);
    LetAct(seat, [&] { return game->Discard(seat, card.CardIndex, player); });
}

void HokmRoom::OnPredict(const QString &player, const Parameters &parameters)
{
    CheckCaller(player, parameters);
    const auto team = Get<TeamType>(parameters, 1);
    const auto &made = predictions.RoomPlayerPredictions;
    Check(team == TeamType::TeamA || team == TeamType::TeamB, "unknown team");
    Check(room.RoomState == RoomState::Started && room.HaveVisitor && room.PredictAmount > 0 &&
              !IsSeated(player) && Find(player),
          "the player can't predict here");
    // Once a hand is over, it may have decided the game.
    Check((room.LastPredictRound <= 0 || game->Round().Round <= room.LastPredictRound) &&
              game->CurrentPhase() < RoomGame::Phase::HandOver,
          "it's too late to predict");
    Check(std::ranges::find(made, player, &RoomPlayerPrediction::PlayerId) == made.end(),
          "the player has already predicted");
    const int price = Spectators::PredictionPrice(room, Configuration::Setting("visitor_predict_factor"));
    Check(price == 0 || Answered(Server::PredictionMade{ player, price }).canPay,
          "the player can't pay for it");
    const auto fees = Fees();
    predictions.RoomPlayerPredictions.push_back(
        { .PlayerId = player,
          .Round = game->Round().Round,
          .Prediction = team,
          .CupValue =
              Spectators::PredictionPrize(room, game->Round(), team, fees ? fees->first : room.RoomFee) });
    Write("room_players_prediction_data", predictions);
}

void HokmRoom::OnDonate(const QString &player, const Parameters &parameters)
{
    Donate(player, parameters, DonationType::Ticket);
}

void HokmRoom::OnDonateCoin(const QString &player, const Parameters &parameters)
{
    Donate(player, parameters, DonationType::Coin);
}

void HokmRoom::Donate(const QString &player, const Parameters &parameters, DonationType type)
{
    CheckCaller(player, parameters);
    const int amount = Get<int>(parameters, 1);
    const RoomOnlinePlayer *donor = Find(player);
    Check(room.RoomState == RoomState::Started && donor && !IsSeated(player) && amount > 0,
          "the player can't donate here");
    Check(Answered(Server::DonationShown{ id, player, type, amount }).wasGiven,
          "the player hasn't given this");
    auto &all = donations.RoomPlayerDonations;
    if (all.size() >= MaxDonations)
        all.erase(all.begin());
    all.push_back({ .PlayerId = player,
                    .PlayerName = donor->Name,
                    .Round = game->Round().Round,
                    .DonationType = type,
                    .Amount = amount,
                    .DonatedAt = { QDateTime::fromMSecsSinceEpoch(Clock::Milliseconds(), Qt::UTC) } });
    Write("room_players_donation_data", donations);
}

#include "HokmRoom.h"

#include "Pace.h"

#include "localserver/Configuration.h"
#include "localserver/api/RealTime.h"
#include "localserver/api/Winnings.h"
#include "localserver/edge/EdgeLink.h"
#include "platform/Clock.h"
#include "platform/Random.h"

#include <QCryptographicHash>
#include <QRegularExpression>

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr int MaxPoints = 30; // the highest score to play for
constexpr qsizetype MaxRoomNameLength = 40;
constexpr size_t MaxBots = 20;   // offered for the free seats
constexpr int MaxWait = 60000;   // milliseconds until the first of them sits down
constexpr int MaxDepartures = 5; // of one player, before the game
const QString Locked = u"*"_s;   // replaces the password in the lists of rooms

// A room's id is also the name of its voice channel, so players can't choose it: it could be the name of a
// clan's channel.
bool IsGivenByServer(const QString &id)
{
    static const QRegularExpression given(u"^[0-9a-f]{32}\\z"_s);
    return given.match(id).hasMatch();
}

qint64 MillisecondsIn(const QString &text, qint64 standard)
{
    const int number = text.toInt();
    return number > 0 && number <= 60000 ? number : standard;
}

}

void HokmRoom::ServeIn(EdgeRooms &rooms)
{
    rooms.MakeMaster = [&rooms](const QString &id, const QString &type,
                                const StoredRoom *kept) -> std::unique_ptr<RoomMaster> {
        if (type != u"FourPlayerStandardRoom"_s && type != u"DuelRoom"_s)
            return nullptr;
        if (!kept && !IsGivenByServer(id))
            throw RoomRefusal{ RoomRefusal::Failed, "Only the server names a room where a game is played" };
        return std::make_unique<HokmRoom>(rooms, id, kept);
    };
}

HokmRoom::HokmRoom(EdgeRooms &rooms, const QString &id, const StoredRoom *kept)
    : rooms(rooms), id(id), countedAt(Clock::Monotonic())
{
    turnTime = MillisecondsIn(Property(u"max_play_time"_s), Pace::Turn);
    awayTime = std::min(turnTime, MillisecondsIn(Property(u"min_play_time"_s), Pace::Turn));
    try {
        room = Read<RoomMetaData>("room_meta_data");
        if (kept) {
            lock = kept->lock;
            Restore();
            return;
        }
    } catch (const std::exception &problem) {
        qWarning("invalid room: %s", problem.what());
        throw RoomRefusal{ RoomRefusal::NoSuchRoom, "The room can't be read" };
    }
    if ((room.PlayersCount != 2 && room.PlayersCount != 4) || room.RoomCondition < 1 ||
        room.RoomCondition > MaxPoints || room.PlayerPositionType > PlayerPositionType::TypeThree ||
        !HasRightFee())
        throw RoomRefusal{ RoomRefusal::NoSuchRoom, "There is no such game" };
    Open();
}

// Empty for maps on which players can't choose the fee.
std::optional<std::pair<int, int>> HokmRoom::Fees() const
{
    const nlohmann::json &choices = Configuration::Record((Property(u"game_mode"_s) + u"_Config"_s).toUtf8());
    if (!choices.is_object())
        return {};
    for (const nlohmann::json &choice : choices.at("steps")) {
        const auto value = [&](const char *name) { return Configuration::ValueIn(choice, name).toInt(); };
        if (value("winCondition") == room.RoomCondition)
            return std::pair(value("min_fee"), value("max_fee"));
    }
    return std::pair(1, 0); // no fee is valid
}

// The fee comes from the player who opens the room, and the others pay it.
bool HokmRoom::HasRightFee() const
{
    const auto fees = Fees();
    return fees ? room.RoomFee >= fees->first && room.RoomFee <= fees->second
                : room.RoomType != RoomType::Custom;
}

void HokmRoom::Open()
{
    room.RoomName.truncate(MaxRoomNameLength);
    room.GeneratedBots.resize(std::min(room.GeneratedBots.size(), MaxBots));
    std::ranges::for_each(room.GeneratedBots, Shorten);
    if (!room.RoomPassword.isEmpty())
        lock = LockFor(std::exchange(room.RoomPassword, Locked));
    room.RoomState = RoomState::Waiting;
    room.OrderedRoomOnlinePlayers.clear();
    room.ShuffledCards.clear();
    room.KickedPlayerInWaiting.clear();
    room.RewardData = RewardData();
    const QString map = Property(u"game_mode"_s);
    room.PredictionFactor = std::min(room.PredictionFactor, Server::Winnings::PredictionFactor(map));
    if (lock.isEmpty() && Server::Winnings::SeatsStrangers(map))
        BeginByItself();

    if (!rooms.PropertiesOf(id).contains(u"category_type"_s))
        changes[u"category_type"_s] = room.PlayersCount == 2 ? u"2"_s : u"1"_s;
    const bool hasVoices = room.HavePlayerVoice || room.HaveVisitorVoice;
    if (hasVoices && !rooms.PropertiesOf(id).contains(u"voice_addr"_s)) // the game that opens it doesn't know
        changes[u"voice_addr"_s] = Server::RealTime::AddressOfVoices(EdgeAddress.toString());
    WriteRoom();
    WritePlayers();
    Write("room_round_data", RoomRoundData{ .CurrentSymbol = NameOf(KhalType::None) });
    Write("room_players_prediction_data", predictions);
    Write("room_players_donation_data", donations);
    Write("room_lock_hand_data", RoomLockHand());
    Publish();
    const bool isTold = room.BotSpawnMaxTimeInMs > 0;
    next = Random::Int(isTold ? std::clamp(room.BotSpawnMinTimeInMs, 0, MaxWait) : Pace::FirstBotFrom,
                       isTold ? std::min(room.BotSpawnMaxTimeInMs, MaxWait) : Pace::FirstBotTo);
}

// Players who are matched automatically can't be made to wait for a start by hand.
void HokmRoom::BeginByItself()
{
    room.StartRoomManually = false;
    if (room.PlayersCount == 4 && Configuration::Setting("online_ai_active") == 1)
        room.HaveAi = true;
}

QString HokmRoom::LockFor(const QString &password) const
{
    const QByteArray mixed = (id + password).toUtf8(); // the id serves as a salt
    return QString::fromLatin1(QCryptographicHash::hash(mixed, QCryptographicHash::Sha256).toHex());
}

// Continues after a restart of the server.
void HokmRoom::Restore()
{
    if (room.RoomState == RoomState::None)
        throw RoomRefusal{ RoomRefusal::Over, "Nothing is played there" };
    players = Read<RoomPlayersData>("room_players_data");
    predictions = Read<RoomPlayerPredictionData>("room_players_prediction_data");
    donations = Read<RoomPlayerDonationData>("room_players_donation_data");
    for (const auto &[player, joinOrder] : rooms.PeopleOf(id))
        guests[player] = { joinOrder };
    next = Pace::Hand;
    if (room.RoomState == RoomState::Started)
        ResumeGame();
    else if (!IsWaiting())
        game.emplace(room);
    if (room.RoomState == RoomState::Ended) // for players who haven't seen the result yet
        rooms.Hide(id);
}

// Leaves the players' games some time to reconnect.
void HokmRoom::ResumeGame()
{
    game.emplace(room, Read<RoomRoundData>("room_round_data"));
    for (const auto &[player, guest] : guests) {
        if (!IsSeated(player))
            visitors.insert(player);
    }
    Await(Pace::Seating);
}

void HokmRoom::Publish()
{
    if (!changes.empty())
        rooms.SetProperties(id, std::exchange(changes, {}));
}

void HokmRoom::CountTime()
{
    const qint64 clock = Clock::Monotonic(), passed = clock - std::exchange(countedAt, clock);
    if (passed > 0 && std::ranges::any_of(guests, [](const auto &guest) { return guest.second.isHere; }))
        now += passed * Pace::speed;
}

void HokmRoom::Pass()
{
    CountTime();
    CheckGuests();
    if (IsWaiting())
        FillSeats();
    else if (room.RoomState == RoomState::Preparing && now >= next)
        Start();
    else if (room.RoomState == RoomState::Started)
        Play();
    Publish();
    readUntil = now;
}

// --- players

int HokmRoom::FreeSeats() const
{
    return room.PlayersCount - int(guests.size());
}

int HokmRoom::ComputerPlayers() const
{
    return int(
        std::ranges::count(players.OnlinePlayers, OnlinePlayerType::Bot, &RoomOnlinePlayer::PlayerType));
}

// Full rooms aren't listed, or games looking for any table would keep trying them; rooms with settings of
// their own are, because players choose those by hand. Rooms that everybody has left aren't listed either.
bool HokmRoom::IsListed() const
{
    return !guests.empty() && (!IsWaiting() || FreeSeats() > 0 || room.RoomType == RoomType::Custom ||
                               room.RoomType == RoomType::Vip);
}

int HokmRoom::Visitors() const
{
    return int(std::ranges::count_if(guests, [this](const auto &guest) { return !IsSeated(guest.first); }));
}

RoomOnlinePlayer *HokmRoom::Find(const QString &player)
{
    const auto found = std::ranges::find(players.OnlinePlayers, player, &RoomOnlinePlayer::PlayerId);
    return found == players.OnlinePlayers.end() ? nullptr : &*found;
}

const RoomOnlinePlayer *HokmRoom::Creator() const
{
    const auto found = std::ranges::find(players.OnlinePlayers, 1, &RoomOnlinePlayer::FirstJoinOrder);
    return found == players.OnlinePlayers.end() ? nullptr : &*found;
}

// Before the game there is nothing to catch up with.
OnlinePlayerState HokmRoom::StateOnEntry() const
{
    return room.RoomState == RoomState::Started ? OnlinePlayerState::Syncing : OnlinePlayerState::Synced;
}

void HokmRoom::RemoveFromList(const QString &player)
{
    if (std::erase_if(players.OnlinePlayers,
                      [&](const RoomOnlinePlayer &each) { return each.PlayerId == player; }) > 0)
        WritePlayers();
}

void HokmRoom::SetPlayer(const QString &player, OnlinePlayerType type, OnlinePlayerState state)
{
    RoomOnlinePlayer *listed = Find(player);
    if (!listed || (listed->PlayerType == type && listed->PlayerState == state))
        return;
    listed->PlayerType = type;
    listed->PlayerState = state;
    WritePlayers();
}

void HokmRoom::Admit(const QString &player, const QString &given)
{
    if (guests.contains(player) || (IsSeated(player) && room.RoomState != RoomState::Ended))
        return;
    if (std::ranges::find(room.KickedPlayerInWaiting, player) != room.KickedPlayerInWaiting.end())
        throw RoomRefusal{ RoomRefusal::Over, "You were removed from this room" };
    switch (room.RoomState) {
    case RoomState::Waiting:
        if (!lock.isEmpty() && LockFor(given) != lock)
            throw RoomRefusal{ RoomRefusal::WrongPassword, "The password is wrong" };
        if (departures[player] >= MaxDepartures) // so that he can't keep the others waiting forever
            throw RoomRefusal{ RoomRefusal::Over, "You have left this room too often" };
        if (FreeSeats() <= 0)
            throw RoomRefusal{ RoomRefusal::Full, "All seats are taken" };
        return;
    case RoomState::Started:
        if (!room.HaveVisitor || Visitors() >= room.VisitorPlayersCount)
            throw RoomRefusal{ RoomRefusal::Full, "Nobody else can watch" };
        return;
    case RoomState::Preparing:
        throw RoomRefusal{ RoomRefusal::Full, "The game is starting" };
    default:
        throw RoomRefusal{ RoomRefusal::Over, "The game is over" };
    }
}

void HokmRoom::Entered(const QString &player, int joinOrder)
{
    CountTime();
    const auto guest = guests.try_emplace(player, Guest{ .since = now }).first;
    guest->second.joinOrder = joinOrder;
    guest->second.isHere = true;
    // Until he has caught up, one missed turn is enough to count him as away.
    guest->second.missed = room.RoomState == RoomState::Started ? MaxMissed - 1 : 0;
    if (IsSeated(player))
        SetPlayer(player, OnlinePlayerType::Player, StateOnEntry());
    else if (!IsWaiting())
        SetPlayer(player, OnlinePlayerType::Visitor, OnlinePlayerState::Syncing);
    else if (ComputerPlayers() > FreeSeats()) { // a computer player makes room for him
        const auto bot =
            std::ranges::find(players.OnlinePlayers, OnlinePlayerType::Bot, &RoomOnlinePlayer::PlayerType);
        if (bot != players.OnlinePlayers.end())
            RemoveFromList(QString(bot->PlayerId));
    }
    Publish();
}

// In the waiting room his seat is kept; at the table the server plays for him.
void HokmRoom::Lost(const QString &player)
{
    CountTime();
    guests[player].isHere = false;
    if (IsSeated(player))
        SetPlayer(player, OnlinePlayerType::Bot, OnlinePlayerState::Left);
    else if (!IsWaiting())
        SetPlayer(player, OnlinePlayerType::Visitor, OnlinePlayerState::Left);
    Publish();
}

void HokmRoom::Left(const QString &player)
{
    CountTime();
    guests.erase(player);
    sentAway.erase(player);
    departures[player] += IsWaiting();
    if (IsSeated(player)) {
        SetPlayer(player, OnlinePlayerType::Bot, OnlinePlayerState::Left);
    } else {
        RemoveFromList(player);
        NameCreator();
    }
    Publish();
}

// The waiting room needs a creator, who can start the game and remove players. Others see by his clan whether
// they can fight a war with him.
void HokmRoom::NameCreator()
{
    const auto isPerson = [](const RoomOnlinePlayer &each) {
        return each.PlayerType == OnlinePlayerType::Player;
    };
    if (!IsWaiting() || Creator())
        return;
    const auto oldest = std::ranges::find_if(players.OnlinePlayers, isPerson); // in the order of joining
    if (oldest == players.OnlinePlayers.end())
        return;
    oldest->FirstJoinOrder = 1;
    WritePlayers();
    if (rooms.PropertiesOf(id).contains(u"clan_id"_s))
        changes[u"clan_id"_s] = oldest->ClanId;
}

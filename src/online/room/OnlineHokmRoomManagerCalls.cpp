#include "OnlineHokmRoomManager.h"

#include "OnlineCoreManager.h"
#include "RoomDataUtil.h"
#include "core/records/VexaNetworkSerializationUtil.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

void OnlineHokmRoomManager::PlayCardByLocalPlayer(int card, int set, int round)
{
    notPlayCounter = 0;
    lastCard = { { .PlayedAs = VexaNetworkRealTime::LocalPlayer()->Id,
                   .PlayedBy = {},
                   .CardIndex = quint8(card),
                   .SetIndex = quint8(set),
                   .RoundIndex = quint8(round) } };
    RoomDataUtil::SendPlayCard(*lastCard);
}

void OnlineHokmRoomManager::SetOrUpdateKhalType(KhalType khalType)
{
    const auto round = RoomDataUtil::GetCurrentRoomRoundData();
    if (!round)
        return;
    lastKhal = { khalType, round->Round };
    if (RoomDataUtil::IsValidToHokm())
        RoomDataUtil::SendChooseHokm(khalType);
}

bool OnlineHokmRoomManager::SendChoice(const QString &call, const PlayCard &card)
{
    const bool isSent = VexaNetworkRealTime::CurrentRoom()->Rpc(call, ToJson(card));
    if (isSent)
        lastChoice = { call, card };
    return isSent;
}

// After a reconnect, actions that the room doesn't know of are sent again, unless its server has played for
// the player meanwhile.
void OnlineHokmRoomManager::ResendLostActions(const RoomRoundData &round)
{
    const QString localId = VexaNetworkRealTime::LocalPlayer()->Id;
    if (RoomDataUtil::GetKhalType(round) == KhalType::WaitingForHokm && round.HakemPlayerId == localId &&
        lastKhal.second == round.Round)
        RoomDataUtil::SendChooseHokm(lastKhal.first);
    if (lastChoice.second.RoundIndex == round.Round && !round.IsDuelStarted)
        SendChoice(lastChoice.first, lastChoice.second); // the server ignores it if it has arrived before
    const auto isSamePlay = [&](const PlayCard &card) {
        return card.PlayedAs == localId && card.SetIndex == lastCard->SetIndex;
    };
    if (lastCard && lastCard->RoundIndex == round.Round && round.NextPlayerId == localId &&
        std::ranges::none_of(round.PlayCards, isSamePlay))
        RoomDataUtil::SendPlayCard(*lastCard);
}

void OnlineHokmRoomManager::OnLocalPlayerPropertiesUpdate(const Properties &properties)
{
    if (OnlineCoreManager::IsDevelopment)
        history.Add(properties);
    const auto message = RoomDataUtil::GetCurrentPlayerMessageData();
    if (message && message->Type != MessageType::NotSet)
        OnlineUIHelper::Instance->ShowPlayerMessageUI(*message);
}

void OnlineHokmRoomManager::OnRoomSendDataReceived(const QString &senderId, const QByteArray &data)
{
    const auto notice = VexaNetworkSerializationUtil::Deserialize<RoomNotifyData>(QString::fromUtf8(data));
    if (!notice)
        return;
    if (notice->Type == RoomNotifyType::ReportPlayer)
        TakeReport(senderId);
    else if (notice->Type == RoomNotifyType::DisableHokmUI &&
             senderId == VexaNetworkRealTime::CurrentRoom()->MasterClientId())
        OnlineUIHelper::Instance->DisableHokmUI();
}

// Once more than half of the people at the table have reported the player as too slow, he has to leave.
void OnlineHokmRoomManager::TakeReport(const QString &reporterId)
{
    const auto players = RoomDataUtil::GetCurrentRoomPlayers();
    if (!players)
        return;
    const auto isPerson = [](const RoomOnlinePlayer &player) {
        return player.PlayerType == OnlinePlayerType::Player;
    };
    const auto *reporter = RoomDataUtil::Find(players->OnlinePlayers, reporterId);
    if (!reporter || !isPerson(*reporter) || !ReporterPlayers.insert(reporterId).second ||
        int(ReporterPlayers.size()) <= std::ranges::count_if(players->OnlinePlayers, isPerson) / 2)
        return;
    Panels::instance->ShowNotice(
        { u"You were kicked from the game for playing too slowly"_s,
          u"چون دیر بازی می‌کردی، از میز خارج شدی"_s });
    OnlineUIHelper::Instance->KickPlayerOut(true, false, true);
    OnlineWaitUIHelper::Instance->CloseWaitingPanel();
}

#include "OnlineHokmHelper.h"

#include "core/config/AppData.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "hokm/rooms/RoomRoundData.h"
#include "platform/Unbuilt.h"

std::vector<QString> OnlineHokmHelper::DonateClients()
{
    std::vector<QString> clients;
    if (const QString list = AppData::Text("donate_clients"); !list.isEmpty())
        Guarded("Reading donate_clients", [&] { clients = FromJson<std::vector<QString>>(list); });
    return clients;
}

bool OnlineHokmHelper::IsDuel()
{
    UNBUILT("OnlineHokmHelper::IsDuel");
    return false;
}

bool OnlineHokmHelper::CheckIsVisitor()
{
    UNBUILT("OnlineHokmHelper::CheckIsVisitor");
    return false;
}

void OnlineHokmHelper::ChangeIsBot(const QString &, bool)
{
    UNBUILT("OnlineHokmHelper::ChangeIsBot");
}

void OnlineHokmHelper::ReportUser(int)
{
    UNBUILT("OnlineHokmHelper::ReportUser");
}

void OnlineHokmHelper::SendFriendRequest(int)
{
    UNBUILT("OnlineHokmHelper::SendFriendRequest");
}

void OnlineHokmHelper::ShowProfile(int)
{
    UNBUILT("OnlineHokmHelper::ShowProfile");
}

Task OnlineHokmHelper::ReportUserVoice(QString, QString)
{
    UNBUILT("OnlineHokmHelper::ReportUserVoice");
    co_return;
}

Task OnlineHokmHelper::InitStartGame(RoomMetaData, std::vector<RoomOnlinePlayer>)
{
    UNBUILT("OnlineHokmHelper::InitStartGame");
    co_return;
}

Task OnlineHokmHelper::SetHakemInGame(bool, QString, RoomMetaData, std::vector<RoomOnlinePlayer>, ShuffledCard)
{
    UNBUILT("OnlineHokmHelper::SetHakemInGame");
    co_return;
}

Task OnlineHokmHelper::GiveHokmHand(ShuffledCard)
{
    UNBUILT("OnlineHokmHelper::GiveHokmHand");
    co_return;
}

Task OnlineHokmHelper::GiveHand(ShuffledCard, KhalType)
{
    UNBUILT("OnlineHokmHelper::GiveHand");
    co_return;
}

Task OnlineHokmHelper::StartDuel()
{
    UNBUILT("OnlineHokmHelper::StartDuel");
    co_return;
}

Task OnlineHokmHelper::PlayCardInGame(::PlayCard, QString)
{
    UNBUILT("OnlineHokmHelper::PlayCardInGame");
    co_return;
}

Task OnlineHokmHelper::SetHakemAndScores(bool, RoomMetaData, RoomRoundData)
{
    UNBUILT("OnlineHokmHelper::SetHakemAndScores");
    co_return;
}

void OnlineHokmHelper::InitNewRound()
{
    UNBUILT("OnlineHokmHelper::InitNewRound");
}

void OnlineHokmHelper::StopEndRoundRoutine()
{
    UNBUILT("OnlineHokmHelper::StopEndRoundRoutine");
}

Task OnlineHokmHelper::EndGame(RoomMetaData, RoomRoundData, RoomPlayersData, RoomPlayerDonationData, RoomPlayerPredictionData)
{
    UNBUILT("OnlineHokmHelper::EndGame");
    co_return;
}

void OnlineHokmHelper::PlayCard(const Ref<CardHelper> &)
{
    UNBUILT("OnlineHokmHelper::PlayCard");
}

void OnlineHokmHelper::PlayAgain()
{
    UNBUILT("OnlineHokmHelper::PlayAgain");
}

void OnlineHokmHelper::Stop()
{
    UNBUILT("OnlineHokmHelper::Stop");
}

bool OnlineHokmHelper::PayPrice(const OnlineGameModeInfo &, const QString &, bool)
{
    UNBUILT("OnlineHokmHelper::PayPrice");
    return false;
}

void OnlineHokmHelper::Disconnect()
{
    UNBUILT("OnlineHokmHelper::Disconnect");
}

void OnlineHokmHelper::DisconnectedFromOnline()
{
    UNBUILT("OnlineHokmHelper::DisconnectedFromOnline");
}

#include "moc_OnlineHokmHelper.cpp"

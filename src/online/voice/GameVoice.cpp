#include "GameVoice.h"

#include "net/services/voice/VexaNetworkVoice.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/room/OnlineCoreManager.h"
#include "online/room/RoomDataUtil.h"
#include "table/HokmGameManger.h"

void GameVoice::SetVoice()
{
    const QString room = OnlineHokmHelper::RoomId();
    if (VoiceManager::instance->isVoiceBan || room.isEmpty())
        return;
    RoomDataUtil::GetRoomVoiceAdder();
    const auto core = OnlineCoreManager::Instance;
    Connect(room, core->roomVoicePort, core->roomVoiceIp, VNRPlexoConnection::ConnectionProtocol::Enet,
            VoiceType::game);
}

// The permission may be granted only after the player has left.
void GameVoice::Enter()
{
    VoiceManager::CheckVoicePermission([self = Ref(this), wanted = roomId] {
        if (self && self->roomId == wanted)
            self->Join();
    });
}

void GameVoice::Disconnect()
{
    roomId.clear();
    ResetSeats();
    if (IsOurs())
        VexaNetworkVoice::Disconnect();
}

QString GameVoice::PlayerAt(int seat)
{
    const auto map = OnlineEntry::Current().map;
    return map && map->mapType == MapType::Zize ? HokmGameManger::Instance->seats.at(seat).id : QString();
}

Ref<PlayerVoiceUI> GameVoice::Other(const QString &playerId) const
{
    for (int seat = 1; seat < int(seats.size()); ++seat) {
        if (!playerId.isEmpty() && PlayerAt(seat) == playerId)
            return seats[seat];
    }
    return nullptr;
}

void GameVoice::AskAbout(int seat)
{
    asked = seat;
    const auto voice = seats.at(seat);
    const bool isHere = voice && voice->voiceObj && voice->voiceObj->ActiveSelf();
    askedCanBeHeard = isHere;
    askedIsMuted = isHere && voice->muted;
    askedHasSpoken = isHere && voice->canReport;
}

void GameVoice::ResetSeats()
{
    for (const auto &seat : seats) {
        if (seat)
            seat->ResetVoiceUI();
    }
}

void GameVoice::OfferMicrophone()
{
    if (!seats[0] || PlayerAt(0).isEmpty())
        return;
    seats[0]->SetLocalVoiceUI(true);
    seats[0]->EnableDisableLocalVoice(true);
}

void GameVoice::OnConnected()
{
    Handle("OnConnected", [this] {
        isConnectedBefore = true;
        if (VexaNetworkVoice::IsSubscribed())
            OfferMicrophone();
        else if (!roomId.isEmpty())
            VexaNetworkVoice::Subscribe(roomId);
    });
}

void GameVoice::OnSubscribeReceived(const QString &)
{
    Handle("OnSubscribeReceived", [this] {
        DebugUtil::LogNormal("GameVoice", "OnSubscribeReceived", QStringLiteral("OnJoinedRoom"));
        ResetSeats();
        VexaNetworkVoice::SetIsMuted(true);
        OfferMicrophone();
    });
}

void GameVoice::OnPlayerJoinedChannel(const QString &playerId, const VoicePlayer &player)
{
    Handle("OnPlayerJoinedChannel", [&] {
        const bool isMuted = VoiceManager::KeepMute(player);
        const auto seat = Other(playerId);
        if (!seat)
            return;
        seat->canReport = false;
        seat->SetOtherVoiceUI(true, isMuted);
    });
}

void GameVoice::OnPlayerUnsubscribeReceived(const QString &playerId)
{
    Handle("OnPlayerUnsubscribeReceived", [&] {
        if (const auto seat = Other(playerId))
            seat->ResetVoiceUI();
    });
}

void GameVoice::OnPlayerStartedSpeaking(const QString &playerId, const VoicePlayer &)
{
    Handle("OnPlayerStartedSpeaking", [&] {
        const auto seat = Other(playerId);
        if (!seat)
            return;
        seat->canReport = true;
        seat->SetPlayerSpeaking(true);
    });
}

void GameVoice::OnPlayerStoppedSpeaking(const QString &playerId, const VoicePlayer &)
{
    Handle("OnPlayerStoppedSpeaking", [&] {
        if (const auto seat = Other(playerId))
            seat->SetPlayerSpeaking(false);
    });
}

void GameVoice::ShowOwnSpeaking(bool speaks)
{
    Handle("OnLocalPlayerSpeaking", [&] {
        if (!seats[0] || (speaks && VexaNetworkVoice::IsMuted()))
            return;
        speaks ? seats[0]->SetLocalPlayerStartSpeaking() : seats[0]->SetLocalPlayerStopSpeaking();
    });
}

#include "moc_GameVoice.cpp"

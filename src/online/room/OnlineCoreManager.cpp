#include "OnlineCoreManager.h"

#include "ConfigDataUtil.h"
#include "OnlineActionsManager.h"
#include "OnlineHokmRoomManager.h"
#include "RoomDataUtil.h"
#include "core/config/AppData.h"
#include "core/store/PlayerData.h"
#include "core/util/DebugUtil.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/EnumeratorUtil.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/CategoryManager.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "platform/services/Preferences.h"
#include "player/BasePlayer.h"

using namespace Qt::StringLiterals;
using VNRPlexoConnection::ConnectionProtocol;

namespace {

QStringList Addresses(const QString &key)
{
    return Preferences::Text(key).split(u',', Qt::SkipEmptyParts);
}

}

void OnlineCoreManager::Started()
{
    BasePlayer::ReportsSlow = RoomDataUtil::SendLowConnectionReport;
    defaultLoadBalancer = Preferences::Text(u"VN_URL"_s, defaultLoadBalancer);
    visitorPlayersCount = OnlineHokmHelper::VisitorCount();
    defaultPlayerTtl = OnlineHokmHelper::PlayerTtl();
    defaultRoomTtl = OnlineHokmHelper::RoomTtl();
    duelPlayerTtl = OnlineHokmHelper::DuelPlayerTtl();
    playerLockHand = AppData::Int("player_lock_hand", playerLockHand);
    DebugUtil::sendExceptionLogsToGa = !IsDevelopment;
    if (const int stored = Preferences::Int(u"VN_PROTOCOL"_s); stored > 0)
        protocol = ConnectionProtocol(stored);
    voiceAddresses = Addresses(u"VOICE_ADDRESSES"_s);
}

void OnlineCoreManager::Update(float)
{
    Guarded("CheckActionPipe", [this] { actions.BeginNext(); });
    Guarded("The slow-connection guard", [this] { CheckConnection(); });
}

void OnlineCoreManager::EnqueueAction(OnlinePipeAction actionType, std::function<void()> action)
{
    actions.Add([actionType, action = std::move(action)](const StepQueue::Token &) {
        DebugUtil::LogNormal("OnlineCoreManager", "CheckActionPipe",
                             u"Fetching Pipe State \"%1\""_s.arg(NameOf(actionType)));
        action();
    });
}

void OnlineCoreManager::ConnectToServer(const QString &serverId, bool isReconnecting, bool canCheckServerId)
{
    try {
        const auto lobby = CategoryManager::Instance;
        const bool isElsewhere = !lobby->currentServerId.isEmpty() && lobby->currentServerId != serverId;
        if (canCheckServerId && isElsewhere) {
            OnlineUIManager::Instance->WaitPageController(
                true, { u"Connecting to the server…"_s, u"در حال اتصال به سرور…"_s }, 0.1f);
            Leave();
        }
        if (!VexaNetworkRealTime::Connection)
            Connect(serverId, isReconnecting);
        else if (VexaNetworkRealTime::IsConnected())
            OnlineActionsManager::Instance->ShowAfterLoginUI();
    } catch (const std::exception &failure) {
        DebugUtil::LogException(failure, "OnlineCoreManager", "ConnectToServer");
        OnlineActionsManager::OnTimeout();
    }
}

void OnlineCoreManager::Connect(const QString &serverId, bool isReconnecting)
{
    if (!isReconnecting)
        ConfigDataUtil::ConfigVexaNetworkRealTime(serverId);
    DebugUtil::LogNormal("OnlineCoreManager", "ConnectToServer",
                         isReconnecting ? u"Reconnecting..."_s : u"Connecting ..."_s);
    const Ref<OnlineCoreManager> here = this;
    VexaNetworkRealTime::Connect(
        PlayerData::OwnId(),
        [=] {
            if (here)
                CategoryManager::Instance->currentServerId = serverId;
        },
        [=, this](const QString &error) {
            if (!here)
                return;
            DebugUtil::LogError("OnlineCoreManager", "ConnectToServer",
                                u"RealTime Connect Error: "_s + error);
            StartTask(reconnect, ConnectDirectly(serverId));
        });
}

Task OnlineCoreManager::ConnectDirectly(QString serverId)
{
    try {
        const QStringList addresses = Addresses(serverId);
        if (addresses.isEmpty())
            throw std::invalid_argument("Server Id [" + serverId.toStdString() + "] Address NotFound!");
        ConfigDataUtil::ConfigServer(EnumerableUtil::PickRandom(addresses));
    } catch (const std::exception &failure) {
        DebugUtil::LogException(failure, "OnlineCoreManager", "ConnectToServer");
        OnlineActionsManager::OnTimeout();
        co_return;
    }
    VexaNetworkRealTime::Disconnect();
    co_await Seconds(0.5f);
    ConnectToServer(serverId, true, false);
}

void OnlineCoreManager::WatchConnect()
{
    StartTask(connectWatch,
              EnumeratorUtil::RunAfter(float(connectWaitTime), OnlineActionsManager::OnTimeout));
}

void OnlineCoreManager::StopConnectWatch()
{
    StopTask(connectWatch);
    StopTask(reconnect);
}

// A deliberate disconnect, so the player isn't told that the connection is lost.
void OnlineCoreManager::Leave()
{
    OnlineActionsManager::Instance->canSwitchServer = bool(VexaNetworkRealTime::Connection);
    VexaNetworkRealTime::Disconnect();
}

void OnlineCoreManager::Dispose()
{
    actions.Clear();
    StopAllTasks();
    OnlineHokmRoomManager::Instance->Dispose(false);
    Leave();
}

QString OnlineCoreManager::GetRandomVoiceAddress() const
{
    return voiceAddresses.isEmpty() ? QString() : EnumerableUtil::PickRandom(voiceAddresses);
}

#include "moc_OnlineCoreManager.cpp"

#include "OfflineRoomManager.h"

#include "core/config/AppData.h"
#include "core/records/VexaNetworkSerializationUtil.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

namespace {

const QString MetaData = u"cached_room_meta_data"_s, RoundData = u"cached_room_round_data"_s,
              RejoinMode = u"offline_rejoin_game_mode"_s, Lucky = u"offline_rejoin_lucky"_s,
              Warning = u"offline_leave_warning_rejoin"_s;

// Data that can't be read counts as no saved game.
template <class Record>
std::optional<Record> ReadKept(const QString &key)
{
    const QString stored = Preferences::Text(key);
    return stored.isEmpty() ? std::nullopt : VexaNetworkSerializationUtil::Deserialize<Record>(stored);
}

}

bool OfflineRoomManager::IsSyncingEnabled()
{
    return AppData::Flag("offline_syncing");
}

void OfflineRoomManager::SetRoomMetaData(const OfflineRoomMetaData &data)
{
    Preferences::SetText(MetaData, VexaNetworkSerializationUtil::Serialize(data));
}

std::optional<OfflineRoomMetaData> OfflineRoomManager::GetRoomMetaData()
{
    return ReadKept<OfflineRoomMetaData>(MetaData);
}

void OfflineRoomManager::SetRoomRoundData(const OfflineRoomRoundData &data)
{
    Preferences::SetText(RoundData, VexaNetworkSerializationUtil::Serialize(data));
}

std::optional<OfflineRoomRoundData> OfflineRoomManager::GetRoomRoundData()
{
    return ReadKept<OfflineRoomRoundData>(RoundData);
}

void OfflineRoomManager::AddPlay(int playerIndex, int cardIndex)
{
    auto round = GetRoomRoundData();
    if (!round)
        return;
    round->PlayCards.push_back({ .CardIndex = cardIndex, .PlayerIndex = playerIndex });
    SetRoomRoundData(*round);
}

int OfflineRoomManager::RejoinGameMode()
{
    return Preferences::Int(RejoinMode);
}

void OfflineRoomManager::SetRejoinGameMode(int mode)
{
    Preferences::SetInt(RejoinMode, mode);
}

bool OfflineRoomManager::RejoinLucky()
{
    return Preferences::Int(Lucky) == 1;
}

void OfflineRoomManager::SetRejoinLucky(bool lucky)
{
    Preferences::SetInt(Lucky, lucky);
}

bool OfflineRoomManager::OfflineLeaveWarningRejoin()
{
    return Preferences::Int(Warning) == 1;
}

void OfflineRoomManager::SetOfflineLeaveWarningRejoin(bool rejoin)
{
    Preferences::SetInt(Warning, rejoin);
}

void OfflineRoomManager::ResetRejoinProperties()
{
    Preferences::Remove(MetaData);
    Preferences::Remove(RoundData);
    SetRejoinGameMode(0);
    SetRejoinLucky(false);
    SetOfflineLeaveWarningRejoin(false);
}

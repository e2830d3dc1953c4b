#include "CinemaRandomRoomHelper.h"

#include "online/room/RoomDataUtil.h"
#include "player/BasePlayer.h"

void CinemaRandomRoomHelper::Init(const VexaNetworkRealTimePlexo::RealTimeRoomInfo &roomInfo,
                                  const std::function<void()> &onDone)
{
    if (const auto data = RoomDataUtil::GetRoomMetaData(roomInfo.Properties))
        StartTask(introducing, Introduce(data->OrderedRoomOnlinePlayers, onDone));
}

// In a duel, the second pair is empty.
void CinemaRandomRoomHelper::ShowPair(const std::vector<RoomOnlinePlayer> &players, size_t first)
{
    const Ref<BasePlayer> seats[] = { player01, player02 };
    for (size_t i = 0; i < std::size(seats); ++i) {
        seats[i]->SetActive(first + i < players.size());
        if (seats[i]->ActiveSelf())
            seats[i]->PlayerSetup(PlayerLook::Of(players[first + i]), { .particles = false });
    }
    vs->SetActive(false);
    playerParent->SetActive(true);
}

Task CinemaRandomRoomHelper::Introduce(std::vector<RoomOnlinePlayer> players, std::function<void()> onDone)
{
    constexpr float Pause = 2;
    ShowPair(players, 0);
    co_await Seconds(Pause);
    vs->SetActive(true);
    playerParent->SetActive(false);
    co_await Seconds(Pause);
    ShowPair(players, 2);
    co_await Seconds(Pause);
    onDone();
}

#include "moc_CinemaRandomRoomHelper.cpp"

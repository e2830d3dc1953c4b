#include "RoomPlayersDataUtil.h"

#include "hokm/rooms/RoomOnlinePlayer.h"

namespace {

int ScoreOf(VerificationType type)
{
    return type == VerificationType::Gold ? 5000 : type == VerificationType::Blue ? 2000 : 0;
}

int ScoreOfBorder(int border)
{
    static constexpr int king = -1, scores[] = { 1000, 300, 100, 350, 200, 250, 500, 500 };
    const int place = king - border;
    return place >= 0 && place < int(std::size(scores)) ? scores[place] : 0;
}

}

int RoomPlayersDataUtil::GetPlayerScore(const RoomOnlinePlayer &player)
{
    return player.Level + ScoreOf(player.VerificationType) + ScoreOfBorder(player.Border);
}

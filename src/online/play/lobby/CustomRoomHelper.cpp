#include "CustomRoomHelper.h"

#include "look/InputField.h"
#include "look/Say.h"
#include "platform/Unbuilt.h"
#include "platform/ui/Slider.h"

void CustomRoomHelper::Init()
{
    UNBUILT("CustomRoomHelper::Init");
}

void CustomRoomHelper::SetCurrentRound(int place)
{
    UNBUILT("CustomRoomHelper::SetCurrentRound");
}

void CustomRoomHelper::CreatePreviewCustomRoom()
{
    UNBUILT("CustomRoomHelper::CreatePreviewCustomRoom");
}

void CustomRoomHelper::OpenRoomPreviewPanel(const VexaNetworkRealTimePlexo::RealTimeRoomInfo &room, bool locked)
{
    UNBUILT("CustomRoomHelper::OpenRoomPreviewPanel");
}

void CustomRoomHelper::Confirm()
{
    UNBUILT("CustomRoomHelper::Confirm");
}

void CustomRoomHelper::InitRoom(const TableInvitation &invitation)
{
    UNBUILT("CustomRoomHelper::InitRoom");
}

bool CustomRoomHelper::PayPrice(const OnlineGameModeInfo &map, int fee)
{
    UNBUILT("CustomRoomHelper::PayPrice");
    return {};
}

void CustomRoomHelper::JoinCustomRoom()
{
    UNBUILT("CustomRoomHelper::JoinCustomRoom");
}

void CustomRoomHelper::SetCurrentInfo(int winCondition, int playerCount)
{
    UNBUILT("CustomRoomHelper::SetCurrentInfo");
}

void CustomRoomHelper::InitRoom(int fee, int winCondition, const QString &password, int playerCount)
{
    UNBUILT("CustomRoomHelper::InitRoom");
}

void CustomRoomHelper::SetCurrentRoomInfo()
{
    UNBUILT("CustomRoomHelper::SetCurrentRoomInfo");
}

int CustomRoomHelper::CalculateReward(int min, int max, int maxFee, int maxRound, int currentFee, int currentRound)
{
    UNBUILT("CustomRoomHelper::CalculateReward");
    return {};
}

#include "moc_CustomRoomHelper.cpp"

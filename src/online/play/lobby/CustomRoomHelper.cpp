#include "CustomRoomHelper.h"

#include "OnlineGameManager.h"
#include "OnlineUIManager.h"
#include "core/util/StringExtensionsUtil.h"
#include "events/tournaments/TournamentManager.h"
#include "hokm/rooms/Stakes.h"
#include "look/Caption.h"
#include "look/InputField.h"
#include "net/services/rooms/RealTimeRoomInfo.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/room/OnlineCoreManager.h"
#include "online/room/RoomDataUtil.h"
#include "platform/ui/Slider.h"
#include "player/OwnPlayer.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "table/HokmGameManger.h"

#include <algorithm>
#include <cmath>

using namespace Qt::StringLiterals;
using VexaNetworkRealTimePlexo::RealTimeRoomInfo;

void CustomRoomHelper::Init()
{
    const OnlineGameModeInfo &map = *OnlineEntry::Current().map;
    customRoomNameToCreate->SetText({});
    customPassword->SetText({});
    customErrorTxt->SetWords({});
    offersSarasNaras = map.mapType == MapType::Zize && map.haveSarasNaras;
    offersVoice = map.mapType == MapType::Zize && map.havePlayerVoice;
    isSarasNaras = false;
    haveVoice = false;
    QList<int> offered;
    for (const auto &choice : map.customOnlineGameModeInfos) {
        const bool isForFirstCount =
            choice.playersCount == map.customOnlineGameModeInfos.front().playersCount;
        if (isForFirstCount && !offered.contains(choice.rounds))
            offered.append(choice.rounds);
    }
    rounds = offered;
    roomPlayerCount =
        map.customOnlineGameModeInfos.empty() ? 4 : map.customOnlineGameModeInfos.front().playersCount;
    SetCurrentRound(0);
}

void CustomRoomHelper::SetCurrentRound(int place)
{
    if (place < 0 || place >= rounds.value().size())
        return;
    chosenRound = place;
    SetCurrentInfo(rounds.value().at(place), roomPlayerCount);
    customFee->from = current.minFee;
    customFee->to = current.maxFee;
    customFee->SetValue(std::clamp<float>(customFee->Value(), current.minFee, current.maxFee));
}

// Selects the option with these points and players. If there is none, the last one is kept.
void CustomRoomHelper::SetCurrentInfo(int winCondition, int playerCount)
{
    roomCondition = winCondition;
    roomPlayerCount = playerCount;
    for (const auto &choice : OnlineEntry::Current().map->customOnlineGameModeInfos) {
        if (choice.rounds == winCondition && choice.playersCount == playerCount) {
            current = choice;
            return;
        }
    }
}

int CustomRoomHelper::CalculateReward(int min, int max, int maxFee, int maxRound, int currentFee,
                                      int currentRound)
{
    return Stakes{ min, max, maxFee, maxRound }.Reward(currentFee, currentRound);
}

Words CustomRoomHelper::FindProblem() const
{
    const int fee = roomFee;
    if (const Words name = OnlineUIManager::WrongName(roomName); name != Words())
        return name;
    if (fee < current.minFee)
        return { u"The entry fee must be more than %1"_s.arg(current.minFee),
                 u"ورودی میز باید بیش از %1 باشد"_s.arg(current.minFee) };
    if (fee > current.maxFee)
        return { u"The entry fee must be less than %1"_s.arg(current.maxFee),
                 u"ورودی میز باید کمتر از %1 باشد"_s.arg(current.maxFee) };
    if (fee > OwnPlayer::instance->Ticket - OwnPlayer::instance->TicketBlock)
        return { u"The entry fee is more than you have!"_s,
                 u"ورودی از بلیت‌هایت بیشتر است!"_s };
    return OnlineUIManager::WrongPassword(roomPassword);
}

void CustomRoomHelper::CreatePreviewCustomRoom()
{
    const auto lobby = OnlineGameManager::Instance;
    if (!lobby->IsConnected(*OnlineEntry::Current().map))
        return;
    roomName = customRoomNameToCreate->Text().trimmed();
    roomPassword = StringExtensionsUtil::WithLatinDigits(customPassword->Text()); // as when joining
    roomFee = int(std::lround(customFee->Value()));
    const Words problem = FindProblem();
    customErrorTxt->SetWords(problem);
    if (problem != Words())
        return;
    roomCondition = current.rounds;
    roomPlayerCount = current.playersCount;
    joins = false;
    isLock = !roomPassword.value().isEmpty();
    ShowRewards();
    const auto forms = OnlineUIManager::Instance;
    forms->createCustomRoomPanel->SetActive(false);
    forms->previewPanel->SetActive(true);
}

void CustomRoomHelper::ShowRewards()
{
    const int fee = roomFee, points = roomCondition;
    const auto share = [&](int min, int max) {
        return CalculateReward(min, max, current.maxFee, current.rounds, fee, points);
    };
    roomCup = share(current.minCup, current.maxCup);
    roomXp = share(current.minXp, current.maxXp);
    roomReward = int(current.rewardMultiplier * fee);
    const int percent = OnlineEntry::Current().map->tournamentRewardPercent;
    const int extra = int(std::nearbyint(percent / 100.0 * fee));
    tournamentBadge =
        TournamentManager::isTournamentRunning() && extra > 0 ? QString::number(extra) : QString();
}

void CustomRoomHelper::OpenRoomPreviewPanel(const RealTimeRoomInfo &room, bool locked)
{
    const auto data = RoomDataUtil::GetRoomMetaData(room.Properties);
    if (!data)
        return;
    OnlineEntry::Current().room = room.Id();
    SetCurrentInfo(data->RoomCondition, data->PlayersCount);
    roomId = room.Id();
    roomName = data->RoomName;
    roomPassword = QString();
    roomFee = data->RoomFee;
    isSarasNaras = data->HaveSarasAndNaras;
    haveVoice = data->HavePlayerVoice;
    isLock = locked;
    joins = true;
    ShowRewards();
    OnlineUIManager::Instance->previewPanel->SetActive(true);
}

void CustomRoomHelper::Confirm()
{
    if (joins)
        CheckCustomRoomPassword();
    else
        CreateOrJoinCustomRoom();
}

// From here on, the map has the room's settings.
void CustomRoomHelper::SetCurrentRoomInfo()
{
    ShowRewards();
    OnlineGameModeInfo &map = *OnlineEntry::Current().map;
    map.playersCount = quint8(int(roomPlayerCount));
    map.condiotion = roomCondition;
    map.pay = roomFee;
    map.CoinFee = false;
    map.VIP = map.isCustom = true;
    map.haveSarasNarasTemp = isSarasNaras;
    map.havePlayerVoiceTemp = haveVoice;
    map.cupReward = roomCup;
    map.expReward = roomXp;
    map.reward = roomReward;
    map.lastPredictRound = current.lastPredictRound;
    map.predictionFactor = current.predictionFactor;
    map.predictionAmount = current.predictionAmount;
    HokmGameManger::Instance->SetGameWinCondition(map.condiotion);
}

void CustomRoomHelper::ApplyRoom(const RoomMetaData &room)
{
    if (room.RoomType != RoomType::Custom)
        return;
    InitRoom(room.RoomFee, room.RoomCondition, OnlineCoreManager::Instance->currentGameModeData.password,
             room.PlayersCount);
    SetCurrentRoomInfo();
}

void CustomRoomHelper::CreateOrJoinCustomRoom()
{
    SetCurrentRoomInfo();
    OnlineUIManager::Instance->CloseVipPanel();
    OnlineHokmHelper::VexaNetworkJoinOrCreateRoom(
        { .name = roomName, .password = roomPassword, .create = true });
}

void CustomRoomHelper::CheckCustomRoomPassword()
{
    if (!PayPrice(*OnlineEntry::Current().map, roomFee))
        return;
    const auto lobby = OnlineUIManager::Instance;
    SetCurrentRoomInfo();
    lobby->previewPanel->SetActive(false);
    if (isLock)
        return lobby->OpenPasswordPanel(roomName, roomId);
    lobby->CloseVipPanel();
    OnlineHokmHelper::VexaNetworkJoinOrCreateRoom({ .name = OnlineEntry::Current().map->id, .id = roomId });
}

void CustomRoomHelper::InitRoom(int fee, int winCondition, const QString &password, int playerCount)
{
    SetCurrentInfo(winCondition, playerCount);
    isSarasNaras = false;
    haveVoice = false;
    roomFee = fee;
    roomPassword = password;
}

void CustomRoomHelper::InitRoom(const TableInvitation &invitation)
{
    InitRoom(invitation.room_fee, invitation.win_condition, invitation.pass, invitation.players_count);
    roomId = invitation.room_id;
}

void CustomRoomHelper::JoinCustomRoom()
{
    SetCurrentRoomInfo();
    OnlineUIManager::Instance->CloseVipPanel();
    OnlineHokmHelper::VexaNetworkJoinOrCreateRoom(
        { .name = OnlineEntry::Current().map->id, .password = roomPassword, .id = roomId });
}

bool CustomRoomHelper::PayPrice(const OnlineGameModeInfo &map, int fee)
{
    const auto manager = OwnPlayer::instance;
    const bool inCoins = map.CoinFee && !map.isCustom;
    const int free = inCoins ? int(manager->Coin) : manager->Ticket - std::max<int>(0, manager->TicketBlock);
    if (free >= fee) {
        manager->tableFee = fee;
        manager->tableCup = CalculateReward(current.minCup, current.maxCup, current.maxFee, current.rounds,
                                            fee, roomCondition);
        return true;
    }
    OnlineHokmHelper::RefuseToPay(inCoins, fee);
    return false;
}

#include "moc_CustomRoomHelper.cpp"

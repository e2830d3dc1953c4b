#include "OnlineUIManager.h"

#include "CustomRoomHelper.h"
#include "OnlineGameManager.h"
#include "OnlineGameModeInfo.h"
#include "OnlineVipUIHelper.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/Caption.h"
#include "look/FetchedList.h"
#include "look/InputField.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/room/RoomDataUtil.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

namespace {

constexpr float RefreshPause = 5; // seconds

}

Words OnlineUIManager::WrongName(const QString &name)
{
    if (name.size() > minRoomNameLenth)
        return {};
    return { u"The table's name needs more than %1 characters"_s.arg(minRoomNameLenth),
             u"نام میز باید بیشتر از %1 حرف باشد"_s.arg(minRoomNameLenth) };
}

Words OnlineUIManager::WrongPassword(const QString &password)
{
    if (password.isEmpty() || password.size() > minRoomPasswordLength)
        return {};
    return { u"The password needs more than %1 characters"_s.arg(minRoomPasswordLength),
             u"رمز میز باید بیشتر از %1 حرف باشد"_s.arg(minRoomPasswordLength) };
}

void OnlineUIManager::OpenCreateRoomPanel()
{
    const bool isCustom = OnlineEntry::Current().map->isCustom;
    Panels::instance->OpenPopup(isCustom ? createCustomRoomPanel : createRoomPanel);
    if (isCustom)
        CustomRoomHelper::Instance->Init();
    else
        errorTxt->SetWords({});
}

void OnlineUIManager::CreateOrJoinRoom()
{
    const auto lobby = OnlineGameManager::Instance;
    const QString name = roomNameToCreate->Text().trimmed(),
                  typed = StringExtensionsUtil::WithLatinDigits(password->Text());
    const Words wrongName = WrongName(name),
                problem = wrongName == Words() ? WrongPassword(typed) : wrongName;
    errorTxt->SetWords(problem);
    if (problem != Words() || !lobby->IsConnected(*OnlineEntry::Current().map) ||
        !OnlineHokmHelper::Instance->PayPrice(*OnlineEntry::Current().map, {}, true))
        return;
    roomNameToCreate->SetText({});
    password->SetText({});
    CloseVipPanel();
    OnlineHokmHelper::VexaNetworkJoinOrCreateRoom({ .name = name, .password = typed, .create = true });
}

// Can be repeated after a few seconds.
void OnlineUIManager::UpdateRoomList()
{
    OnlineVipUIHelper::Instance->GetVipRooms();
    canRefresh = false;
    StartTask(refreshing, LetRefreshAgain());
}

Task OnlineUIManager::LetRefreshAgain()
{
    co_await Seconds(RefreshPause);
    canRefresh = true;
    const auto rooms = OnlineVipUIHelper::Instance->rooms;
    if (rooms->phase == FetchedList::Fetching) // no response
        rooms->ShowFailure();
}

void OnlineUIManager::OpenPasswordPanel(const QString &roomName, const QString &roomId)
{
    OnlineEntry::Current().room = roomId;
    passwordRoom = roomName;
    passwordPanel->SetActive(true);
    passwordErrorTxt->SetWords({});
}

void OnlineUIManager::CheckPassword(const QString &typed)
{
    passwordErrorTxt->SetWords({});
    OnlineHokmHelper::VexaNetworkJoinOrCreateRoom({ .name = passwordRoom,
                                                    .password = StringExtensionsUtil::WithLatinDigits(typed),
                                                    .id = OnlineEntry::Current().room });
}

void OnlineUIManager::WaitingFriendList()
{
    emit FriendsAsked(CanEnableSendGameRequestInChatBtn() ? OnlineEntry::Current().map->notificationCost
                                                          : -1);
}

void OnlineUIManager::CloseWaitingFriendListPanel()
{
    emit WaitingEnds();
}

// Only the room's creator can invite others in the chat, and only if the room has no password.
bool OnlineUIManager::CanEnableSendGameRequestInChatBtn() const
{
    if (!VexaNetworkRealTime::InRoom() || OnlineEntry::Current().map->notificationCost == -1)
        return false;
    const auto players = RoomDataUtil::GetCurrentRoomPlayers();
    const auto room = RoomDataUtil::GetCurrentRoomMetaData();
    return players && room && RoomDataUtil::GetCurrentCategoryType() && room->RoomPassword.isEmpty() &&
           !players->OnlinePlayers.empty() &&
           players->OnlinePlayers.front().PlayerId == VexaNetworkRealTime::LocalPlayer()->Id;
}

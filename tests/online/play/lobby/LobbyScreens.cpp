#include "Screens.h"

#include "core/records/VexaNetworkSerializationUtil.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "look/Caption.h"
#include "look/InputField.h"
#include "net/connection/records/RoomReplies.h"
#include "net/services/rooms/RealTimeRoomInfo.h"
#include "online/play/lobby/CategoryManager.h"
#include "online/play/lobby/CustomRoomHelper.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameMode.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineVipUIHelper.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/play/lobby/SnapScrollManager.h"
#include "online/play/table/OnlineUIHelper.h"
#include "platform/Scenes.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "social/profile/birthdays/BirthDayUIHelper.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

namespace {

OnlineUIManager &Open()
{
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    const auto lobby = OnlineUIManager::Instance;
    lobby->OnlineStart();
    SnapScrollManager::Instance->GoToFirstMap(1);
    lobby->OpenOnlineGamePanel();
    CategoryManager::SetPlayersCountInCategory(612, 2341, MapType::Zize);
    CategoryManager::SetPlayersCountInCategory(206, 412, MapType::Duel);
    TestProgram::Step(30);
    return *lobby;
}

RoomOnlinePlayer Player(const QString &id, const QString &name, int avatar, int level)
{
    return { .PlayerId = id,
             .Name = name,
             .Border = level,
             .Avatar = avatar,
             .Level = level,
             .PlayerType = OnlinePlayerType::Player,
             .PlayerState = OnlinePlayerState::Synced };
}

const std::vector<RoomOnlinePlayer> players{ Player(u"a"_s, u"Arman"_s, 31, 12),
                                             Player(u"b"_s, u"نسیم"_s, 3, 18),
                                             Player(u"c"_s, u"Siavash"_s, 1, 15),
                                             Player(u"d"_s, u"Laleh"_s, 5, 41) };

void Choose(const QString &map)
{
    OnlineEntry::Current().map = OnlineUIManager::Instance->CardOf(map)->info;
}

void WaitWith(const QString &map, int came)
{
    Open();
    Choose(map);
    OnlineGameManager::Instance->maxPlayersPerRoom = OnlineEntry::Current().map->playersCount;
    const auto waiting = OnlineWaitUIHelper::Instance;
    const RoomMetaData room;
    const RoomPlayersData data{ players };
    waiting->OpenWaitingPanel();
    waiting->SetWaitingRoomData(room);
    waiting->ResetUIPlayers(room, data);
    waiting->SetUIPlayerPlaces();
    for (int i = 0; i < came; ++i)
        waiting->SetUIPlayer(room, data, players.at(i), i == 0, false, false);
    TestProgram::Step(40);
}

}

SCREEN(Lobby)
{
    Open();
}

SCREEN(LobbyBirthdays)
{
    Open();
    BirthDayUIHelper::Instance->InitPanel({ { .ClientId = u"1"_s, .AvatarIndex = 7, .BorderLevelIndex = 9 },
                                            { .ClientId = u"2"_s, .AvatarIndex = 12, .BorderLevelIndex = 90 },
                                            { .ClientId = u"3"_s, .AvatarIndex = 16 },
                                            { .ClientId = u"4"_s } });
    TestProgram::Step(30);
}

SCREEN(LobbyCounters)
{
    Open();
    const auto table = OnlineUIHelper::Instance;
    table->SetAllPlayersUI(3214, 818);
    table->SetOnlinePlayerInfoPopupText(3214, 818, 461, 2753);
    table->OnClickOnlinePlayersInOnlineMenu();
    TestProgram::Step(40);
}

SCREEN(OnlineMaps)
{
    Open();
    CategoryManager::Instance->OnClickCategory(1, MapType::Zize, true);
    OnlineUIManager::Instance->CardOf(u"Thailand"_s)->ShowOnlinePlayers(187);
    TestProgram::Step(60);
}

SCREEN(OnlineMapTooDear)
{
    Open();
    GameManager::instance->Coin = 40;
    GameManager::instance->MapActivate();
    CategoryManager::Instance->OnClickCategory(1, MapType::Zize, true);
    TestProgram::Step(60);
}

SCREEN(ClosedOnlineMap)
{
    Open();
    CategoryManager::Instance->OnClickCategory(1, MapType::Zize, true);
    SnapScrollManager::Instance->GotoMap(1, 3);
    TestProgram::Step(120);
}

SCREEN(Connecting)
{
    Open().WaitPageController(true, OnlineUIManager::Connecting);
    TestProgram::Step(40);
}

SCREEN(RoomIsFull)
{
    Open().WaitPageController(false, { u"The table is full!"_s, u"این میز پر شده است!"_s }, 2);
    TestProgram::Step(40);
}

SCREEN(WaitingForThree)
{
    WaitWith(u"Jordan"_s, 1);
}

SCREEN(WaitingForOne)
{
    WaitWith(u"Jordan"_s, 3);
}

SCREEN(WaitingForYou)
{
    WaitWith(u"FreeHokm"_s, 4);
    const auto waiting = OnlineWaitUIHelper::Instance;
    waiting->ResetRemoveButton(true);
    waiting->waitPlayers[0]->canRemove = false;
    waiting->waitPlayers[0]->isCreator = true;
    waiting->canStart = true;
    waiting->canCancel = true;
    waiting->ShowMessage({ u"Waiting for\r\nthe start"_s, u"در انتظار شروع بازی"_s });
    TestProgram::Step(30);
}

SCREEN(WaitingWithTeams)
{
    WaitWith(u"Jordan"_s, 4);
    OnlineWaitUIHelper::Instance->ShowTeams({ .PlayerPositionType = PlayerPositionType::TypeThree }, players);
    TestProgram::Step(60);
}

SCREEN(WaitingForDuel)
{
    WaitWith(u"Serai"_s, 1);
}

namespace {

VNRPlexoConnection::RoomInfo Room(const QString &name, const QString &password, int people)
{
    RoomMetaData data{
        .RoomType = RoomType::Custom, .RoomState = RoomState::Waiting, .RoomName = name, .RoomFee = 50
    };
    data.PlayersCount = 4;
    data.RoomPassword = password;
    data.RoomCondition = 3;
    data.HaveFirstPlayAi = true;
    data.HaveSarasAndNaras = data.HavePlayerVoice = !password.isEmpty();
    const RoomPlayersData seated{ { players.begin(), players.begin() + people } };
    VNRPlexoConnection::RoomInfo room;
    room.Id = name;
    room.MasterClientId = name;
    room.MaxPlayer = 15;
    room.PlayerCount = quint8(people + 1);
    room.Properties = std::map<QString, QString>{
        { u"room_meta_data"_s, VexaNetworkSerializationUtil::Serialize(data) },
        { u"room_players_data"_s, VexaNetworkSerializationUtil::Serialize(seated) },
    };
    return room;
}

void OpenRooms()
{
    OnlineUIManager &lobby = Open();
    Choose(u"FreeHokm"_s);
    OnlineVipUIHelper::Instance->SetVipOptions(*OnlineEntry::Current().map);
    lobby.OpenVipPanel();
    using VexaNetworkRealTimePlexo::RealTimeRoomInfo;
    OnlineVipUIHelper::Instance->RoomUIUpdate({ RealTimeRoomInfo(Room(u"Tea and cards"_s, u""_s, 3)),
                                                RealTimeRoomInfo(Room(u"دورهمی جمعه"_s, u"1234"_s, 2)),
                                                RealTimeRoomInfo(Room(u"Beginners welcome"_s, u""_s, 1)) });
    TestProgram::Step(30);
}

}

SCREEN(RoomList)
{
    OpenRooms();
}

SCREEN(NoRooms)
{
    OpenRooms();
    OnlineVipUIHelper::Instance->RoomUIUpdate({});
    TestProgram::Step(10);
}

SCREEN(OwnRoomForm)
{
    OpenRooms();
    OnlineUIManager::Instance->OpenCreateRoomPanel();
    CustomRoomHelper::Instance->customRoomNameToCreate->SetText(u"Tea and cards"_s);
    TestProgram::Step(40);
}

SCREEN(SimpleRoomForm)
{
    OpenRooms();
    UIManager::instance->OpenPopup(OnlineUIManager::Instance->createRoomPanel);
    OnlineUIManager::Instance->errorTxt->SetWords(OnlineUIManager::WrongPassword(u"12"_s));
    TestProgram::Step(40);
}

SCREEN(RoomLook)
{
    OpenRooms();
    CustomRoomHelper::Instance->OpenRoomPreviewPanel(
        VexaNetworkRealTimePlexo::RealTimeRoomInfo(Room(u"دورهمی جمعه"_s, u"1234"_s, 2)), true);
    TestProgram::Step(40);
}

SCREEN(WrongPassword)
{
    OpenRooms();
    const VexaNetworkRealTimePlexo::RealTimeRoomInfo room(Room(u"دورهمی جمعه"_s, u"1234"_s, 2));
    OnlineUIManager::Instance->OpenPasswordPanel(u"دورهمی جمعه"_s, room.Id());
    OnlineUIManager::Instance->passwordErrorTxt->SetWords({ u"Wrong password!"_s, u"رمز اشتباه است!"_s });
    TestProgram::Step(40);
}

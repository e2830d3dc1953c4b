#include "Screens.h"

#include "core/text/LanguageManager.h"
#include "events/leaderboards/HonorChamberManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "platform/Scenes.h"
#include "platform/services/Preferences.h"
#include "platform/ui/ScrollView.h"
#include "shell/main/GameManager.h"
#include "social/friends/Friend.h"
#include "social/profile/ProfileHelper.h"
#include "social/profile/birthdays/BirthDayManager.h"
#include "social/profile/birthdays/BirthDayUIHelper.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

namespace {

std::vector<ClientExposedData> Players()
{
    std::vector<ClientExposedData> players;
    for (const auto &[name, avatar] :
         { std::pair("Golnar", 7), std::pair("Farhad", 12), std::pair("Mahsa", 16), std::pair("Omid", 1) })
        players.push_back({ .ClientId = QString::number(avatar),
                            .ClientName = QString::fromUtf8(name),
                            .AvatarIndex = avatar,
                            .BorderLevelIndex = 9 * avatar,
                            .LegendaryBoarderIndex = avatar == 12 ? 2 : -1,
                            .VerificationType = VerificationType(avatar % 4) });
    return players;
}

client_data Somebody()
{
    client_data player;
    player.id = u"4815163"_s;
    player.name = u"Nasim"_s;
    player.bio = LanguageManager::Choose(u"Tea first, then trumps. Shiraz every evening."_s,
                                         u"اول چای، بعد حکم. هر شب شیراز."_s);
    player.avatarIndex = 3;
    player.level = 18;
    player.border = u"1"_s;
    player.VerificationType = VerificationType::Blue;
    player.isVipPlus = 1;
    player.chamberCups = { 1, 2, 3 };
    player.achievementIndexes = { 0, 2, 1, 1, 3, 3 };
    player.SouvenirCityProfileData.TotalLikesCount = 87;
    player.ShopInfoRawData =
        u"{\"AS\":3,\"BS\":3,\"FS\":0,\"LBS\":1,\"AB\":[43,3,7,12],\"BB\":[3,1],\"FC\":[0],\"LBB\":[1,2,4]}"_s;
    std::vector<Friend> friends;
    for (const auto &[name, avatar] :
         { std::pair("Siavash", 1), std::pair("Taraneh", 16), std::pair("Babak", 0) })
        friends.push_back({ .client_name = QString::fromUtf8(name),
                            .avatar = avatar,
                            .client_level = 10 + avatar,
                            .client_id = QString::number(avatar) });
    player.friends = ToTree(friends);
    player.BirthdayData = { player.id, 21, 3, BirthdayVisibilityType::Visible };
    player.canShowVisitors = true;
    player.Visitors = Players();
    std::map<QString, int> wins, loses;
    int games = 770;
    for (const auto &map : ProfileHelper::GetOnlineGameModes()) {
        wins[map->id] = games;
        loses[map->id] = games /= 2;
    }
    player.WinOnline = ToDocument(wins);
    player.LoseOnline = ToDocument(loses);
    return player;
}

void Show(const QString &own, float position = 1)
{
    Preferences::SetText(u"client_id"_s, own);
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    const auto profile = ProfileHelper::Instance;
    profile->ShowLoading({});
    const client_data player = Somebody();
    profile->ShowProfile(true, player.id, u"09123456789"_s);
    profile->Init(player, false, false);
    TestProgram::Step(60);
    profile->mainScroller->SetVerticalPosition(position);
    TestProgram::Step(10);
}

}

SCREEN(Profile)
{
    Show(u"1"_s);
}

SCREEN(ProfileLoading)
{
    Show(u"1"_s);
    ProfileHelper::Instance->ShowLoading(PlayerLook::Of(Somebody()));
    TestProgram::Step(30);
}

SCREEN(ProfileGone)
{
    Show(u"1"_s);
    ProfileHelper::Instance->ShowLoading(PlayerLook::Of(Somebody()));
    ProfileHelper::Instance->phase = ProfileHelper::Gone;
    TestProgram::Step(30);
}

SCREEN(ProfileMiddle)
{
    Show(u"1"_s, 0.45f);
}

SCREEN(ProfileOwn)
{
    Show(u"4815163"_s);
}

SCREEN(ProfileOwnEnd)
{
    Show(u"4815163"_s, 0);
}

SCREEN(ProfileName)
{
    Show(u"4815163"_s);
    ProfileHelper::Instance->OnClickOpenEditNamePanel();
    TestProgram::Step(30);
}

SCREEN(ProfileBio)
{
    Show(u"4815163"_s);
    ProfileHelper::Instance->OnClickOpenEditBioPanel();
    TestProgram::Step(30);
}

SCREEN(ProfileReport)
{
    Show(u"1"_s);
    ProfileHelper::Instance->OpenReportPanel();
    TestProgram::Step(30);
}

SCREEN(ProfileBirthday)
{
    Show(u"4815163"_s);
    GameManager::instance->Level = 20;
    ProfileBirthday::instance->isSet = false;
    ProfileHelper::Instance->OnClickOpenEditBirthDayPanel();
    TestProgram::Step(60);
}

SCREEN(ProfilePresent)
{
    Show(u"1"_s);
    GameManager::instance->TicketDonate = 60;
    GameManager::instance->CoinDonate = 300;
    ProfileHelper::Instance->OnclickDonate();
    TestProgram::Step(30);
}

SCREEN(ProfileCups)
{
    Show(u"1"_s);
    HonorChamberManager::instance->ShowCups({ 1, 2, 3, 4, 5, 6, 99 });
    TestProgram::Step(30);
}

SCREEN(Birthdays)
{
    Show(u"1"_s);
    ProfileHelper::Instance->panel->SetActive(false);
    BirthDayUIHelper::Instance->InitPanel(Players());
    BirthDayUIHelper::Instance->OpenBirthDaysPanel();
    TestProgram::Step(30);
}

SCREEN(BirthdayMessage)
{
    Show(u"1"_s);
    BirthDayManager::Instance->birthDayMessageCost = 5;
    BirthDayUIHelper::Instance->OpenSendMessagePanel(Players().at(1));
    TestProgram::Step(30);
}

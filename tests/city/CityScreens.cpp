#include "Screens.h"
#include "feed/FeedServer.h"

#include "city/CityManager.h"
#include "city/CityUIManager.h"
#include "city/comments/CityCommentController.h"
#include "city/map/CityTileController.h"
#include "city/music/CityMusicsController.h"
#include "city/souvenirs/ProfileSouvenirs.h"
#include "city/souvenirs/SouvenirManager.h"
#include "look/FetchedList.h"
#include "platform/Scenes.h"
#include "platform/records/Record.h"
#include "platform/services/Preferences.h"
#include "stage/LazyScreen.h"
#include "stage/pictures/RawImageHelper.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

int IdOf(const QString &name)
{
    const auto &all = SouvenirManager::instance->souvenirsData;
    const auto found = std::ranges::find(all, u"souvenirs/"_s + name, &AssetBundlePack::Souvenir::sprite);
    return found == all.end() ? 0 : found->id;
}

struct Laid {
    QStringView name;
    int x, y, size;
    bool mirrored = false;
};

CityMapResponse Garden(const QString &name, const std::vector<Laid> &laid)
{
    CityMapData map;
    for (const Laid &each : laid)
        map.TilesData.emplace_back(CityTileData{
            CityTileGeoData{ each.x, each.y, each.mirrored, float(each.size) }, IdOf(each.name.toString()) });
    CityMapResponse garden;
    garden.ClientData.id = u"7"_s;
    garden.ClientData.name = u"نسیم"_s;
    garden.ClientData.avatarIndex = 3;
    garden.ClientData.level = 18;
    garden.City = CityData{ .Id = 5,
                            .Name = name,
                            .MetaDataStr = ToDocument(CityMetaData()),
                            .MapDataStr = ToDocument(map),
                            .CreatedAt = QDateTime::currentDateTime() };
    garden.City->RecentVisitors = { garden.ClientData, garden.ClientData, garden.ClientData };
    garden.City->RecentVisitors[0].avatarIndex = 16;
    garden.City->RecentVisitors[1].avatarIndex = 1;
    garden.CityIds = { 5, 6 };
    garden.TotalLikesCount = 1284;
    garden.TotalViewsCount = 9310;
    for (const QStringView kept :
         { QStringView(u"cat"), QStringView(u"cypress"), QStringView(u"cypress"), QStringView(u"balloon"),
           QStringView(u"carpet"), QStringView(u"tar"), QStringView(u"lantern") }) {
        SouvenirClientData copy;
        copy.ItemId = IdOf(kept.toString());
        garden.Souvenirs.push_back(copy);
    }
    return garden;
}

const std::vector<Laid> Arman{
    { u"windtower", -4, -4, 2 }, { u"cypress", -2, -4, 1 },    { u"cypress", -4, -2, 1 },
    { u"cypress", -1, -4, 1 },   { u"cypress", -4, -1, 1 },    { u"orange", 0, -4, 1 },
    { u"orange", -4, 0, 1 },     { u"bridge", 1, -4, 2 },      { u"pavilion", -2, -2, 3 },
    { u"lantern", 3, -4, 1 },    { u"camel", 1, -1, 1 },       { u"teahouse", -4, 1, 2 },
    { u"roses", 1, 0, 1 },       { u"roses", 0, 1, 1 },        { u"samovar", -2, 3, 1 },
    { u"fountain", 2, 0, 2 },    { u"vase", -1, 2, 1 },        { u"lantern", 0, 2, 1 },
    { u"roses", -3, 3, 1 },      { u"pomegranates", 0, 3, 1 }, { u"peacock", 2, 2, 2 },
    { u"tower", -6, -7, 3 },     { u"balloon", 5, -6, 2 },     { u"cat", -7, 4, 2 }
};

void Open(bool visitor)
{
    Scenes::Load(u"MainGame"_s);
    TestProgram::Step(60);
    CityManager::instance->OpenCity(Garden(u"Arman-garden"_s, Arman), visitor);
    TestProgram::Step(60);
}

}

SCREEN(City)
{
    Open(false);
    CityManager::instance->grid.GetOccupier({ 2, 2 })->Release(true);
    TestProgram::Step(30);
}
SCREEN(CityVisit)
{
    Open(true);
}
SCREEN(CitySouvenir)
{
    Open(true);
    CityManager::instance->grid.GetOccupier({ 2, 2 })->Release(true);
    TestProgram::Step(30);
}
SCREEN(CityMusicShop)
{
    FeedServer::Serve();
    Open(false);
    const auto tunes = CityMusicsController::instance;
    CityManager::instance->selectedMusicID = 1;
    tunes->SetupPlayingMusic();
    MusicManager::instance->BuyMusicByID(1);
    MusicManager::instance->SetMusicsStatistics({ { 1, 1284, 73 } });
    tunes->panel->SetActive(true);
    tunes->ShowCategories();
    tunes->SelectMusicCategory(0);
    FeedServer::RunUntil([&] {
        const auto covers = tunes->panel->Screen()->FindAll<RawImageHelper>();
        return std::ranges::none_of(covers, [](const auto &cover) { return bool(cover->loading); });
    });
}
SCREEN(CityTalk)
{
    Open(true);
    const auto thread = CityCommentController::instance;
    thread->panel->SetActive(true);
    const auto comment = [](int id, const QString &name, int avatar, const QString &says, int likes,
                            int minutes) {
        VexaCinemaComment made;
        made.PlayerData = {
            .AvatarId = avatar, .LevelBorder = 12 + avatar, .BorderId = -1, .ClientID = name, .Name = name
        };
        made.CommentData.Id = id;
        made.CommentData.ClientID = name;
        made.CommentData.Message = says;
        made.CommentData.LikeCount = likes;
        made.CommentData.DislikeCount = likes / 30;
        made.CommentData.CreatedAt = { QDateTime::currentDateTimeUtc().addSecs(-60 * minutes) };
        return made;
    };
    std::vector<VexaCinemaComment> all{
        comment(4, u"Taraneh"_s, 16,
                u"My cat already sits in front of the fountain. Who gives me a camel for two cypresses?"_s,
                112, 5),
        comment(3, u"سیاوش"_s, 1, u"چه شهر قشنگی! من هم یک بادگیر می‌خواهم."_s,
                64, 12),
        comment(2, u"Golnar"_s, 34, u"Come and see mine!"_s, 9, 60),
        comment(1, u"Nasim"_s, 3, u"Welcome, everybody."_s, 1284, 3000)
    };
    all[0].PlayerData.VerificationType = VerificationType::Blue;
    all[2].CommentData.Reply = ToTree(all[3]);
    Preferences::SetText(u"client_id"_s, u"Golnar"_s);
    CommentLikes(u"city_comment_like_history"_s).SaveLikeComment(5, 4, { .like = true });
    thread->LoadLastData(all, 5, VirtualList::Begin);
    thread->OpenReplyPanel(all[1]);
    TestProgram::Step(30);
}
SCREEN(SouvenirShopPage)
{
    Open(true);
    const auto shop = SouvenirManager::instance;
    shop->OpenShop(u"7"_s, u"Nasim"_s);
    shop->ShowSouvenirs();
    TestProgram::Step(30);
}
SCREEN(SouvenirDealPopup)
{
    Open(true);
    const auto shop = SouvenirManager::instance;
    shop->OpenShop(u"7"_s, u"Nasim"_s);
    shop->ShowSouvenirs();
    shop->OpenSouvenirBuyPanel(IdOf(u"peacock"_s));
    TestProgram::Step(30);
}
SCREEN(EverySouvenir)
{
    Open(true);
    const auto every = ProfileAllSouvenirsController::instance;
    client_data giver;
    giver.id = u"9"_s;
    giver.name = u"Taraneh"_s;
    giver.avatarIndex = 16;
    giver.level = 24;
    std::vector<SouvenirClientData> copies;
    for (const QStringView name : { QStringView(u"peacock"), QStringView(u"windtower"),
                                    QStringView(u"cypress"), QStringView(u"tar"), QStringView(u"cat") }) {
        SouvenirClientData copy;
        copy.Id = int(copies.size()) + 1;
        copy.ItemId = IdOf(name.toString());
        copy.CurrentItemNumber = 3 + copy.Id * 17;
        copy.TotalItems = 500;
        copy.IsAnonymous = copy.Id == 2;
        if (copy.Id == 1 || copy.Id == 4)
            copy.PurchasedByClientData = ToTree(giver);
        copies.push_back(copy);
    }
    every->panel->SetActive(true);
    every->totalPage = 2;
    every->LoadData(copies);
    TestProgram::Step(30);
}
SCREEN(CityGiftSheet)
{
    Open(true);
    CityUIManager::instance->OnClickOpenDonateForVisitor();
    TestProgram::Step(30);
}
SCREEN(CityNamePopup)
{
    Open(false);
    CityUIManager::instance->renamePanel->SetActive(true);
    TestProgram::Step(30);
}
SCREEN(CityLocked)
{
    Open(false);
    CityManager::instance->shown.CityIds = { 5 };
    CityUIManager::instance->OnClickNextCity();
    TestProgram::Step(30);
}

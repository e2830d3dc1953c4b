#include "CityUIManager.h"

#include "CityManager.h"
#include "CityVisitor.h"
#include "comments/CityCommentController.h"
#include "core/util/StringExtensionsUtil.h"
#include "core/util/TimeUtil.h"
#include "look/FetchedList.h"
#include "look/InputField.h"
#include "look/Phrase.h"
#include "map/CityCameraController.h"
#include "map/CityOptionsPanelHelper.h"
#include "map/CityTileController.h"
#include "music/CityMusicsController.h"
#include "platform/GameTime.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "player/AvatarUtil.h"
#include "souvenirs/SouvenirManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/WhyRefused.h"
#include "stage/content/SouvenirlUtil.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

QString Dates(const CityData &city, bool farsi)
{
    const QString laid = TimeUtil::GetRelativeTimeText(city.CreatedAt, farsi);
    const QString changed =
        TimeUtil::GetRelativeTimeText(city.EditedAt ? *city.EditedAt : city.CreatedAt, farsi);
    return (farsi ? u"ساخته شد: %1 · آخرین تغییر: %2"_s : u"Built: %1 · Last changed: %2"_s)
        .arg(laid, changed);
}

}

void CityUIManager::ShowNotificationPopupUI(const Words &words)
{
    Panels::instance->OpenErrorPanel(words);
}

void CityUIManager::Init()
{
    StopTask(going); // the player has opened another city meanwhile
    travelling = false;
    const auto city = CityManager::instance;
    const CityMapResponse &shown = city->shown;
    const auto place = std::ranges::find(shown.CityIds, shown.City->Id);
    currentCityIndex = place == shown.CityIds.end() ? 0 : int(place - shown.CityIds.begin());
    visiting = city->isVisitor;
    strolling = city->isRandomCity;
    ResetUI();
    cityName = shown.City->Name;
    renameCost = QString::number(city->GetCurrentCityChangeNameCost(shown.City->Id));
    totalLikes = shown.TotalLikesCount;
    totalViews = shown.TotalViewsCount;
    liked = bool(shown.ClientLike);
    ShowCounts();
    SetupArrows();
    CityMusicsController::instance->SetupPlayingMusic();
    if (visiting)
        ShowOwner();
    else
        LoadLocalPlayerSouvenirs(false);
    clouds->Queue(u"OpenCloud"_s);
}

void CityUIManager::ResetUI()
{
    CloseOptionsPanel();
    lockedCity = 0;
    CityGround::instance->bare = false;
    CityCameraController::instance->ResetCameraPosition();
    for (const auto &popup : { renamePanel, souvenirPanel, donatePanel, souvenirsPanel, visitorsPanel })
        popup->SetActive(false);
}

void CityUIManager::ShowCounts()
{
    likes = StringExtensionsUtil::FormatNumber(totalLikes);
    views = StringExtensionsUtil::FormatNumber(totalViews);
}

void CityUIManager::ShowOwner()
{
    const CityMapResponse &shown = CityManager::instance->shown;
    owner->PlayerSetup(PlayerLook::Of(shown.ClientData), { .level = true });
    ownerName = shown.ClientData.name;
    souvenirCount = int(CityManager::instance->grid.GetAllTiles().size() + shown.Souvenirs.size());
    datesEn = Dates(*shown.City, false);
    datesFa = Dates(*shown.City, true);
    const auto &last = shown.City->RecentVisitors;
    for (size_t i = 0; i < faces.size(); ++i) {
        faces.at(i)->SetActive(i < last.size());
        if (i < last.size())
            faces.at(i)->SetSprite(AvatarUtil::GetAvatarSpriteById(last.at(i).avatarIndex));
    }
}

// --- the way to other cities

bool CityUIManager::IsLocked(int index) const
{
    return index >= int(CityManager::instance->shown.CityIds.size());
}

// An owner can also go to cities that he hasn't unlocked yet.
void CityUIManager::SetupArrows()
{
    const auto city = CityManager::instance;
    if (strolling) {
        hasNext = city->currentRandomCityIndex < int(city->randomCityIDs.size());
        hasPrevious = city->currentRandomCityIndex > 0;
        return;
    }
    const size_t count = visiting ? city->shown.CityIds.size() : city->cityUnlockCosts.size();
    hasNext = currentCityIndex + 1 < int(count);
    hasPrevious = currentCityIndex > 0;
}

Task CityUIManager::GoOn(int way)
{
    if (strolling)
        co_return co_await Run(GoOnStrolling(way));
    const auto city = CityManager::instance;
    currentCityIndex += way;
    if (!visiting && IsLocked(currentCityIndex))
        co_return ShowLock();
    bool arrived = false;
    co_await Run(
        Travel(city->shown.ClientData.id, city->shown.CityIds.at(size_t(currentCityIndex)), &arrived));
    if (arrived)
        co_return;
    currentCityIndex -= way;
    if (!visiting && IsLocked(currentCityIndex))
        ShowLock();
}

Task CityUIManager::GoOnStrolling(int way)
{
    const auto city = CityManager::instance;
    const int next = city->currentRandomCityIndex + way;
    if (next >= int(city->randomCityIDs.size()))
        co_return city->CloseCity();
    const RandomSouvenirCity to = city->randomCityIDs.at(size_t(next));
    city->currentRandomCityIndex = next;
    bool arrived = false;
    co_await Run(Travel(to.OwnerID, to.CityId, &arrived));
    if (arrived)
        co_return;
    const auto here =
        std::ranges::find(city->randomCityIDs, city->shown.City->Id, &RandomSouvenirCity::CityId);
    city->currentRandomCityIndex = int(here - city->randomCityIDs.begin());
    SetupArrows();
}

// Clouds cover the screen while the next city is loaded.
Task CityUIManager::Travel(QString ownerId, int cityId, bool *arrived)
{
    const auto city = CityManager::instance;
    ResetUI();
    travelling = true;
    clouds->PlayFromStart(u"CloseCloud"_s);
    const double closed = GameTime::Now() + double(clouds->Length(u"CloseCloud"_s));
    if (!visiting)
        co_await Run(city->SaveCurrentMap());
    const auto found = co_await CityManager::GetCityByID(ownerId, cityId);
    // The player may have opened the shop or the main menu meanwhile.
    co_await Until([=] { return GameTime::Now() >= closed && city->panel->ActiveSelf(); });
    *arrived = found && (visiting || !city->IsCurrentMapEdited());
    if (*arrived) {
        city->OpenCity(*found, visiting);
    } else {
        if (found.IsRefused()) // the city no longer exists, so the tour leaves it out
            std::erase_if(city->randomCityIDs, [=](const auto &stop) { return stop.CityId == cityId; });
        ShowNotificationPopupUI(WhyRefused(found.why, Phrase::WentWrong));
        clouds->Queue(u"OpenCloud"_s);
    }
    travelling = false;
}

void CityUIManager::Leave()
{
    if (currentSelectedTile)
        CloseOptionsPanel();
    else
        CityManager::instance->CloseCity();
}

Task CityUIManager::Like()
{
    const LoadingPage page;
    const auto answer = co_await CityManager::instance->LikeCity();
    if (!answer)
        co_return ShowNotificationPopupUI(WhyRefused(answer.why, Phrase::WentWrong));
    if (answer->ReactionType == CityReactionType::None)
        co_return;
    liked = answer->ReactionType == CityReactionType::Like;
    totalLikes += liked ? 1 : -1;
    ShowCounts();
}

void CityUIManager::OnClickOpenVisitorsPanel()
{
    Panels::instance->OpenPopup(visitorsPanel);
    visitors->Show<CityVisitorCellView>(
        CityManager::instance->shown.City->RecentVisitors,
        [](CityVisitorCellView &cell, const client_data &client) { cell.SetData(client); });
}

void CityUIManager::OnClickOpenComments()
{
    CityCommentController::instance->OpenCity();
}

void CityUIManager::OnClickGetSouvenirs()
{
    const bool wantsOne = souvenirPanel->ActiveSelf();
    souvenirPanel->SetActive(false);
    SouvenirManager::instance->OpenShop({}, {});
    if (wantsOne && SouvenirlUtil::GetSouvenirById(touchedSouvenir).enable)
        SouvenirManager::instance->OpenSouvenirBuyPanel(touchedSouvenir);
}

void CityUIManager::OnClickGiveSouvenir()
{
    donatePanel->SetActive(false);
    SouvenirManager::instance->OpenShop(CityManager::instance->shown.ClientData.id, ownerName);
}

#include "moc_CityUIManager.cpp"

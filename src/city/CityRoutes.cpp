#include "CityManager.h"

#include "core/store/PlayerData.h"
#include "look/Phrase.h"
#include "souvenirs/SouvenirManager.h"
#include "stage/BackStack.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/Route.h"
#include "stage/WhyRefused.h"
#include "stage/popup/LoadingPanelHelper.h"

// Opens cities and the souvenir shop from profiles and presents.

namespace {

Task Visit(QString playerId)
{
    constexpr int AnyCity = -1;
    const auto page = std::make_shared<LoadingPage>();
    const auto found = co_await CityManager::GetCityByID(playerId, AnyCity);
    if (!found)
        co_return Panels::instance->ShowNotice(WhyRefused(found.why, Phrase::WentWrong));
    const auto city = CityManager::instance;
    city->isRandomCity = false;
    BackStack::Open(city->panel, [&] { city->OpenCity(*found, true, [page] {}); });
}

const Route city(Route::City, [](const QString &playerId, const QString &) {
    const auto cities = CityManager::instance;
    if (playerId == PlayerData::OwnId())
        BackStack::Open(cities->panel, [&] { cities->OnClickOpenMyCityInMainMenu(); });
    else
        cities->StartTask(Visit(playerId));
});

const Route shop(Route::SouvenirShop, [](const QString &playerId, const QString &name) {
    const auto souvenirs = SouvenirManager::instance;
    BackStack::Open(souvenirs->shop, [&] { souvenirs->OpenShop(playerId, name); });
});

}

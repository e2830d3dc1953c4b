#include "CityManager.h"

#include "core/store/PlayerData.h"
#include "look/Phrase.h"
#include "souvenirs/SouvenirManager.h"
#include "stage/Later.h"
#include "stage/Panels.h"
#include "stage/WayBack.h"
#include "stage/WayTo.h"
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
        co_return Panels::instance->ShowNotice(WhyRefused(found.why, Phrase::Error));
    const auto city = CityManager::instance;
    city->isRandomCity = false;
    WayBack::To(city->panel, [&] { city->OpenCity(*found, true, [page] {}); });
}

const WayTo city(WayTo::City, [](const QString &playerId, const QString &) {
    const auto cities = CityManager::instance;
    if (playerId == PlayerData::OwnId())
        WayBack::To(cities->panel, [&] { cities->OnClickOpenMyCityInMainMenu(); });
    else
        cities->StartTask(Visit(playerId));
});

const WayTo shop(WayTo::SouvenirShop, [](const QString &playerId, const QString &name) {
    const auto souvenirs = SouvenirManager::instance;
    WayBack::To(souvenirs->shop, [&] { souvenirs->OpenShop(playerId, name); });
});

}

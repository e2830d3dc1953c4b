// What the owner of a city can do.

#include "CityManager.h"
#include "CityPrice.h"
#include "CityUIManager.h"
#include "CityVisitor.h"
#include "core/util/NumberExtensionsUtil.h"
#include "look/FetchedList.h"
#include "look/InputField.h"
#include "look/Phrase.h"
#include "map/CityCameraController.h"
#include "map/CityOptionsPanelHelper.h"
#include "map/CityTileController.h"
#include "player/OwnPlayer.h"
#include "social/profile/NameAndBio.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/WhyRefused.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

void CityUIManager::LoadLocalPlayerSouvenirs(bool keepsPlace)
{
    auto stacks = CityManager::instance->GetUpdatedCitySouvenirsList();
    untouched = !stacks.empty() && CityManager::instance->grid.GetAllTiles().empty();
    tray->Show<CityItemHelper>(
        std::move(stacks),
        [](CityItemHelper &cell, const CitySouvenirData &data) { cell.Setup(data, false); },
        keepsPlace && tray->phase == FetchedList::Filled ? VirtualList::Kept : VirtualList::Begin);
}

// --- a souvenir

void CityUIManager::OpenOptionsPanel(const Ref<CityTileController> &tile)
{
    if (visiting)
        return ShowSouvenir(*tile);
    currentSelectedTile = tile;
    optionsPanel->SetupPanel(tile);
}

void CityUIManager::CloseOptionsPanel()
{
    if (const auto tile = std::exchange(currentSelectedTile, nullptr))
        tile->DisableGlowEffect();
    optionsPanel->SetActive(false);
}

void CityUIManager::OnClickClearMap()
{
    PopupManager::instance->Confirm({ u"Put all souvenirs back into the bag?"_s,
                                      u"همهٔ سوغاتی‌ها به کیسه برگردند؟"_s },
                                    [this] {
                                        CloseOptionsPanel();
                                        CityManager::instance->ClearCurrentMap();
                                    });
}

// --- another city

void CityUIManager::ShowLock()
{
    ResetUI();
    CityGround::instance->bare = true;
    CityCameraController::instance->ResetCameraPosition();
    SetupArrows();
    lockedCity = currentCityIndex + 1;
    lockPrice =
        NumberExtensionsUtil::Grouped(CityManager::instance->cityUnlockCosts.at(size_t(currentCityIndex)));
    lockWaits = IsLocked(currentCityIndex - 1);
}

void CityUIManager::OnClickUnlockCity()
{
    if (lockWaits)
        return ShowNotificationPopupUI(
            { u"The previous city isn't unlocked yet"_s, u"شهر قبلی هنوز باز نشده"_s });
    const int price = CityManager::instance->cityUnlockCosts.at(size_t(currentCityIndex));
    if (!OwnPlayer::instance->CheckCanPayTicketPrice(price, false))
        return ShowNotificationPopupUI(Phrase::NotEnoughTickets);
    PopupManager::instance->Confirm(
        { u"Unlock this city?"_s, u"این شهر را باز می‌کنی؟"_s },
        [this, price] { StartTask(Unlock(price)); });
}

Task CityUIManager::Unlock(int price)
{
    const auto city = CityManager::instance;
    const auto page = std::make_shared<LoadingPage>();
    const QString owner = city->shown.ClientData.id, name = city->shown.ClientData.name;
    co_await Run(city->SaveCurrentMap());
    if (city->IsCurrentMapEdited())
        co_return ShowNotificationPopupUI(Phrase::WentWrong);
    const auto created = co_await city->CreateNewCity(name);
    if (!created)
        co_return ShowNotificationPopupUI(Phrase::WentWrong);
    const QString sink = u"UnlockNewCity_"_s + QString::number(created->CityId);
    CityPrice{ price, SouvenirPriceType::Ticket }.Pay(sink, sink);
    OwnPlayer::instance->SaveOnline();
    const auto found = co_await CityManager::GetCityByID(owner, created->CityId);
    if (found)
        co_return city->OpenCity(*found, false, [page] {});
    city->shown.CityIds.push_back(created->CityId); // the player owns it, and can open it later
    --currentCityIndex;
    ResetUI();
    SetupArrows();
    ShowNotificationPopupUI(Phrase::WentWrong);
}

// --- its name

void CityUIManager::OnClickSetName()
{
    const QString name = nameField->Text().trimmed();
    const int cost =
        CityManager::instance->GetCurrentCityChangeNameCost(CityManager::instance->shown.City->Id);
    if (const auto wrong = NameAndBio::FindProblem(name))
        return ShowNotificationPopupUI(*wrong);
    if (cost > 0 && OwnPlayer::instance->Ticket < cost) {
        AudioManager::instance->PlayAudioEffect(AudioManager::vipError);
        return ShowNotificationPopupUI(Phrase::NotEnoughTickets);
    }
    PopupManager::instance->Confirm(
        { u"Save this name?"_s, u"این نام را ذخیره می‌کنی؟"_s },
        [this, name, cost] { StartTask(SetName(name, cost)); });
}

Task CityUIManager::SetName(QString name, int cost)
{
    const LoadingPage page;
    const auto city = CityManager::instance;
    const auto saved = co_await city->SaveCity(name, {}, {});
    if (!saved)
        co_return ShowNotificationPopupUI(WhyRefused(saved.why, Phrase::WentWrong));
    cityName = name;
    city->shown.City->Name = name;
    city->ChangeCityName(city->shown.City->Id);
    CityPrice{ cost, SouvenirPriceType::Ticket }.Pay(u"SetCityName_"_s + name, u"ChangeName"_s);
    OwnPlayer::instance->SaveOnline();
    renameCost = QString::number(city->GetCurrentCityChangeNameCost(city->shown.City->Id));
    renamePanel->SetActive(false);
    Panels::instance->ShowNotice({ u"Your city has a new name!"_s, u"نام شهرت عوض شد!"_s });
}

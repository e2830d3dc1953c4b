#include "CityManager.h"

#include "CityUIManager.h"
#include "core/config/Challenge.h"
#include "core/store/PlayerData.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/Phrase.h"
#include "map/CityTileController.h"
#include "music/MusicPlayerHelper.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "platform/ValueOr.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"
#include "server/api/CityOperations.h"
#include "social/messages/VexaNetworkNotificationManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int AnyCity = -1; // the server chooses one
const QString Draft = u"city_draft"_s;

const StartStep start(StartAt::City, [] { CityManager::instance->Init(); });

// Whether the server has saved or refused the data, so that it needn't be sent again.
bool IsDecided(const Reply<QString> &answer)
{
    return answer || answer.IsRefused();
}

void ShowMessage(const Words &words)
{
    PopupManager::instance->CreatePopup(words, PopupManager::Msg, nullptr);
}

}

void CityManager::Init()
{
    StartTask(SendDraft()); // changes that couldn't be saved before
    On(panel, &SceneObject::ActiveChanged, [this] { PanelChanges(); });
    const auto home = Panels::instance->mainMenu;
    On(home, &SceneObject::ActiveChanged, [this, home] { isCityPanelOpen &= !home->ActiveSelf(); });
    On(VexaNetworkNotificationManager::instance, &VexaNetworkNotificationManager::SouvenirCame,
       [this] { StartTask(FetchPresents()); });
    ConnectMusic();
    Guarded("GetCityConfigs", [this] { GetCityConfigs(); });
    const QString counts = OwnPlayer::instance->CityNameChange;
    if (!counts.isEmpty())
        cityNameChangeCounts = FromDocument<std::map<QString, int>>(counts);
}

void CityManager::GetCityConfigs()
{
    changeNameCosts.clear();
    cityUnlockCosts.clear();
    cityScaleRanges.clear();
    const auto numberOf = [](const QString &text) { return StringExtensionsUtil::ToInt(text).value(); };
    for (const auto &step : Challenge::StepsOf(OwnPlayer::instance->GameData, u"souvenir_city_config")) {
        for (const ConfigItem &item : step.win_conditions.value_or(std::vector<ConfigItem>())) {
            if (step.name == u"change_name_cost"_s)
                changeNameCosts.push_back(numberOf(item.item_count));
            else if (step.name == u"unlock_cost"_s)
                cityUnlockCosts.push_back(numberOf(item.item_count));
            else if (step.name == u"zoom_config"_s)
                cityScaleRanges.emplace_back(numberOf(item.item_count.section(u'-', 0, 0)),
                                             numberOf(item.item_count.section(u'-', -1)));
        }
    }
}

Ask<CityMapResponse> CityManager::GetCityByID(const QString &clientId, int cityId)
{
    return Ask<CityMapResponse>(Social::GetSouvenirCity, clientId, cityId);
}

AskOnce<CityCreateResponse> CityManager::CreateNewCity(const QString &owner) const
{
    return AskOnce<CityCreateResponse>(u"city %1"_s.arg(shown.CityIds.size()), Social::CreateSouvenirCity,
                                       owner + u"_City"_s, 0);
}

// --- opening

void CityManager::OnClickOpenMyCityInMainMenu()
{
    hasCreated = false;
    StartTask(OpenMyCity());
}

Task CityManager::OpenMyCity()
{
    const auto page = std::make_shared<LoadingPage>();
    isRandomCity = false;
    co_await Run(SendDraft());
    if (Preferences::Has(Draft)) // the first change would overwrite it
        co_return ShowMessage(Phrase::WentWrong);
    const auto found = co_await GetCityByID(PlayerData::OwnId(), AnyCity);
    if (found)
        OpenCity(*found, false, [page] {});
    else
        ShowMessage(Phrase::WentWrong);
}

void CityManager::OnClickOpenRandomCity()
{
    StartTask(OpenFirstRandomCity());
}

// The previous tour continues until the first city of the new one is loaded.
Task CityManager::OpenFirstRandomCity()
{
    const auto page = std::make_shared<LoadingPage>();
    const auto found = co_await Ask<RandomSouvenirCityResponse>(Social::GetRandomSouvenirCities);
    if (!found)
        co_return ShowMessage(Phrase::WentWrong);
    if (found->Cities.empty())
        co_return ShowMessage({ u"City not found!"_s, u"شهری پیدا نشد!"_s });
    const RandomSouvenirCity first = found->Cities.front();
    const auto city = co_await GetCityByID(first.OwnerID, first.CityId);
    if (!city)
        co_return ShowMessage(Phrase::WentWrong);
    randomCityIDs = found->Cities;
    currentRandomCityIndex = 0;
    isRandomCity = true;
    OpenCity(*city, true, [page] {});
}

void CityManager::OpenCity(const CityMapResponse &data, bool visitor, Action onComplete)
{
    if (VexaNetworkRealTimePlexo::VexaNetworkRealTime::InRoom()) {
        ShowMessage(Phrase::NotNow);
        ToggleSouvenirsCityUI(false);
    } else {
        try {
            shown = data;
            isVisitor = visitor;
            SetupCity(onComplete);
        } catch (const std::exception &failure) {
            qWarning("OpenCity Err: %s", failure.what());
            Refuse({});
        }
    }
    if (onComplete)
        onComplete();
}

void CityManager::Refuse(const QString &why)
{
    if (!why.isEmpty())
        qWarning("%s", qPrintable(why));
    isCurrentMapEdited = false;
    ShowMessage(Phrase::WentWrong);
    ToggleSouvenirsCityUI(false);
}

void CityManager::SetupCity(Action &onComplete)
{
    if (!shown.City) {
        if (isVisitor)
            ShowMessage({ u"City not found!"_s, u"شهری پیدا نشد!"_s });
        else if (std::exchange(hasCreated, true))
            Refuse(u"The server has created a city, but doesn't return it"_s);
        else
            StartTask(CreateFirstCity(isVisitor, std::exchange(onComplete, nullptr)));
        return;
    }
    selectedMusicID = shown.City->GetMetaData()->MusicID;
    panel->Build(); // creates the ground for the souvenirs
    QString error;
    if (!TryLoadMapTiles(shown.City->GetMapData(), error))
        return Refuse(error);
    isCurrentMapEdited = false;
    const bool wasOpen = panel->ActiveSelf();
    ToggleSouvenirsCityUI(true);
    if (wasOpen)
        PlayCityMusic();
    CityUIManager::instance->Init();
    isCityPanelOpen = true;
}

Task CityManager::CreateFirstCity(bool visitor, Action onComplete)
{
    const QString owner = shown.ClientData.id, name = shown.ClientData.name;
    const auto created = co_await CreateNewCity(name);
    if (created) {
        const auto city = co_await GetCityByID(owner, created->CityId);
        if (city)
            co_return OpenCity(*city, visitor, onComplete);
    }
    ShowMessage(Phrase::WentWrong);
    if (onComplete)
        onComplete();
}

// --- showing and leaving

void CityManager::ToggleSouvenirsCityUI(bool on)
{
    isCityPanelOpen &= on;
    if (on)
        Panels::instance->OpenPanel(panel);
    else if (panel->ActiveSelf())
        Panels::instance->OpenPanel(Panels::instance->mainMenu);
}

// However the city is closed, its music ends, and its changes are saved.
void CityManager::PanelChanges()
{
    if (panel->ActiveSelf())
        return PlayCityMusic();
    currentDraggedItem = nullptr;
    MusicPlayerHelper::instance->Dispose();
    AudioManager::instance->ChangeMainMusic(AudioManager::defaultMainMusic, 0.8f);
    if (isCurrentMapEdited && !isVisitor && ActiveInScene())
        StartTask(SaveCurrentMap());
}

void CityManager::CloseCity()
{
    StartTask(SaveAndClose());
}

Task CityManager::SaveAndClose()
{
    const LoadingPage page;
    if (!isVisitor)
        co_await Run(SaveCurrentMap());
    if (isCurrentMapEdited && !isVisitor)
        co_return CityUIManager::instance->ShowNotificationPopupUI(Phrase::WentWrong);
    isRandomCity = false;
    ToggleSouvenirsCityUI(false);
}

// --- saving

Ask<QString> CityManager::SaveCity(const QString &name, const QString &meta, const QString &map) const
{
    return Ask<QString>(Social::UpdateSouvenirCity, shown.City->Id, name, meta, map);
}

Task CityManager::SaveCurrentMap()
{
    if (!isCurrentMapEdited)
        co_return;
    const QString map = ToDocument(GetMapData());
    const auto saved = co_await SaveCity({}, {}, map);
    if (!IsDecided(saved) || map != ToDocument(GetMapData()))
        co_return; // not saved yet, or edited again meanwhile
    if (!saved)
        CityUIManager::instance->ShowNotificationPopupUI(Phrase::WentWrong);
    isCurrentMapEdited = false;
    Preferences::Remove(Draft);
}

Task CityManager::SaveMeta(CityMetaData meta, std::function<void(bool saved)> onDone)
{
    const QString text = ToDocument(meta);
    const bool saved = bool(co_await SaveCity({}, text, {}));
    if (saved)
        shown.City->MetaDataStr = text;
    onDone(saved);
}

Task CityManager::SetCommentsState(bool on, std::function<void(bool saved)> onDone)
{
    CityMetaData meta = *shown.City->GetMetaData();
    meta.CommentsEnabled = on;
    return SaveMeta(std::move(meta), std::move(onDone));
}

Ask<CityClientReactionResponse> CityManager::LikeCity() const
{
    return Ask<CityClientReactionResponse>(Social::ReactionSouvenirCity, shown.City->Id);
}

// Stores changes on this device until they are saved, in case the game is killed.
void CityManager::KeepDraft() const
{
    Preferences::SetText(Draft, QString::number(shown.City->Id) + u' ' + ToDocument(GetMapData()));
}

Task CityManager::SendDraft()
{
    const QString draft = Preferences::Text(Draft);
    if (draft.isEmpty())
        co_return;
    const auto sent = co_await Ask<QString>(Social::UpdateSouvenirCity, draft.section(u' ', 0, 0).toInt(),
                                            QString(), QString(), draft.section(u' ', 1));
    if (IsDecided(sent) && draft == Preferences::Text(Draft)) // unless it has been replaced meanwhile
        Preferences::Remove(Draft);
}

// --- its name

int CityManager::GetCityNameChangeCount(int cityId) const
{
    return ValueOr(cityNameChangeCounts, QString::number(cityId));
}

int CityManager::GetCurrentCityChangeNameCost(int cityId) const
{
    const auto changes = size_t(GetCityNameChangeCount(cityId));
    return changeNameCosts.at(std::min(changes, changeNameCosts.size() - 1));
}

void CityManager::ChangeCityName(int cityId)
{
    ++cityNameChangeCounts[QString::number(cityId)];
    OwnPlayer::instance->CityNameChange = ToDocument(cityNameChangeCounts);
}

#include "moc_CityManager.cpp"

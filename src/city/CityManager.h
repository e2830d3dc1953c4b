#pragma once

#include "CityRecords.h"
#include "map/GridManager.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "server/api/Claim.h"

#include <functional>

class CityTileController;
class Later;
class LoadingPage;
struct Music;

// The cities of souvenirs: the player's own, and those of others that he visits. What lies over them belongs
// to the CityUIManager. Its operations stand in one file a topic: CityManager, -Map, -Music.
class CityManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, panel) // the city's screen

public:
    static inline Ref<CityManager> instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    bool isVisitor = false;       // the city that is shown is somebody else's
    bool isCityPanelOpen = false; // also while the shop covers it
    CityMapResponse shown;
    GridManager grid;
    Ref<CityTileController> currentDraggedItem;
    std::vector<int> cityUnlockCosts; // in tickets, by the city's place among its owner's
    // The stroll through cities of others.
    std::vector<RandomSouvenirCity> randomCityIDs;
    int currentRandomCityIndex = -1;
    bool isRandomCity = false;

    void Init();
    Q_INVOKABLE void OnClickOpenMyCityInMainMenu();
    Q_INVOKABLE void OnClickOpenRandomCity();
    // Shows a city that was fetched with Social::GetSouvenirCity, to a visitor or to its owner.
    void OpenCity(const CityMapResponse &data, bool visitor, Action onComplete = nullptr);
    void ToggleSouvenirsCityUI(bool on); // in place of home, and back
    Q_INVOKABLE void CloseCity();        // an owner's is saved first

    static Ask<CityMapResponse> GetCityByID(const QString &clientId, int cityId);
    AskOnce<CityCreateResponse> CreateNewCity(const QString &owner) const;
    // Only what isn't empty.
    Ask<QString> SaveCity(const QString &name, const QString &meta, const QString &map) const;
    Task SaveCurrentMap(); // which is marked as edited still when it failed
    Task SaveMeta(CityMetaData meta, std::function<void(bool saved)> onDone);
    Task SetCommentsState(bool on, std::function<void(bool saved)> onDone);
    Ask<CityClientReactionResponse> LikeCity() const; // or takes it back

    // --- the map
    int GetSouvenirMaxScaleMultiplier(int souvenirId) const; // cells along a side: the rarer it is, the more
    std::vector<CitySouvenirData>
    GetUpdatedCitySouvenirsList() const; // in the owner's bag: of most copies first
    bool TryValidateMap(const Nullable<CityMapData> &map, QString &error) const;
    bool TryLoadMapTiles(const Nullable<CityMapData> &map, QString &error);
    CityMapData GetMapData() const;
    void ClearMapTiles();
    void ClearCurrentMap();                                   // into the bag
    void CreatePlayerSouvenirs(const CitySouvenirData &data); // out of the bag, to the first free cell
    void RestoreSouvenir(const CitySouvenirData &data);
    Task FetchPresents(); // that came while the player's city was open
    void MarkEdited();
    bool IsCurrentMapEdited() const { return isCurrentMapEdited; }

    // --- its name
    int GetCityNameChangeCount(int cityId) const;
    int GetCurrentCityChangeNameCost(int cityId) const;
    void ChangeCityName(int cityId); // it has been changed once more

    // --- its music
    int selectedMusicID = -1;
    int playingMusicPreviewID = -1;
    void PlayMusic(int id, bool isPreview);
    void PlayCityMusic(); // the chosen one, or that of all cities
    void BackToPlayingFromPreview();

protected:
    void Created() override { instance = this; }

private:
    Task OpenMyCity();
    Task OpenFirstRandomCity();
    Task CreateFirstCity(bool visitor, Action onComplete);
    Task SaveAndClose();
    Task SendDraft();
    void Refuse(const QString &why);
    void SetupCity(Action &onComplete);
    void PanelChanges();
    void GetCityConfigs();
    int GetValidatedScaleMultiplier(const CityTileData &tile) const;
    void SpawnItem(const CityTileData &tile);
    void HearMusic(); // what becomes of it
    void KeepDraft() const;

    std::vector<int> changeNameCosts;
    std::vector<std::pair<int, int>> cityScaleRanges; // editions, by the scale that they allow
    std::map<QString, int> cityNameChangeCounts;      // on this device, by city
    bool isCurrentMapEdited = false;
    bool hasCreated = false; // a first city, in this opening
};

#pragma once

#include "CityRecords.h"
#include "map/GridManager.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "server/api/IdempotencyKey.h"

#include <functional>

class CityTileController;
class LazyScreen;
class LoadingPage;
struct Music;

// The cities of souvenirs: the player's own, and those that he visits. CityUIManager manages the controls
// above a city.
// The implementation is split by topic: CityManager, CityManagerMap, CityManagerMusic.
class CityManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel) // the city's screen

public:
    static inline Ref<CityManager> instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    bool isVisitor = false;       // the city belongs to another player
    bool isCityPanelOpen = false; // stays true while the shop covers it
    CityMapResponse shown;
    GridManager grid;
    Ref<CityTileController> currentDraggedItem;
    std::vector<int> cityUnlockCosts; // in tickets, by the city's index
    // The tour of random cities.
    std::vector<RandomSouvenirCity> randomCityIDs;
    int currentRandomCityIndex = -1;
    bool isRandomCity = false;

    void Init();
    Q_INVOKABLE void OnClickOpenMyCityInMainMenu();
    Q_INVOKABLE void OnClickOpenRandomCity();
    // Shows a response of Social::GetSouvenirCity to a visitor or to the city's owner.
    void OpenCity(const CityMapResponse &data, bool visitor, Action onComplete = nullptr);
    void ToggleSouvenirsCityUI(bool on); // opens the city's screen, or the main menu
    Q_INVOKABLE void CloseCity();        // saves the player's own city first

    static Ask<CityMapResponse> GetCityByID(const QString &clientId, int cityId);
    AskOnce<CityCreateResponse> CreateNewCity(const QString &owner) const;
    // Saves only the parts that aren't empty.
    Ask<QString> SaveCity(const QString &name, const QString &meta, const QString &map) const;
    Task SaveCurrentMap(); // if this fails, the map stays marked as edited
    Task SaveMeta(CityMetaData meta, std::function<void(bool saved)> onDone);
    Task SetCommentsState(bool on, std::function<void(bool saved)> onDone);
    Ask<CityClientReactionResponse> LikeCity() const; // or removes the like

    // --- the map
    int GetSouvenirMaxScaleMultiplier(int souvenirId) const; // in cells; larger for rarer souvenirs
    // The owner's bag, sorted by the number of copies.
    std::vector<CitySouvenirData> GetUpdatedCitySouvenirsList();
    bool TryValidateMap(const Nullable<CityMapData> &map, QString &error) const;
    bool TryLoadMapTiles(const Nullable<CityMapData> &map, QString &error);
    CityMapData GetMapData() const;
    void ClearMapTiles();
    void ClearCurrentMap();                                   // moves all souvenirs to the bag
    void CreatePlayerSouvenirs(const CitySouvenirData &data); // moves one from the bag to a free cell
    void RestoreSouvenir(const CitySouvenirData &data);
    Task FetchPresents(); // adds souvenirs that arrived while the city is open
    void MarkEdited();
    bool IsCurrentMapEdited() const { return isCurrentMapEdited; }

    // --- its name
    int GetCityNameChangeCount(int cityId) const;
    int GetCurrentCityChangeNameCost(int cityId) const;
    void ChangeCityName(int cityId); // counts the change

    // --- its music
    int selectedMusicID = -1;
    int playingMusicPreviewID = -1;
    void PlayMusic(int id, bool isPreview);
    void PlayCityMusic(); // the selected tune, or the default one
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
    void ConnectMusic(); // handles the events of the player
    void KeepDraft() const;

    std::vector<int> changeNameCosts;
    std::vector<std::pair<int, int>> cityScaleRanges; // numbers of editions, by the size that they allow
    std::map<QString, int> cityNameChangeCounts;      // by the city's id
    bool isCurrentMapEdited = false;
    bool hasCreated = false; // the first city, since it was last opened
};

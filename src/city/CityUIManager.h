#pragma once

#include "CityRecords.h"
#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class CityOptionsPanelHelper;
class CityTileController;
class Clips;
class FetchedList;
class InputField;
class Later;
class Picture;

// What lies over a city: its name and likes, the owner's tools, and what a visitor can do. Its operations
// stand in one file a topic: CityUIManager, -Owner, -Visitor.
class CityUIManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- the city's screen, which hands over its parts when it is built
    SCENE_REF(FetchedList, tray) // the owner's bag
    SCENE_REF(BasePlayer, owner)
    SCENE_REF(Clips, clouds) // which close and open between two cities
    SCENE_REF(CityOptionsPanelHelper, optionsPanel)
    SCENE_LIST(Picture, faces) // of the last visitors
    // --- its popups, which do the same
    SCENE_REF(Later, renamePanel)
    SCENE_REF(InputField, nameField)
    SCENE_REF(Later, souvenirPanel)
    SCENE_REF(Later, donatePanel)
    SCENE_REF(Later, souvenirsPanel)
    SCENE_REF(FetchedList, souvenirs)
    SCENE_REF(Later, visitorsPanel)
    SCENE_REF(FetchedList, visitors)
    // --- what they tell
    SCENE_VALUE(bool, visiting, false)
    SCENE_VALUE(bool, untouched, false) // nothing is laid out yet
    SCENE_VALUE(QString, cityName, "")
    SCENE_VALUE(QString, likes, "")
    SCENE_VALUE(QString, views, "")
    SCENE_VALUE(bool, liked, false) // by the player
    SCENE_VALUE(QString, ownerName, "")
    SCENE_VALUE(int, souvenirCount, 0)
    SCENE_VALUE(QString, datesEn, "")
    SCENE_VALUE(QString, datesFa, "")
    SCENE_VALUE(bool, hasNext, false)
    SCENE_VALUE(bool, hasPrevious, false)
    SCENE_VALUE(bool, travelling, false) // to another city
    SCENE_VALUE(QString, renameCost, "")
    SCENE_VALUE(int, lockedCity, 0) // its number, when it has to be bought first
    SCENE_VALUE(QString, lockPrice, "")
    SCENE_VALUE(bool, lockWaits, false) // for the one before it
    SCENE_VALUE(int, toGive, 0)         // tickets that the player can give away
    // --- a souvenir that was touched
    SCENE_VALUE(QString, souvenirPicture, "")
    SCENE_VALUE(QString, souvenirEn, "")
    SCENE_VALUE(QString, souvenirFa, "")
    SCENE_VALUE(int, souvenirEditions, 0)
    SCENE_VALUE(int, souvenirRarity, 1)

public:
    static inline Ref<CityUIManager> instance;
    using SceneObject::SceneObject;

    Ref<CityTileController> currentSelectedTile;
    bool strolling = false; // through the cities of others

    void Init(); // with the city that the manager has opened
    void ShowNotificationPopupUI(const Words &words);
    Q_INVOKABLE void OnClickNextCity() { StartTask(going, GoOn(1)); }
    Q_INVOKABLE void OnClickPreviousCity() { StartTask(going, GoOn(-1)); }
    Q_INVOKABLE void Leave(); // the way back
    Q_INVOKABLE void OnClickLikeButton() { StartTask(Like()); }
    Q_INVOKABLE void OnClickOpenVisitorsPanel();
    Q_INVOKABLE void OnClickOpenComments();
    Q_INVOKABLE void OnClickGetSouvenirs(); // for oneself
    Q_INVOKABLE void OnClickGiveSouvenir(); // to whom the player visits

    // --- the owner
    void LoadLocalPlayerSouvenirs(bool keepsPlace = true); // what lies in his bag
    void OpenOptionsPanel(const Ref<CityTileController> &tile);
    void CloseOptionsPanel();
    Q_INVOKABLE void OnClickClearMap();
    Q_INVOKABLE void OnClickUnlockCity();
    Q_INVOKABLE void OnClickSetName();

    // --- a visitor
    Q_INVOKABLE void OnClickOpenDonateForVisitor();
    Q_INVOKABLE void OnClickOpenSouvenirsForVisitor();
    Q_INVOKABLE void OnClickDonateItem(int amount);

protected:
    void Created() override { instance = this; }

private:
    Task GoOn(int way);
    Task GoOnStrolling(int way);
    Task Travel(QString owner, int city, bool *arrived);
    Task Like();
    Task Unlock(int price);
    Task SetName(QString name, int cost);
    Task Donate(int amount);
    void ResetUI();
    void SetupArrows();
    void ShowCounts();
    void ShowLock();
    void ShowOwner();
    void ShowSouvenir(const CityTileController &tile);
    bool IsLocked(int index) const;
    static void AreYouSure(std::function<void()> onYes);

    TaskHandle going; // to another city
    int touchedSouvenir = 0;
    int currentCityIndex = 0;
    int totalLikes = 0;
    int totalViews = 0;
};

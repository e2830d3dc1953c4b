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
class LazyScreen;
class Picture;

// The controls above a city: its name and likes, the owner's tools, and what a visitor can do.
// The implementation is split by topic: CityUIManager, CityUIManagerOwner, CityUIManagerVisitor.
class CityUIManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- parts of the city's screen, set when it is created
    SCENE_REF(FetchedList, tray) // the owner's bag
    SCENE_REF(BasePlayer, owner)
    SCENE_REF(Clips, clouds) // the transition between two cities
    SCENE_REF(CityOptionsPanelHelper, optionsPanel)
    SCENE_LIST(Picture, faces) // the last visitors
    // --- its popups, and their parts
    SCENE_REF(LazyScreen, renamePanel)
    SCENE_REF(InputField, nameField)
    SCENE_REF(LazyScreen, souvenirPanel)
    SCENE_REF(LazyScreen, donatePanel)
    SCENE_REF(LazyScreen, souvenirsPanel)
    SCENE_REF(FetchedList, souvenirs)
    SCENE_REF(LazyScreen, visitorsPanel)
    SCENE_REF(FetchedList, visitors)
    // --- shown by the screen
    SCENE_VALUE(bool, visiting, false)
    SCENE_VALUE(bool, untouched, false) // no souvenir is placed yet
    SCENE_VALUE(QString, cityName, "")
    SCENE_VALUE(QString, likes, "")
    SCENE_VALUE(QString, views, "")
    SCENE_VALUE(bool, liked, false) // by this player
    SCENE_VALUE(QString, ownerName, "")
    SCENE_VALUE(int, souvenirCount, 0)
    SCENE_VALUE(QString, datesEn, "")
    SCENE_VALUE(QString, datesFa, "")
    SCENE_VALUE(bool, hasNext, false)
    SCENE_VALUE(bool, hasPrevious, false)
    SCENE_VALUE(bool, travelling, false) // while another city is loaded
    SCENE_VALUE(QString, renameCost, "")
    SCENE_VALUE(int, lockedCity, 0) // number of a city that must be unlocked; 0 if there is none
    SCENE_VALUE(QString, lockPrice, "")
    SCENE_VALUE(bool, lockWaits, false) // the previous city must be unlocked first
    SCENE_VALUE(int, toGive, 0)         // tickets in the player's donation purse
    // --- the souvenir that was tapped
    SCENE_VALUE(QString, souvenirPicture, "")
    SCENE_VALUE(QString, souvenirEn, "")
    SCENE_VALUE(QString, souvenirFa, "")
    SCENE_VALUE(int, souvenirEditions, 0)
    SCENE_VALUE(int, souvenirRarity, 1)

public:
    static inline Ref<CityUIManager> instance;
    using SceneObject::SceneObject;

    Ref<CityTileController> currentSelectedTile;
    bool strolling = false; // whether this is a tour of random cities

    void Init(); // shows the city that CityManager has opened
    void ShowNotificationPopupUI(const Words &words);
    Q_INVOKABLE void OnClickNextCity() { StartTask(going, GoOn(1)); }
    Q_INVOKABLE void OnClickPreviousCity() { StartTask(going, GoOn(-1)); }
    Q_INVOKABLE void Leave(); // the back button
    Q_INVOKABLE void OnClickLikeButton() { StartTask(Like()); }
    Q_INVOKABLE void OnClickOpenVisitorsPanel();
    Q_INVOKABLE void OnClickOpenComments();
    Q_INVOKABLE void OnClickGetSouvenirs(); // for the player himself
    Q_INVOKABLE void OnClickGiveSouvenir(); // for the city's owner

    // --- for the owner
    void LoadLocalPlayerSouvenirs(bool keepsPlace = true); // shows his bag
    void OpenOptionsPanel(const Ref<CityTileController> &tile);
    void CloseOptionsPanel();
    Q_INVOKABLE void OnClickClearMap();
    Q_INVOKABLE void OnClickUnlockCity();
    Q_INVOKABLE void OnClickSetName();

    // --- for a visitor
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

    TaskHandle going; // loads another city
    int touchedSouvenir = 0;
    int currentCityIndex = 0;
    int totalLikes = 0;
    int totalViews = 0;
};

#pragma once

#include "CategoryModel.h"

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class CategoryItem;
class ScrollView;
class SnapScrollHelper;

// The categories of the lobby, and the maps of the open one. Each category has its own group of game servers.
class CategoryManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- objects of the lobby page
    SCENE_TEMPLATE(categoryItem)
    SCENE_REF(SceneObject, categoryContent)
    SCENE_REF(SceneObject, categoryScroll) // the list of categories
    SCENE_REF(SceneObject, scrollParent)   // the maps of the open one
    SCENE_REF(SnapScrollHelper, scroll)
    SCENE_REF(CategoryItem, hotCategory)
    SCENE_OPTIONAL(SceneObject, categoryTutorialBtn)
    SCENE_VALUE(QString, nameEn, "") // of the open category
    SCENE_VALUE(QString, nameFa, "")
    SCENE_VALUE(int, levelHint, 0) // the player's, if the map in the middle needs a higher one

public:
    static inline Ref<CategoryManager> Instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    QString currentServerId; // of the group that the player is connected to
    std::vector<CategoryModel> categories;
    std::vector<CategoryModel> offlineCategories;
    RefList<CategoryItem> categoryItems;

    void InitCategories(); // creates their cards
    void InitOfflineCategories(std::vector<CategoryModel> categoryModels);
    RefList<CategoryItem> Cards() const; // including the hot one
    int EnabledCategories() const;
    void ShowCategory(bool canShow); // the list, otherwise the maps of one
    void CheckCategoryItems();       // updates them for the player's level
    static void SetPlayersCountInCategory(int rooms, int players, MapType mapType);

    // Connects to the category's servers, and opens it. With isRejoin, the carousel stays where it is.
    void RejoinToCategory(MapType mapType, bool isRejoin, Action isDone);
    void StopSelecting() { StopTask(selecting); }
    void OnClickCategory(int categoryIndex, MapType mapType, bool isRejoin);
    // The same, then shows a map by its index in the catalogue, or none if that is negative. Stops if the
    // player cancels.
    void GotoMap(MapType mapType, int mapIndex, Action onDone);
    void ShowCard(int mapIndex) { StartTask(going, GoToCard(mapIndex, nullptr)); } // if its category is open
    void PlayCategoryAnimation(bool canPlay);
    Q_INVOKABLE void OnClickBack();
    Q_INVOKABLE void StartCategoryTutorial();

protected:
    void Created() override;

private:
    Ref<CategoryItem> Find(MapType mapType) const;
    void SetName(const Ref<CategoryItem> &category);
    void CheckCategoryTutorials(MapType mapType);
    void ShowLevelHint(int card);
    Task SelectCategory(MapType mapType, bool isRejoin, Action isDone);
    Task GoToCard(int mapIndex, Action onDone);
    Task Reveal();

    MapType shown = MapType::None;
    bool teachesDuel = false; // otherwise the tutorial is about Zize
    bool canPlayCategoryAnimation = true;
    TaskHandle selecting, going, revealing;
};

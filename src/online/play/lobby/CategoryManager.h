#pragma once

#include "CategoryModel.h"

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class CategoryItem;
class ScrollView;
class SnapScrollHelper;

// The categories of the lobby, and the maps of the one that is open. Each category has its own group of game
// servers.
class CategoryManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- of the lobby's page
    SCENE_TEMPLATE(categoryItem)
    SCENE_REF(SceneObject, categoryContent)
    SCENE_REF(SceneObject, categoryScroll) // the list of categories, or
    SCENE_REF(SceneObject, scrollParent)   // the maps of one
    SCENE_REF(SnapScrollHelper, scroll)
    SCENE_REF(CategoryItem, hotCategory)
    SCENE_OPTIONAL(SceneObject, categoryTutorialBtn)
    SCENE_VALUE(QString, nameEn, "") // of the open category
    SCENE_VALUE(QString, nameFa, "")
    SCENE_VALUE(int, levelHint, 0) // the player's, while the map in the middle needs a higher one

public:
    static inline Ref<CategoryManager> Instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    QString currentServerId; // of the group that the player is connected to
    std::vector<CategoryModel> categories;
    std::vector<CategoryModel> offlineCategories;
    RefList<CategoryItem> categoryItems;

    void InitCategories(); // makes their cards
    void InitOfflineCategories(std::vector<CategoryModel> categoryModels);
    RefList<CategoryItem> Cards() const; // with the hot one
    int EnabledCategories() const;
    void ShowCategory(bool canShow); // the list of them
    void CheckCategoryItems();       // against the maps and the player's level
    static void SetPlayersCountInCategory(int rooms, int players, MapType mapType);

    // Connects to the category's servers, and opens it. Who only watches goes on by himself.
    void RejoinToCategory(MapType mapType, bool isRejoin, Action isDone);
    void StopSelecting() { StopTask(selecting); }
    void OnClickCategory(int categoryIndex, MapType mapType, bool isRejoin);
    // The same, and goes to a map by its place in the catalogue; below 0 to none. Who cancels on the
    // way isn't led on.
    void GotoMap(MapType mapType, int mapIndex, Action onDone);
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
    bool teachesDuel = false; // else how Zize is played
    bool canPlayCategoryAnimation = true;
    TaskHandle selecting, going, revealing;
};

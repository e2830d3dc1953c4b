#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <array>

class SnapScrollHelper;
struct CategoryModel;

// Decides where the two carousels of maps go: 0 is the offline, 1 the online one.
class SnapScrollManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static constexpr int Categories = 12;
    static inline Ref<SnapScrollManager> Instance;
    using SceneObject::SceneObject;

    RefList<SnapScrollHelper> snapScrollHelper; // each from when its screen is first opened
    bool isOneCategoryMode = false;             // the online lobby was opened straight into its only category

    void SetCarousel(int carousel, const Ref<SnapScrollHelper> &view);
    const RefList<SceneObject> &GetChildren(int carousel) const; // its cards that are shown
    // Once for each category: to the last map that the player can enter now.
    void GoToFirstMapInCategory(int gameModeIndex, int category);
    Q_INVOKABLE void GotoFristMap(); // from a locked city back to the last open one
    void GotoMap(int carousel, int card);

    // Opens the lobby: its categories, or the maps of the only one.
    void GoToFirstMap(int carousel);
    void GoToCategory(const CategoryModel &category);
    Q_INVOKABLE void GotoDuelMap(const QString &map); // and sits down there
    void StopGoingToDuel() { StopTask(goingToDuel); }

    // Where a carousel stood, by its category. A number without a place is the first and isn't kept.
    static int LastActiveIndex(int category);
    static void SetLastActiveIndex(int category, int card);

protected:
    void Created() override { Instance = this; }

private:
    Task ShowFirstMap(int carousel);
    Task ShowMap(int carousel, int card);
    Task GoToDuel(int map);

    TaskHandle going; // to a map that was asked for
    TaskHandle goingToDuel;
    std::array<std::array<bool, Categories>, 2> shown{}; // a category's first map, by its carousel
    std::array<int, Categories> lastActiveIndexes{};
};

#pragma once

#include "stage/kit/Carousels.h"

struct CategoryModel;

// Moves the carousels of maps, and opens the lobby.
class SnapScrollManager : public Carousels {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<SnapScrollManager> Instance;
    using Carousels::Carousels;

    bool isOneCategoryMode = false; // the online lobby was opened straight into its only category

    // Opens the lobby: its categories, or the maps of the only one.
    void GoToFirstMap(int carousel);
    void GoToCategory(const CategoryModel &category);
    Q_INVOKABLE void GotoDuelMap(const QString &map); // and starts a game there
    void StopGoingToDuel() { StopTask(goingToDuel); }

protected:
    void Created() override;

private:
    Task GoToDuel(int map);

    TaskHandle goingToDuel;
};

#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <array>

class SnapScrollHelper;

// The card of a map in one of the two carousels.
class MapCard : public SceneObject {
public:
    using SceneObject::SceneObject;

    virtual bool MayEnterNow() const = 0; // the player can, and it is worth proposing to him
};

// Where the two carousels of maps stand: 0 is the offline, 1 the online one.
class Carousels : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static constexpr int Categories = 12;
    static inline Ref<Carousels> instance;
    using SceneObject::SceneObject;

    RefList<SnapScrollHelper> snapScrollHelper; // each from when its screen is first opened

    void SetCarousel(int carousel, const Ref<SnapScrollHelper> &view);
    const RefList<SceneObject> &GetChildren(int carousel) const; // its cards that are shown
    // Once for each category: to the last map that the player can enter now.
    void GoToFirstMapInCategory(int gameModeIndex, int category);
    void GotoFristMap(); // from a locked city back to the last open one
    void GotoMap(int carousel, int card);

    // The card at which a carousel stood, by its category. Other numbers stand at the first; nothing is kept
    // of them.
    static int LastActiveIndex(int category);
    static void SetLastActiveIndex(int category, int card);

protected:
    void Created() override { instance = this; }

private:
    Task ShowFirstMap(int carousel);
    Task ShowMap(int carousel, int card);

    TaskHandle going;                                    // to a map that was asked for
    std::array<std::array<bool, Categories>, 2> shown{}; // a category's first map, by its carousel
    std::array<int, Categories> lastActiveIndexes{};
};

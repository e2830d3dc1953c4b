#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <array>

class SnapScrollHelper;

// A map's card in one of the two carousels.
class MapCard : public SceneObject {
public:
    using SceneObject::SceneObject;

    virtual bool MayEnterNow() const = 0; // the player can enter it, and it should be suggested to him
};

// The two carousels of maps: 0 is offline, 1 is online.
class Carousels : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static constexpr int Categories = 12;
    static inline Ref<Carousels> instance;
    using SceneObject::SceneObject;

    RefList<SnapScrollHelper> snapScrollHelper; // set when their screens are first opened

    void SetCarousel(int carousel, const Ref<SnapScrollHelper> &view);
    const RefList<SceneObject> &GetChildren(int carousel) const; // the visible cards
    // The first time for each category, scrolls to the last map that the player can enter now.
    void GoToFirstMapInCategory(int gameModeIndex, int category);
    void GotoFristMap(); // from a locked city to the last open one
    void GotoMap(int carousel, int card);

    // The active card of a category's carousel. Invalid categories always return the first one.
    static int LastActiveIndex(int category);
    static void SetLastActiveIndex(int category, int card);

protected:
    void Created() override { instance = this; }

private:
    Task ShowFirstMap(int carousel);
    Task ShowMap(int carousel, int card);

    TaskHandle going;                                    // scrolls to a requested map
    std::array<std::array<bool, Categories>, 2> shown{}; // categories that were opened before, by carousel
    std::array<int, Categories> lastActiveIndexes{};
};

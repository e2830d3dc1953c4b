#pragma once

#include "PackDrawer.h"
#include "platform/ui/Button.h"

class Picture;
class Say;

// A sticker or a phrase in the drawer.
class PackThingButton : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_OPTIONAL(Picture, picture)
    SCENE_OPTIONAL(Say, words)

public:
    using Button::Button;
    void Show(const PackThing &thing);
};

// As many of them as fit side by side.
class PackLine : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(PackThingButton, things)

public:
    using SceneObject::SceneObject;
};

// What is in a pack, to be pulled sideways. The wheel belongs to the list of packs.
class PackStrip : public VirtualList, VirtualList::Source {
    Q_OBJECT
    QML_ELEMENT
    SCENE_TEMPLATE(thing)
    SCENE_VALUE(float, thingWidth, 125)

public:
    using VirtualList::VirtualList;
    void Show(const std::vector<PackThing> &newThings);

protected:
    bool Wheel(QVector2D) override { return false; }

private:
    int CellCount(const VirtualList &) override { return int(things.size()); }
    float CellSize(const VirtualList &, int) override { return thingWidth; }
    Ref<SceneObject> Cell(VirtualList &list, int index) override;

    std::vector<PackThing> things;
};

// A pack that the player could have, or that is his and still on its way.
class PackOffer : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Say, name)
    SCENE_REF(Say, count)
    SCENE_REF(Button, buy)
    SCENE_REF(PackStrip, strip)
    SCENE_VALUE(QString, price, "") // none: it is free
    SCENE_VALUE(QString, currency, "")
    SCENE_VALUE(int, badge, 0) // the VerificationType that a buyer needs
    SCENE_VALUE(bool, isBought, false)
    SCENE_VALUE(bool, isHere, true)
    SCENE_VALUE(float, share, 0)     // that has been fetched
    SCENE_VALUE(bool, missed, false) // it couldn't be

public:
    using SceneObject::SceneObject;
    void Show(const PackToShow &pack, bool ofStickers);
    Q_INVOKABLE void Download(); // once more
    int packId = 0;
};

// Leads to a pack in the list.
class PackTab : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Say, name) // of phrases
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(QString, icon, "")
    SCENE_VALUE(int, index, 0)

public:
    using Button::Button;
};

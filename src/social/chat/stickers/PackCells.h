#pragma once

#include "PackDrawer.h"
#include "platform/ui/Button.h"

class Caption;
class Picture;

// A sticker or a phrase in the drawer.
class PackThingButton : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_OPTIONAL(Picture, picture)
    SCENE_OPTIONAL(Caption, words)

public:
    using Button::Button;
    void Show(const PackThing &thing);
};

// A row of stickers or phrases.
class PackLine : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(PackThingButton, things)

public:
    using SceneObject::SceneObject;
};

// The contents of a pack, which scroll horizontally. The mouse wheel scrolls the list of packs instead.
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

// A pack that the player can buy, or one of his own that is still downloading.
class PackOffer : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Caption, name)
    SCENE_REF(Caption, count)
    SCENE_REF(Button, buy)
    SCENE_REF(PackStrip, strip)
    SCENE_VALUE(QString, price, "") // empty if it is free
    SCENE_VALUE(QString, currency, "")
    SCENE_VALUE(int, badge, 0) // the VerificationType that a buyer needs
    SCENE_VALUE(bool, isBought, false)
    SCENE_VALUE(bool, isHere, true)
    SCENE_VALUE(float, share, 0)     // that is downloaded
    SCENE_VALUE(bool, missed, false) // the download has failed

public:
    using SceneObject::SceneObject;
    void Show(const PackToShow &pack, bool ofStickers);
    Q_INVOKABLE void Download(); // retries the download
    int packId = 0;
};

// Scrolls the list to a pack.
class PackTab : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Caption, name) // for phrases
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(QString, icon, "")
    SCENE_VALUE(int, index, 0)

public:
    using Button::Button;
};

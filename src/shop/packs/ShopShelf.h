#pragma once

#include "look/Rows.h"

// A shelf with everything of one kind: an ItemType for packs, a ShopItemType for clothes, "Border" or "VIP".
// With `earned`, it has the clothes for watching ads.
class ShopShelf : public Rows {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, kind, "")
    SCENE_VALUE(bool, earned, false)
    SCENE_VALUE(int, count, 0)
    SCENE_TEMPLATE(piece) // a PackCell, ClothingCell, LegendaryBorderItem or VipPack

public:
    using Rows::Rows;

protected:
    void Created() override;
    void Enabled() override { Fill(); }

private:
    void Fill();
    template <class Cell, class Item>
    void Add(const Item &item)
    {
        Instantiate<Cell>(piece, this)->Init(item);
    }
};

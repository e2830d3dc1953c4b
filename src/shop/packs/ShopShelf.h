#pragma once

#include "look/Rows.h"

// All that is for sale of one kind, side by side: packs by their ItemType, clothes by their ShopItemType,
// with `earned` those for watching adverts, "Border", or "VIP".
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

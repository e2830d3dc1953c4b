#pragma once

#include "core/records/MapType.h"
#include "look/Words.h"
#include "platform/ui/Sprite.h"

#include <QColor>

// A kind of games, with the maps of its type.
struct CategoryModel {
    QString id;
    QString nameEn;
    QString nameFa; // in reading order
    bool isActive = false;
    bool isEnable = false;
    bool isComingSoon = false;
    bool underMaintained = false;
    bool isHot = false; // is shown once more, above the others
    Sprite iconEn;
    Sprite iconFa;
    Sprite hotIconEn;
    Sprite hotIconFa;
    Sprite particle; // what rises over its card
    QColor color = Qt::white;
    MapType categoryType = MapType::None;
    QString serverId; // the group of real-time servers that has its rooms

    Words Name() const { return { nameEn, nameFa }; }
};

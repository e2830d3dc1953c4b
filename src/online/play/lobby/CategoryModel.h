#pragma once

#include "core/records/MapType.h"
#include "look/Words.h"
#include "platform/ui/Sprite.h"

#include <QColor>

// A category of online games, with all maps of its type.
struct CategoryModel {
    QString id;
    QString nameEn;
    QString nameFa; // in reading order
    bool isActive = false;
    bool isEnable = false;
    bool isComingSoon = false;
    bool underMaintained = false;
    bool isHot = false; // also shown above the others
    Sprite iconEn;
    Sprite iconFa;
    Sprite hotIconEn;
    Sprite hotIconFa;
    Sprite particle; // over its card
    QColor color = Qt::white;
    MapType categoryType = MapType::None;
    QString serverId; // the group of game servers that has its rooms

    Words Name() const { return { nameEn, nameFa }; }
};

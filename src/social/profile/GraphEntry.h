#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <array>

class GraphHelper;

// The games on one map, as bars for played, won and lost ones.
class GraphEntry : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, nameEn, "")
    SCENE_VALUE(QString, nameFa, "")
    // Heights of the bars, from 0 to 1: visible, and for touches.
    SCENE_VALUE(QList<float>, shown, QList<float>())
    SCENE_VALUE(QList<float>, touched, QList<float>())

public:
    using SceneObject::SceneObject;
    using Row = std::array<QString, 5>; // the map in English and Persian, games, wins, losses

    Row dataArray;

    void InitEntry(const Row &row, int top);
    Q_INVOKABLE void ShowHover(int bar, float x, const QColor &tone);
};

#pragma once

#include <QPointF>
#include <QPointer>
#include <QQuickItem>

class Touchable;

// Decides whether a press is meant for an item. A double click means the same item twice, not what has
// replaced it by then: the answer to a question that has just appeared, or the next row of a list.
class DoubleClickGuard {
public:
    // Times are in seconds, from any clock.
    bool Accepts(const Touchable &item, double time, const QPointF &inWindow = {}) const;
    void OnPressed(QQuickItem *item, double time, const QPointF &inWindow = {});

private:
    QPointer<QQuickItem> pressed; // cleared when it is hidden
    QMetaObject::Connection hides;
    QPointF place;
    double since = 0;
};

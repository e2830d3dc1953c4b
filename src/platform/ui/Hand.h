#pragma once

#include <QPointF>
#include <QPointer>
#include <QQuickItem>

class Touchable;

// Tells what a press is meant for: what the player saw when he made up his mind. Whoever presses twice at
// once means the same thing twice, and not what has come in its place by then: the answer to a question that
// has just been asked, or the next row of a list.
class Hand {
public:
    // Times are in seconds, of any clock.
    bool Means(const Touchable &item, double time, const QPointF &inWindow = {}) const;
    void HasPressed(QQuickItem *item, double time, const QPointF &inWindow = {});

private:
    QPointer<QQuickItem> pressed; // while it stays in sight
    QMetaObject::Connection hides;
    QPointF place;
    double since = 0;
};

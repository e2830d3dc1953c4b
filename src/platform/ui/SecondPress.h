#pragma once

#include <QPointF>
#include <QPointer>
#include <QQuickItem>

// Whoever presses twice at once means the same thing twice. What has come in its place by then isn't meant:
// the answer to a question that has just been asked, or the next row of a list.
class SecondPress {
public:
    // Each hand has one, with a clock of its own, in seconds.
    void Follows(QQuickItem *item, double time, const QPointF &inWindow = {});
    bool Misses(const QQuickItem &item, double time, const QPointF &inWindow = {}) const;

private:
    QPointer<QQuickItem> pressed; // while it stays in sight
    QMetaObject::Connection hides;
    QPointF place;
    double since = 0;
};

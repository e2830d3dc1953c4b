#include "DoubleClickGuard.h"

#include "Touchable.h"
#include "platform/Scenes.h"

#include <cmath>

namespace {

constexpr double Moment = 0.4; // seconds
constexpr qreal Near = 30;     // in the stage's units

}

bool DoubleClickGuard::Accepts(const Touchable &item, double time, const QPointF &inWindow) const
{
    const QPointF way = (inWindow - place) / Scenes::Stage().scale();
    const bool isSecond =
        since > 0 && time >= since && time < since + Moment && std::hypot(way.x(), way.y()) < Near;
    return item.AcceptsPresses() && (!isSecond || (pressed == &item && item.repeats));
}

void DoubleClickGuard::OnPressed(QQuickItem *item, double time, const QPointF &inWindow)
{
    QObject::disconnect(hides);
    pressed = item;
    if (item)
        hides = QObject::connect(item, &QQuickItem::visibleChanged, item, [this] { pressed.clear(); });
    place = inWindow;
    since = time;
}

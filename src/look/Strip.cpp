#include "Strip.h"

void Strip::Arrange()
{
    qreal place = margin;
    bool first = true;
    for (const auto &child : Children()) {
        if (!child->ActiveSelf())
            continue;
        if (!std::exchange(first, false))
            place += spacing;
        const QPointF wanted = upright ? QPointF(child->x(), place) : QPointF(place, child->y());
        if (child->position() != wanted)
            child->QQuickItem::setPosition(wanted);
        place += upright ? child->height() : child->width();
    }
    upright ? setHeight(place + margin) : setWidth(place + margin);
}

#include "moc_Strip.cpp"

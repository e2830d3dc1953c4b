#include "ScrollView.h"

#include <cmath>

namespace {

constexpr float ElasticShare = 0.5f; // how far the content follows when pulled beyond its end
constexpr float ReturnSpeed = 10;    // share of the distance back per second
constexpr float WheelStep = 110;
constexpr float RollSpeed = 16; // share of the remaining distance per second
constexpr float StillSpeed = 4;

}

ScrollView::ScrollView(QQuickItem *parent) : Touchable(parent)
{
    setClip(true);
}

void ScrollView::componentComplete()
{
    Touchable::componentComplete();
    // QML doesn't set the parent of an inline object: `content: Rows { }`.
    if (content && !content->parentItem())
        content->setParentItem(this);
}

QVector2D ScrollView::Offset() const
{
    return content ? QVector2D(-content->x(), -content->y()) : QVector2D();
}

QVector2D ScrollView::MaxOffset() const
{
    if (!content)
        return {};
    return QVector2D(std::max<qreal>(0, content->width() - width()),
                     std::max<qreal>(0, content->height() - height()));
}

void ScrollView::MoveTo(QVector2D offset)
{
    if (!content || offset == Offset())
        return;
    content->setX(-offset.x());
    content->setY(-offset.y());
    emit Scrolled(ScrollPosition());
}

QVector2D ScrollView::ScrollPosition() const
{
    const QVector2D offset = Offset(), longest = MaxOffset();
    return { longest.x() > 0 ? offset.x() / longest.x() : 0,
             longest.y() > 0 ? 1 - offset.y() / longest.y() : 1 };
}

void ScrollView::SetScrollPosition(QVector2D position)
{
    const QVector2D longest = MaxOffset();
    MoveTo({ position.x() * longest.x(), (1 - position.y()) * longest.y() });
}

void ScrollView::SetVerticalPosition(float position)
{
    SetScrollPosition({ ScrollPosition().x(), position });
}

void ScrollView::SetHorizontalPosition(float position)
{
    SetScrollPosition({ position, ScrollPosition().y() });
}

void ScrollView::ShowFrom(float top)
{
    Stop();
    MoveTo({ Offset().x(), std::clamp(top, 0.0f, MaxOffset().y()) });
}

void ScrollView::Shift(QVector2D way)
{
    MoveTo(Offset() + QVector2D(-way.x(), way.y()));
}

bool ScrollView::DragBegan(const TouchEvent &event)
{
    const float across = std::abs(event.moved.x()) - std::abs(event.moved.y());
    if (!(across > 0 ? Scrolls(0) : across < 0 ? Scrolls(1) : Scrolls(0) || Scrolls(1)))
        return false;
    Stop();
    dragged = true;
    pulled = {};
    emit DragBegins();
    return true;
}

void ScrollView::Dragged(const TouchEvent &event)
{
    const QVector2D longest = MaxOffset();
    QVector2D offset = Offset();
    const QVector2D way(-event.moved.x(), event.moved.y());
    for (const int axis : { 0, 1 }) {
        if (!Scrolls(axis))
            continue;
        const float wanted = offset[axis] + way[axis];
        const bool outside = wanted < 0 || wanted > longest[axis];
        offset[axis] = !outside  ? wanted
                       : elastic ? offset[axis] + way[axis] * ElasticShare
                                 : std::clamp(wanted, 0.0f, longest[axis]);
    }
    pulled += way;
    MoveTo(offset);
    emit DragMoves();
}

void ScrollView::DragEnded(const TouchEvent &)
{
    dragged = false;
    emit DragEnds();
}

bool ScrollView::LiesInList() const
{
    for (const QQuickItem *item = parentItem(); item; item = item->parentItem()) {
        if (const auto *around = qobject_cast<const ScrollView *>(item); around && around->Scrolls(1))
            return true;
    }
    return false;
}

bool ScrollView::Roll(QVector2D way)
{
    const QVector2D offset = Offset(), longest = MaxOffset(), before = ahead;
    for (const int axis : { 0, 1 }) {
        if (Scrolls(axis))
            ahead[axis] =
                std::clamp(offset[axis] + ahead[axis] + way[axis], 0.0f, longest[axis]) - offset[axis];
    }
    if (ahead == before)
        return false;
    speed = {};
    return true;
}

// If it only scrolls sideways and is part of a vertical list, the wheel scrolls that list.
bool ScrollView::Wheel(QVector2D notched)
{
    if (!vertical && std::abs(notched.y()) >= std::abs(notched.x()) && LiesInList())
        return false;
    const int axis = Scrolls(1) ? 1 : 0;
    const float notches = notched.y() ? notched.y() : notched.x();
    if (paged) {
        turned -= notches; // touchpads send fractions of a notch
        if (std::abs(turned) >= 1)
            emit pageAsked(std::exchange(turned, 0) > 0 ? 1 : -1);
        return true;
    }
    QVector2D way;
    way[axis] = -notches * WheelStep;
    return Roll(way);
}

void ScrollView::Update(float seconds)
{
    if (dragged) {
        // An average, so that the speed at release counts.
        if (seconds > 0)
            speed += (pulled / seconds - speed) * std::min(1.0f, seconds * 12);
        pulled = {};
        return;
    }
    QVector2D offset = Offset();
    for (const int axis : { 0, 1 })
        Glide(axis, seconds, offset);
    const QVector2D step = ahead.length() < 0.5f ? ahead : ahead * std::min(1.0f, seconds * RollSpeed);
    ahead -= step;
    MoveTo(offset + step);
}

void ScrollView::Glide(int axis, float seconds, QVector2D &offset)
{
    const float end = std::clamp(offset[axis], 0.0f, MaxOffset()[axis]);
    if (offset[axis] != end) {
        speed[axis] = 0;
        offset[axis] += (end - offset[axis]) * std::min(1.0f, seconds * ReturnSpeed);
        if (std::abs(offset[axis] - end) < 0.5f)
            offset[axis] = end;
    } else if (speed[axis] != 0) {
        speed[axis] *= std::pow(float(slowing), seconds);
        offset[axis] += speed[axis] * seconds;
        if (!elastic)
            offset[axis] = std::clamp(offset[axis], 0.0f, MaxOffset()[axis]);
        if (std::abs(speed[axis]) < StillSpeed)
            speed[axis] = 0;
    }
}

#include "moc_ScrollView.cpp"

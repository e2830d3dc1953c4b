#include "VirtualList.h"

#include <QEasingCurve>
#include <QQuickWindow>

#include <algorithm>

namespace {

constexpr float Margin = 60; // builds cells before they become visible

}

void VirtualList::componentComplete()
{
    ScrollView::componentComplete();
    if (!content)
        content = SceneObject::Create<SceneObject>(this);
    On(Ref(this), &ScrollView::pageAsked, [this](int way) { SnapTo(IndexAt(Passed()) + way); });
    turning = mirrored.addNotifier([this] {
        if (source)
            Reload(Begin);
    });
}

void VirtualList::SetSource(Source *newSource, Place place)
{
    source = newSource;
    Reload(place);
}

Ref<SceneObject> VirtualList::TakeCell(QQmlComponent *cellTemplate)
{
    lastTemplate = cellTemplate;
    const auto unused = spare.find(cellTemplate);
    if (unused == spare.end())
        return Instantiate<SceneObject>(cellTemplate, content);
    const auto cell = unused->second;
    spare.erase(unused);
    cell->SetActive(true);
    return cell;
}

// Unused cells are hidden, which also stops their tasks: a task for one row mustn't change another.
void VirtualList::PutAwayExcept(int first, int last)
{
    std::vector<LiveOne> unused;
    std::erase_if(live, [&](const LiveOne &one) {
        const bool leaves = one.index < first || one.index > last || !one.cell;
        if (leaves)
            unused.push_back(one);
        return leaves;
    });
    for (const LiveOne &one : unused) {
        if (!one.cell)
            continue;
        emit CellLeaves(one.index);
        one.cell->SetActive(false);
        spare.emplace(one.madeFrom, one.cell);
    }
}

void VirtualList::Measure()
{
    const int count = source ? source->CellCount(*this) : 0;
    starts.assign(1, padding);
    starts.reserve(count + 1);
    for (int i = 0; i < count; ++i)
        starts.push_back(starts.back() + source->CellSize(*this, i) + (i + 1 < count ? spacing : 0));
    float length = starts.back() + padding;
    if (mirrored) // a short list is aligned to the right, too
        length = std::max(length, ViewLength());
    content->setSize(AlongX() ? QSizeF(length, height()) : QSizeF(width(), length));
}

float VirtualList::Passed() const
{
    return mirrored ? Along(MaxOffset()) - Along(Offset()) : Along(Offset());
}

void VirtualList::MoveAlong(float offset)
{
    if (mirrored)
        offset = Along(MaxOffset()) - offset;
    MoveTo(AlongX() ? QVector2D(offset, 0) : QVector2D(0, offset));
}

void VirtualList::Reload(Place place)
{
    if (tellingEnd) {
        qWarning("a list can't be reloaded by a handler of ListEnded");
        return;
    }
    PutAwayExcept(0, -1);
    endInSight = false;
    const float before = Passed();
    Measure();
    const float end = Along(MaxOffset());
    if (place != Kept)
        Stop();
    MoveAlong(place == Begin ? 0 : place == End ? end : std::clamp(before, 0.0f, end));
    ShowCells();
    EndJump();
}

void VirtualList::RefreshCells()
{
    PutAwayExcept(0, -1);
    ShowCells();
}

int VirtualList::IndexAt(float place) const
{
    const auto next = std::upper_bound(starts.begin(), starts.end(), place);
    return std::clamp(int(next - starts.begin()) - 1, 0, Count() - 1);
}

// How far cells are visible outside of the list: without clipping, up to the window's edge.
float VirtualList::Beyond() const
{
    if (clip() || !window())
        return 0;
    const QRectF all = mapRectFromScene(QRectF({}, window()->size()));
    return float(AlongX() ? std::max(-all.left(), all.right() - width())
                          : std::max(-all.top(), all.bottom() - height()));
}

void VirtualList::ShowCells()
{
    if (!source || Count() <= 0)
        return;
    const float margin = Margin + std::max(0.0f, Beyond());
    const float top = Passed() - margin, bottom = top + ViewLength() + 2 * margin;
    const int first = IndexAt(top), last = IndexAt(bottom);
    PutAwayExcept(first, last);
    for (int index = first; index <= last; ++index) {
        if (!LiveCell(index))
            Guarded(this, [&] { Build(index); });
    }
    const bool sawEnd = std::exchange(endInSight, last == Count() - 1);
    if (endInSight && !sawEnd) {
        tellingEnd = true;
        emit ListEnded();
        tellingEnd = false;
    }
}

void VirtualList::Build(int index)
{
    const auto cell = source->Cell(*this, index);
    if (!cell)
        return;
    const float end = starts.at(index + 1) - (index + 1 < Count() ? spacing : 0);
    if (AlongX())
        cell->QQuickItem::setPosition({ mirrored ? content->width() - end : starts.at(index), 0 });
    else
        cell->QQuickItem::setPosition({ 0, starts.at(index) });
    const auto place = std::ranges::lower_bound(live, index, {}, &LiveOne::index);
    live.insert(place, { index, cell, lastTemplate });
}

Ref<SceneObject> VirtualList::LiveCell(int index) const
{
    const auto found = std::ranges::lower_bound(live, index, {}, &LiveOne::index);
    return found != live.end() && found->index == index ? found->cell : nullptr;
}

int VirtualList::FirstLive() const
{
    return live.empty() ? -1 : live.front().index;
}

int VirtualList::LastLive() const
{
    return live.empty() ? -1 : live.back().index;
}

void VirtualList::JumpTo(int index, Edge edge, float offset, float seconds, std::function<void()> onDone)
{
    if (Count() <= 0)
        return;
    index = std::clamp(index, 0, Count() - 1);
    const float room = ViewLength() - (starts.at(index + 1) - starts.at(index));
    const float place = starts.at(index) + offset - (edge == After ? room : edge == Middle ? room / 2 : 0);
    Stop();
    EndJump();
    jump = Jump{ Passed(), std::clamp(place, 0.0f, Along(MaxOffset())), seconds, 0, std::move(onDone) };
    if (seconds <= 0)
        ContinueJump(0);
}

void VirtualList::ContinueJump(float seconds)
{
    jump->passed += seconds;
    const bool over = jump->passed >= jump->seconds;
    const float share =
        over ? 1 : QEasingCurve(QEasingCurve::OutCubic).valueForProgress(jump->passed / jump->seconds);
    MoveAlong(jump->from + (jump->to - jump->from) * share);
    ShowCells();
    if (over)
        EndJump();
}

void VirtualList::EndJump()
{
    const auto ended = std::exchange(jump, std::nullopt);
    if (ended && ended->onDone)
        Guarded(this, ended->onDone);
}

void VirtualList::SnapTo(int index)
{
    if (Count() <= 0)
        return;
    const int to = std::clamp(index, 0, Count() - 1);
    JumpTo(to, Before, -padding, 0.25f, [this, to] { emit Snapped(to); });
}

void VirtualList::DragEnded(const TouchEvent &event)
{
    constexpr float Throw = 0.25f; // seconds of further movement
    ScrollView::DragEnded(event);
    if (!snaps || Count() <= 0)
        return;
    const float place = Passed() + Pace() * Throw;
    const int before = IndexAt(place + padding);
    const float half = (starts.at(size_t(before)) + starts.at(size_t(before) + 1)) / 2;
    SnapTo(before + (place + padding > half));
}

bool VirtualList::Wheel(QVector2D notched)
{
    return ScrollView::Wheel(mirrored && !paged ? QVector2D(notched.x(), -notched.y()) : notched);
}

void VirtualList::Update(float seconds)
{
    if (IsDragged())
        EndJump();
    if (jump)
        ContinueJump(seconds);
    else
        ScrollView::Update(seconds);
    ShowCells();
}

void VirtualList::geometryChange(const QRectF &now, const QRectF &before)
{
    ScrollView::geometryChange(now, before);
    const bool otherWidth = mirrored   ? now.size() != before.size()
                            : AlongX() ? now.height() != before.height()
                                       : now.width() != before.width();
    if (source && otherWidth) // cell sizes may depend on it
        Guarded(this, [this] { Reload(Kept); });
}

#include "moc_VirtualList.cpp"

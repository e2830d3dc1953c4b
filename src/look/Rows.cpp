#include "Rows.h"

#include "platform/Scenes.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

namespace {

// The start of each of these lengths, and the end of the last one.
std::vector<qreal> Starts(const std::vector<qreal> &lengths, qreal first, qreal between)
{
    std::vector<qreal> starts{ first };
    for (const qreal length : lengths)
        starts.push_back(starts.back() + length + between);
    if (!lengths.empty())
        starts.back() -= between;
    return starts;
}

}

Rows::Rows(QQuickItem *parent) : SceneObject(parent) {}

void Rows::componentComplete()
{
    SceneObject::componentComplete();
    Arrange();
}

void Rows::itemChange(ItemChange change, const ItemChangeData &data)
{
    SceneObject::itemChange(change, data);
    // Objects that are removed to be deleted become visible once more.
    if (change == ItemVisibleHasChanged && data.boolValue && isComponentComplete() && Scenes::Holds(this))
        Arrange();
}

// Arranges them only if something has changed since the last time.
void Rows::LateUpdate()
{
    const std::vector<qreal> now = State();
    if (now == settled)
        return;
    Arrange();
    if (State() == now)
        settled = now;
}

// Everything that the layout depends on, and the layout itself.
std::vector<qreal> Rows::State() const
{
    std::vector<qreal> state{ qreal(columns), qreal(evenly), qreal(across), qreal(mirrored), spacing,
                              rowSpacing,     margin,        side,          qreal(centred) };
    const auto items = childItems();
    state.reserve(state.size() + 5 * items.size());
    for (const QQuickItem *item : items)
        state.insert(state.end(),
                     { item->x(), item->y(), item->width(), item->height(), qreal(item->isVisible()) });
    return state;
}

// In their order; null for a free place, but never at the end.
std::vector<SceneObject *> Rows::Shown()
{
    const auto children = Children();
    std::vector<SceneObject *> shown;
    if (!steady) {
        for (const auto &child : children) {
            if (child->ActiveSelf())
                shown.push_back(&*child);
        }
        return shown;
    }
    const bool remembers = !memory.value().isEmpty();
    if (remembers && places.empty()) {
        for (const QString &place : Preferences::Text(memory).split(u',', Qt::SkipEmptyParts)) {
            if (std::ranges::find(places, place.toUInt()) == places.end())
                places.push_back(place.toUInt());
        }
    }
    const size_t known = places.size();
    for (size_t i = 0; i < children.size(); ++i) {
        if (children[i]->ActiveSelf() && std::ranges::find(places, i) == places.end())
            places.push_back(i);
    }
    if (remembers && places.size() > known) {
        QStringList all;
        for (const size_t i : places)
            all.push_back(QString::number(i));
        Preferences::SetText(memory, all.join(u','));
    }
    for (const size_t i : places) {
        if (i < children.size()) // another version may have had more
            shown.push_back(children[i]->ActiveSelf() ? &*children[i] : nullptr);
    }
    while (!shown.empty() && !shown.back())
        shown.pop_back();
    return shown;
}

void Rows::Arrange()
{
    const std::vector<SceneObject *> shown = Shown();
    size_t most = across ? shown.size() : size_t(std::max<int>(columns, 1));
    if (evenly && !shown.empty()) {
        const size_t rows = (shown.size() + most - 1) / most;
        most = (shown.size() + rows - 1) / rows;
    }
    const size_t count = std::max<size_t>(1, std::min(most, shown.size()));
    std::vector<qreal> widths(count), heights((shown.size() + count - 1) / count);
    const auto columnOf = [&](size_t i) { return mirrored ? count - 1 - i % count : i % count; };
    for (size_t i = 0; i < shown.size(); ++i) {
        const QQuickItem &item = *(shown[i] ? shown[i] : shown.back());
        widths[columnOf(i)] = std::max(widths[columnOf(i)], item.width());
        heights[i / count] = std::max(heights[i / count], item.height());
    }

    const std::vector<qreal> lefts = Starts(widths, across ? margin : side, spacing);
    const std::vector<qreal> tops =
        Starts(heights, across ? 0 : margin, rowSpacing < 0 ? spacing : rowSpacing);
    // First, because a scene object that changes its size moves what was placed in it.
    setImplicitSize(lefts.back() + (across ? margin : side), tops.back() + (across ? 0 : margin));
    const qreal share = centred ? 0.5 : 0;
    const size_t missing = heights.size() * count - shown.size();
    const qreal indent = evenly ? missing * (widths[0] + spacing) / 2 : 0; // for the last row
    for (size_t i = 0; i < shown.size(); ++i) {
        if (!shown[i])
            continue;
        const size_t column = columnOf(i), row = i / count;
        const qreal left = lefts[column] + (row + 1 < heights.size() ? 0 : mirrored ? -indent : indent);
        shown[i]->setPosition({ left + (widths[column] - shown[i]->width()) * share,
                                tops[row] + (heights[row] - shown[i]->height()) * share });
    }
}

#include "moc_Rows.cpp"

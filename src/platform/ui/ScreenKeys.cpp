#include "ScreenKeys.h"

#include "Button.h"
#include "ScrollView.h"
#include "platform/Scenes.h"

#include <ranges>

namespace {

// What a finger would touch there.
QQuickItem *TouchedAt(QQuickItem &item, const QPointF &inWindow)
{
    const QPointF place = item.mapFromScene(inWindow);
    if (!item.isVisible() || (item.clip() && !item.contains(place)))
        return nullptr;
    std::multimap<qreal, QQuickItem *> children; // in the order of drawing
    for (QQuickItem *child : item.childItems())
        children.emplace(child->z(), child);
    for (QQuickItem *child : children | std::views::values | std::views::reverse) {
        if (QQuickItem *found = TouchedAt(*child, inWindow))
            return found;
    }
    const auto *own = qobject_cast<Touchable *>(&item);
    const bool takes = own ? bool(own->touchable) : bool(item.acceptedMouseButtons() & Qt::LeftButton);
    return takes && item.contains(place) ? &item : nullptr;
}

// Whose middle stands on the stage with nothing over it: what lies below a popup doesn't.
template <class T, class Condition>
Ref<T> OnTop(Condition fits)
{
    SceneObject &stage = Scenes::Stage();
    for (const auto &each : stage.FindAll<T>()) {
        if (!each->ActiveInScene() || !fits(*each))
            continue;
        const QPointF middle = each->mapToScene({ each->width() / 2, each->height() / 2 });
        QQuickItem *const touched =
            stage.contains(stage.mapFromScene(middle)) ? TouchedAt(stage, middle) : nullptr;
        if (touched && (touched == &*each || each->isAncestorOf(touched)))
            return each;
    }
    return nullptr;
}

void TurnPage(bool across, int way)
{
    const auto carousel = OnTop<ScrollView>(
        [=](const ScrollView &view) { return view.paged && (across ? view.horizontal : view.vertical); });
    if (carousel)
        emit carousel->PageAsked(across && carousel->mirrored ? -way : way);
}

}

void ScreenKeys::Press(int key)
{
    switch (key) {
    case Qt::Key_Left:
    case Qt::Key_Right:
        return TurnPage(true, key == Qt::Key_Right ? 1 : -1);
    case Qt::Key_Up:
    case Qt::Key_Down:
        return TurnPage(false, key == Qt::Key_Down ? 1 : -1);
    case Qt::Key_Return:
    case Qt::Key_Enter:
        if (const auto button = OnTop<Button>([](const Button &each) { return bool(each.isNext); }))
            button->Press();
    }
}

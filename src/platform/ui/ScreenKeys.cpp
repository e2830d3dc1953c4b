#include "ScreenKeys.h"

#include "Button.h"
#include "ScrollView.h"
#include "platform/Scenes.h"

namespace {

constexpr float Line = 0.2f, Page = 0.85f, Whole = 1000; // of what a list shows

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
            stage.contains(stage.mapFromScene(middle)) ? Touchable::Under(middle) : nullptr;
        if (touched && (touched == &*each || each->isAncestorOf(touched)))
            return each;
    }
    return nullptr;
}

bool TurnPage(bool across, int way)
{
    const auto carousel = OnTop<ScrollView>(
        [=](const ScrollView &view) { return view.paged && (across ? view.horizontal : view.vertical); });
    if (carousel)
        emit carousel->PageAsked(across && carousel->mirrored ? -way : way);
    return bool(carousel);
}

void Scroll(float screens)
{
    const auto list =
        OnTop<ScrollView>([](const ScrollView &view) { return !view.paged && view.Scrolls(1); });
    if (list)
        list->Roll({ 0, screens * float(list->height()) });
}

}

bool ScreenKeys::FindField()
{
    const auto field = OnTop<SceneObject>(
        [](const SceneObject &each) { return each.flags() & QQuickItem::ItemIsFocusScope; });
    if (field)
        field->forceActiveFocus();
    return bool(field);
}

void ScreenKeys::Press(int key)
{
    switch (key) {
    case Qt::Key_Left:
    case Qt::Key_Right:
        TurnPage(true, key == Qt::Key_Right ? 1 : -1);
        break;
    case Qt::Key_Up:
    case Qt::Key_Down: {
        const int way = key == Qt::Key_Down ? 1 : -1;
        if (!TurnPage(false, way))
            Scroll(float(way) * Line);
        break;
    }
    case Qt::Key_PageUp:
    case Qt::Key_PageDown:
        return Scroll(key == Qt::Key_PageDown ? Page : -Page);
    case Qt::Key_Home:
    case Qt::Key_End:
        return Scroll(key == Qt::Key_End ? Whole : -Whole);
    case Qt::Key_Return:
    case Qt::Key_Enter:
    case Qt::Key_Space:
        if (const auto button = OnTop<Button>([](const Button &each) { return bool(each.isNext); }))
            button->Press();
    }
}

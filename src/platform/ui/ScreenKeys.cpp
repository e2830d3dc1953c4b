#include "ScreenKeys.h"

#include "Button.h"
#include "DoubleClickGuard.h"
#include "ScrollView.h"
#include "platform/GameTime.h"
#include "platform/Scenes.h"

namespace {

constexpr float Line = 0.2f, Page = 0.85f, Whole = 1000; // relative to the visible part of a list

DoubleClickGuard enter;

template <class T, class Condition>
Ref<T> OnTop(Condition fits)
{
    for (const auto &each : Scenes::Stage().FindAll<T>()) {
        if (fits(*each) && ScreenKeys::IsOnTop(*each))
            return each;
    }
    return nullptr;
}

// Whatever the game's speed.
double Now()
{
    return double(GameTime::Frame()) / GameTime::FramesPerSecond;
}

Ref<Button> NextButton()
{
    return OnTop<Button>([](const Button &each) { return bool(each.isNext); });
}

bool TurnPage(bool across, int way)
{
    const auto carousel = OnTop<ScrollView>(
        [=](const ScrollView &view) { return view.paged && (across ? view.horizontal : view.vertical); });
    if (carousel)
        emit carousel->pageAsked(across && carousel->mirrored ? -way : way);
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

bool ScreenKeys::IsOnTop(const SceneObject &item)
{
    const SceneObject &stage = Scenes::Stage();
    const QPointF middle = item.mapToScene(item.boundingRect().center());
    if (!item.ActiveInScene() || !stage.contains(stage.mapFromScene(middle)))
        return false;
    const QQuickItem *touched = Touchable::Under(middle);
    return touched == &item || item.isAncestorOf(touched);
}

bool ScreenKeys::FindField()
{
    const auto field = OnTop<SceneObject>(
        [](const SceneObject &each) { return each.flags() & QQuickItem::ItemIsFocusScope; });
    if (field)
        field->forceActiveFocus();
    return bool(field);
}

bool ScreenKeys::AreAccepted()
{
    const SceneObject &stage = Scenes::Stage();
    QQuickItem *touched = Touchable::Under(stage.mapToScene(stage.boundingRect().center()));
    while (touched && !qobject_cast<Touchable *>(touched))
        touched = touched->parentItem();
    return !touched || static_cast<Touchable *>(touched)->AcceptsPresses();
}

void ScreenKeys::OnEnterInField()
{
    enter.OnPressed(NextButton().OrNull(), Now());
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
    case Qt::Key_Space: {
        const auto button = NextButton();
        if (!button || !enter.Accepts(*button, Now()))
            return;
        enter.OnPressed(button.OrNull(), Now());
        button->Press();
    }
    }
}

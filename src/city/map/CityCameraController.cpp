#include "CityCameraController.h"

#include "CityTileController.h"
#include "city/CityManager.h"
#include "platform/GameWindow.h"

#include <QMouseEvent>

#include <algorithm>
#include <cmath>

namespace {

constexpr float Following = 10;      // share of the remaining way per second
constexpr float GlideSeconds = 0.3f; // to another view
constexpr qreal Margin = 0.6;        // around the souvenirs
constexpr float TapDistance = 4;     // pixels

// Clamps the value. If the limits are reversed, returns their middle.
qreal Within(qreal value, qreal least, qreal most)
{
    return least > most ? (least + most) / 2 : std::clamp(value, least, most);
}

}

CityCameraController::CityCameraController(QQuickItem *parent) : Touchable(parent)
{
    setAcceptTouchEvents(true);
}

void CityCameraController::Created()
{
    instance = this;
    ResetCameraPosition();
}

void CityCameraController::ResetCameraPosition()
{
    chosen = false;
    ShowSouvenirs();
}

float CityCameraController::WholeCity() const
{
    const qreal wide = mapBounds.width() / 2 * height() / std::max(1.0, width());
    return std::clamp<float>(std::max<float>(orthographicSize, float(wide)), minZoom, maxZoom);
}

void CityCameraController::ShowSouvenirs()
{
    if (chosen || !ground)
        return;
    QRectF all;
    for (const auto &tile : ground->Tiles())
        all |= tile->Place();
    if (all.isEmpty() || height() <= 0)
        return GlideTo({}, WholeCity());
    all = QRectF(all.topLeft() / CityGround::Cell, all.size() / CityGround::Cell)
              .adjusted(-Margin, -Margin, Margin, Margin);
    const qreal free = std::max(1.0, height() - above - below);
    const qreal needed = std::max(all.width() / width(), all.height() / free) * height() / 2;
    const float newSize = std::clamp(float(needed), minZoom, WholeCity());
    const qreal higher = (below - above) * newSize / height(); // the middle of what isn't covered
    GlideTo({ all.center().x(), -all.center().y() - higher }, newSize);
}

void CityCameraController::ShowPlaced(const CityTileController &tile)
{
    if (!chosen)
        return ShowSouvenirs();
    const QRectF free(0, above, width(), height() - above - below);
    if (!free.contains(InItem(tile.world)))
        GlideTo(tile.world - QPointF(0, (below - above) * size / height()), size);
}

void CityCameraController::GlideTo(QPointF middle, float newSize)
{
    glide = { position, size, newSize, 0 };
    target = Clamped(middle, newSize);
}

// The player moves or zooms the city.
void CityCameraController::TakeOver()
{
    chosen = true;
    if (glide.done < 1)
        target = position;
    glide.done = 1;
}

QPointF CityCameraController::Clamped(QPointF middle, float shownSize) const
{
    const qreal tall = shownSize, wide = height() > 0 ? tall * width() / height() : tall;
    return { Within(middle.x(), mapBounds.left() + wide, mapBounds.right() - wide),
             Within(middle.y(), mapBounds.top() + tall, mapBounds.bottom() - tall) };
}

void CityCameraController::ClampCamera()
{
    target = Clamped(target, size);
}

void CityCameraController::SetSize(float newSize)
{
    TakeOver();
    size = std::clamp<float>(newSize, minZoom, maxZoom);
    ClampCamera();
    Place();
}

void CityCameraController::geometryChange(const QRectF &now, const QRectF &before)
{
    Touchable::geometryChange(now, before);
    if (now.size() == before.size())
        return;
    ShowSouvenirs();
    if (std::exchange(glide.done, 1) < 1)
        size = glide.toSize;
    ClampCamera();
    position = target;
    Place();
}

void CityCameraController::Update(float seconds)
{
    if (glide.done < 1) {
        glide.done = std::min(glide.done + seconds / GlideSeconds, 1.0f);
        const float left = std::pow(1 - glide.done, 3.0f); // it slows down
        size = std::lerp(glide.toSize, glide.fromSize, left);
        position = target + (glide.from - target) * left;
        return Place();
    }
    if (position == target)
        return;
    const QPointF way = target - position;
    const bool arrived = std::abs(way.x()) + std::abs(way.y()) < 0.003;
    position = arrived ? target : position + way * std::min(Following * seconds, 1.0f);
    Place();
}

void CityCameraController::Place()
{
    if (!ground || height() <= 0)
        return;
    ground->setScale(UnitsPerWorld() / CityGround::Cell);
    ground->SetPosition(QVector2D(-position) * UnitsPerWorld());
}

QPointF CityCameraController::WorldAt(QPointF inItem) const
{
    const QPointF away = (inItem - QPointF(width(), height()) / 2) / UnitsPerWorld();
    return position + QPointF(away.x(), -away.y());
}

QPointF CityCameraController::InItem(QPointF world) const
{
    const QPointF away = (world - position) * UnitsPerWorld();
    return QPointF(width(), height()) / 2 + QPointF(away.x(), -away.y());
}

QPointF CityCameraController::WorldOf(const TouchEvent &touch) const
{
    return position + touch.position.toPointF() / UnitsPerWorld();
}

// The frontmost, if several overlap.
Ref<CityTileController> CityCameraController::TileAt(QPointF world) const
{
    const QPointF point(world.x() * CityGround::Cell, -world.y() * CityGround::Cell);
    Ref<CityTileController> found;
    for (const auto &tile : ground->Tiles()) {
        if (tile->IsHitAt(point) && (!found || tile->ActiveSelf() || tile->world.y() < found->world.y()))
            found = tile;
        if (found && found->ActiveSelf())
            break;
    }
    return found;
}

void CityCameraController::TouchBegan(const TouchEvent &touch)
{
    pressedAt = touch.scene;
    touched = TileAt(WorldOf(touch));
    if (touched)
        touched->Press(WorldOf(touch));
}

void CityCameraController::Dragged(const TouchEvent &touch)
{
    if (touched)
        touched->Drag(WorldOf(touch));
    if (CityManager::instance->currentDraggedItem)
        return;
    TakeOver();
    target -= touch.moved.toPointF() / UnitsPerWorld() * dragSpeed;
    ClampCamera();
}

void CityCameraController::TouchEnded(const TouchEvent &touch)
{
    const float pixels = (touch.scene - pressedAt).length() * float(GameWindow::PixelsPerUnit().value());
    if (const auto tile = std::exchange(touched, nullptr))
        tile->Release(!pinching && pixels < TapDistance);
}

bool CityCameraController::Wheel(QVector2D turned)
{
    if (!CityManager::instance->currentDraggedItem)
        SetSize(size - 0.1f * turned.y() * zoomSpeed);
    return true;
}

// A single finger acts as the mouse. A second one ends that, and both move and zoom the city.
void CityCameraController::touchEvent(QTouchEvent *event)
{
    event->accept();
    const auto &points = event->points();
    const auto down = std::ranges::count_if(
        points, [](const QEventPoint &each) { return each.state() != QEventPoint::Released; });
    if (points.size() == 2 && down > 0) {
        Guarded(this, [&] { Pinch(*event); });
        return;
    }
    const bool wasPinching = pinching;
    pinching &= down > 0; // until all fingers are up
    if (points.size() != 1 || wasPinching)
        return;
    const QEventPoint &point = points.first();
    const auto send = [&](QEvent::Type type, Qt::MouseButtons buttons, auto handler) {
        QMouseEvent mouse(type, point.position(), point.scenePosition(), point.globalPosition(),
                          Qt::LeftButton, buttons, event->modifiers());
        mouse.setTimestamp(event->timestamp()); // to recognize double taps
        (this->*handler)(&mouse);
    };
    if (point.state() == QEventPoint::Pressed)
        send(QEvent::MouseButtonPress, Qt::LeftButton, &CityCameraController::mousePressEvent);
    else if (point.state() == QEventPoint::Released)
        send(QEvent::MouseButtonRelease, Qt::NoButton, &CityCameraController::mouseReleaseEvent);
    else
        send(QEvent::MouseMove, Qt::LeftButton, &CityCameraController::mouseMoveEvent);
}

void CityCameraController::Pinch(const QTouchEvent &event)
{
    if (CityManager::instance->currentDraggedItem)
        return;
    const QPointF one = event.points().at(0).position(), other = event.points().at(1).position();
    const double distance = QLineF(one, other).length();
    if (!std::exchange(pinching, true)) {
        mouseUngrabEvent();
        TakeOver();
        pinchDistance = distance;
        pinchSize = size;
        target = position;
        return;
    }
    const QPointF middle = WorldAt((one + other) / 2);
    const float before = size;
    const float nearer = float((distance - pinchDistance) * GameWindow::PixelsPerUnit().value());
    size = std::clamp<float>(pinchSize - nearer * pinchSpeed * 0.01f, minZoom, maxZoom);
    target += (middle - position) * (before - size) / before; // keeps the point between the fingers in place
    ClampCamera();
    position = target;
    Place();
}

#include "moc_CityCameraController.cpp"

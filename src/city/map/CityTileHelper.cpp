#include "CityTileHelper.h"

#include "CityGround.h"
#include "platform/GameWindow.h"
#include "platform/ui/ImageNode.h"
#include "platform/ui/Sprite.h"

#include <QPainter>

#include <cmath>

namespace {

constexpr float HopSeconds = 0.32f;
constexpr float Dimmest = 0.1f;
constexpr float EasierToHit = 1.5f;

}

CityTileHelper::CityTileHelper(QQuickItem *parent) : SceneObject(parent)
{
    setFlag(ItemHasContents);
    setTransformOrigin(Bottom);
    sharpness = GameWindow::PixelsPerUnit().addNotifier([this] { update(); });
    SetActive(false);
}

// Decides whether the ground draws this souvenir, or it draws itself.
void CityTileHelper::Settle()
{
    const bool rests = !isPulsing && !isDragged && hop >= 1;
    if (rests == ActiveSelf()) {
        SetActive(!rests);
        MoveToLast();
    }
    if (rests) {
        setOpacity(1);
        setScale(1);
    }
    CityGround::instance->Redraw();
}

void CityTileHelper::Show(const QString &newSprite, float newCells)
{
    sprite = newSprite;
    cells = newCells;
    setSize(QSizeF(1, 1.1) * cells * CityGround::Cell);
    MoveTo(world);
}

// The picture is as wide as the souvenir's ground. The centre of the ground is at 8/11 of its height.
void CityTileHelper::MoveTo(QPointF newWorld)
{
    world = newWorld;
    SetPosition(QVector2D(world) * CityGround::Cell + QVector2D(0, 0.25f * cells * CityGround::Cell));
    update();
}

QRectF CityTileHelper::Place() const
{
    const qreal wide = cells * CityGround::Cell;
    return { world.x() * CityGround::Cell - wide / 2, -world.y() * CityGround::Cell - wide * 0.8, wide,
             wide * 1.1 };
}

void CityTileHelper::SetFlipX(bool mirrored)
{
    isFlipX = mirrored;
    update();
    CityGround::instance->Redraw();
}

void CityTileHelper::EnableGlowEffect()
{
    isPulsing = true;
    pulseTimer = 0;
    PlayCreateAnimation();
}

void CityTileHelper::DisableGlowEffect()
{
    isPulsing = false;
    setOpacity(1);
    Settle();
}

void CityTileHelper::SetDragAlpha(float alpha)
{
    isDragged = true;
    isPulsing = false;
    setOpacity(alpha);
    Settle();
}

void CityTileHelper::ResetAlpha()
{
    isDragged = false;
    isPulsing = false;
    Settle();
}

void CityTileHelper::PlayCreateAnimation()
{
    hop = 0;
    Settle();
}

void CityTileHelper::Update(float seconds)
{
    if (isPulsing) {
        pulseTimer = std::fmod(pulseTimer + seconds, 1.0f);
        setOpacity(1 - (1 - Dimmest) * (0.5f - std::abs(pulseTimer - 0.5f)));
    }
    if (hop >= 1)
        return;
    hop = std::min(hop + seconds / HopSeconds, 1.0f);
    const float left = 1 - hop;
    setScale(1 - 0.35f * left * left * std::cos(hop * 9));
    if (hop >= 1)
        Settle();
}

bool CityTileHelper::IsHitAt(QPointF point) const
{
    const QRectF place = Place();
    if (isPulsing) {
        const QPointF more = QPointF(place.width(), place.height()) * (EasierToHit - 1) / 2;
        return place.adjusted(-more.x(), -more.y(), more.x(), more.y()).contains(point);
    }
    const QImage image = Image(1);
    QPoint pixel = (point - place.topLeft()).toPoint();
    if (isFlipX)
        pixel.setX(image.width() - 1 - pixel.x());
    return image.rect().contains(pixel) && qAlpha(image.pixel(pixel)) > 100; // the shadow doesn't count
}

QImage CityTileHelper::Image(qreal ratio) const
{
    return Sprite(sprite).Image((size() * ratio).toSize());
}

void CityTileHelper::DrawOn(QPainter &painter, qreal ratio) const
{
    const QImage image = Image(ratio);
    CityGround::Put(painter, Place().topLeft(), isFlipX ? image.mirrored(true, false) : image);
}

void CityTileHelper::itemChange(ItemChange change, const ItemChangeData &data)
{
    SceneObject::itemChange(change, data);
    if (change == ItemVisibleHasChanged)
        update();
}

QSGNode *CityTileHelper::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    delete old;
    if (!isVisible() || sprite.isEmpty())
        return nullptr;
    auto *node = NewImageNode(window());
    node->setTexture(window()->createTextureFromImage(Image(GameWindow::PixelsPerUnit().value())));
    node->setTextureCoordinatesTransform(isFlipX ? QSGImageNode::MirrorHorizontally
                                                 : QSGImageNode::NoTransform);
    node->setRect({ {}, size() });
    return node;
}

#include "moc_CityTileHelper.cpp"

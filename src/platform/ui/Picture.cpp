#include "Picture.h"

#include "ImageNode.h"
#include "platform/GameWindow.h"

#include <QPainter>
#include <QPainterPath>

namespace {

constexpr int MaxSide = 4096; // in pixels

QImage Sector(const QImage &image, float share)
{
    QImage result(image.size(), QImage::Format_ARGB32_Premultiplied);
    result.fill(Qt::transparent);
    const QRectF around = QRectF(image.rect()).marginsAdded(QMarginsF(1, 1, 1, 1) * image.width());
    QPainterPath path(around.center());
    path.arcTo(around, 90, -360 * share);
    QPainter painter(&result);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.fillPath(path, QBrush(image));
    return result;
}

}

Picture::Picture(QQuickItem *parent) : SceneObject(parent)
{
    setFlag(ItemHasContents);
    const auto redraw = [this] { update(); };
    changes[0] = tint.addNotifier(redraw);
    changes[1] = fill.addNotifier(redraw);
    changes[2] = filling.addNotifier(redraw);
    changes[3] = part.addNotifier(redraw);
    changes[4] = keepShape.addNotifier(redraw);
    changes[5] = GameWindow::PixelsPerUnit().addNotifier(redraw);
}

void Picture::SetSprite(const Sprite &value)
{
    if (value == sprite)
        return;
    sprite = value;
    update();
    emit SpriteChanged();
}

void Picture::itemChange(ItemChange change, const ItemChangeData &data)
{
    SceneObject::itemChange(change, data);
    if (change == ItemVisibleHasChanged)
        update();
}

void Picture::geometryChange(const QRectF &now, const QRectF &before)
{
    SceneObject::geometryChange(now, before);
    if (now.size() != before.size())
        update();
}

// The size of the whole picture in screen pixels, so that it is sharp in any window.
QSize Picture::PixelSize() const
{
    const qreal ratio = GameWindow::PixelsPerUnit().value();
    const QRectF shown = part;
    const QSizeF whole(width() / std::max(shown.width(), 0.01), height() / std::max(shown.height(), 0.01));
    return (whole * ratio).toSize().expandedTo({ 1, 1 }).boundedTo({ MaxSide, MaxSide });
}

QImage Picture::Drawing::Image() const
{
    const QImage image = sprite.Image(size, tint, keepShape ? Qt::KeepAspectRatio : Qt::IgnoreAspectRatio);
    return sector < 1 ? Sector(image, sector) : image;
}

QSGNode *Picture::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    if (!isVisible() || !sprite || size().isEmpty() || fill <= 0) { // Qt also updates hidden items
        delete old;
        return nullptr;
    }
    auto *node = static_cast<QSGImageNode *>(old);
    const Drawing wanted{ sprite, PixelSize(), tint, filling.value() == Radial ? float(fill) : 1.0f,
                          keepShape };
    if (!node || wanted != drawn) {
        if (!node)
            node = NewImageNode(window());
        node->setTexture(window()->createTextureFromImage(wanted.Image()));
        drawn = wanted;
    }
    Place(*node);
    return node;
}

void Picture::Place(QSGImageNode &node) const
{
    const QSizeF texture = node.texture()->textureSize();
    const QRectF shown = part;
    QRectF from(shown.x() * texture.width(), shown.y() * texture.height(), shown.width() * texture.width(),
                shown.height() * texture.height());
    QRectF to({ 0, 0 }, size());
    if (keepShape) {
        const QSizeF fitting = from.size().scaled(size(), Qt::KeepAspectRatio);
        to = QRectF({ (width() - fitting.width()) / 2, (height() - fitting.height()) / 2 }, fitting);
    }
    const float share = std::min<float>(fill, 1);
    if (filling.value() == Horizontal) {
        from.setWidth(from.width() * share);
        to.setWidth(to.width() * share);
    } else if (filling.value() == Vertical) {
        from.setTop(from.bottom() - from.height() * share);
        to.setTop(to.bottom() - to.height() * share);
    }
    node.setSourceRect(from);
    node.setRect(to);
}

#include "moc_Picture.cpp"

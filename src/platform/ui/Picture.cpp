#include "Picture.h"

#include "platform/Scenes.h"

#include <QPainter>
#include <QPainterPath>
#include <QQuickWindow>
#include <QSGImageNode>

namespace {

QImage Tinted(QImage image, const QColor &tint)
{
    const int red = tint.red(), green = tint.green(), blue = tint.blue(), alpha = tint.alpha();
    for (int y = 0; y < image.height(); ++y) {
        auto *line = reinterpret_cast<QRgb *>(image.scanLine(y));
        for (int x = 0; x < image.width(); ++x) {
            const QRgb pixel = line[x];
            line[x] = qRgba(qRed(pixel) * red * alpha / 65025, qGreen(pixel) * green * alpha / 65025,
                            qBlue(pixel) * blue * alpha / 65025, qAlpha(pixel) * alpha / 255);
        }
    }
    return image;
}

QImage Sector(const QImage &image, float share)
{
    QImage result(image.size(), image.format());
    result.fill(Qt::transparent);
    const QRectF around = QRectF(image.rect()).marginsAdded(QMarginsF(1, 1, 1, 1) * image.width());
    QPainterPath path(around.center());
    path.arcTo(around, 90, -360 * share);
    QPainter painter(&result);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setClipPath(path);
    painter.drawImage(0, 0, image);
    return result;
}

}

Picture::Picture(QQuickItem *parent) : SceneObject(parent)
{
    setFlag(ItemHasContents);
    const auto redraw = [this] { Redraw(); };
    changes[0] = tint.addNotifier(redraw);
    changes[1] = fill.addNotifier(redraw);
    changes[2] = filling.addNotifier(redraw);
    changes[3] = part.addNotifier(redraw);
    changes[4] = keepShape.addNotifier(redraw);
}

void Picture::SetSprite(const Sprite &value)
{
    if (value == sprite)
        return;
    sprite = value;
    Redraw();
    emit SpriteChanged();
}

void Picture::Redraw()
{
    stale = true;
    update();
}

void Picture::itemChange(ItemChange change, const ItemChangeData &data)
{
    SceneObject::itemChange(change, data);
    if (change != ItemSceneChange)
        return;
    disconnect(resized);
    if (data.window)
        resized = connect(data.window, &QQuickWindow::widthChanged, this, [this] { update(); });
}

void Picture::geometryChange(const QRectF &now, const QRectF &before)
{
    SceneObject::geometryChange(now, before);
    if (now.size() != before.size())
        Redraw();
}

// As sharp as the screen, whatever size the window has.
QSize Picture::PixelSize() const
{
    const qreal ratio = Scenes::Stage().scale() * window()->effectiveDevicePixelRatio();
    return (size() * ratio).toSize().expandedTo({ 1, 1 });
}

QImage Picture::Prepared(QSize pixels) const
{
    QImage image = sprite.Image(pixels);
    if (tint.value() != QColor(Qt::white))
        image = Tinted(image, tint);
    if (filling == Radial && fill < 1)
        image = Sector(image, fill);
    return image;
}

QSGNode *Picture::updatePaintNode(QSGNode *node, UpdatePaintNodeData *)
{
    if (!sprite || size().isEmpty() || fill <= 0) {
        delete node;
        return nullptr;
    }
    auto *image = static_cast<QSGImageNode *>(node);
    const QSize pixels = PixelSize();
    if (image && !stale && pixels == drawnFor)
        return image;
    if (!image) {
        image = window()->createImageNode();
        image->setOwnsTexture(true);
        image->setFiltering(QSGTexture::Linear);
    }
    image->setTexture(window()->createTextureFromImage(Prepared(pixels)));
    stale = false;
    drawnFor = pixels;

    const QSizeF texture = image->texture()->textureSize();
    const QRectF shown = part;
    QRectF from(shown.x() * texture.width(), shown.y() * texture.height(), shown.width() * texture.width(),
                shown.height() * texture.height());
    QRectF to({ 0, 0 }, size());
    if (keepShape) {
        const QSizeF fitting = from.size().scaled(size(), Qt::KeepAspectRatio);
        to = QRectF({ (width() - fitting.width()) / 2, (height() - fitting.height()) / 2 }, fitting);
    }
    if (filling == Horizontal) {
        from.setWidth(from.width() * fill);
        to.setWidth(to.width() * fill);
    } else if (filling == Vertical) {
        from.setTop(from.bottom() - from.height() * fill);
        to.setTop(to.bottom() - to.height() * fill);
    }
    image->setSourceRect(from);
    image->setRect(to);
    return image;
}

#include "moc_Picture.cpp"

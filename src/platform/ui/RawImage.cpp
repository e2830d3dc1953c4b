#include "RawImage.h"

#include "ImageNode.h"
#include "platform/GameWindow.h"

#include <QPainter>

RawImage::RawImage(QQuickItem *parent) : SceneObject(parent)
{
    setFlag(ItemHasContents);
    sharpness = GameWindow::PixelsPerUnit().addNotifier([this] {
        isNew = true;
        update();
    });
}

void RawImage::Show(const QImage &newPicture)
{
    picture = newPicture;
    sprite = {};
    isNew = true;
    update();
}

void RawImage::Show(const Sprite &newSprite)
{
    if (newSprite == sprite)
        return;
    Show(QImage());
    sprite = newSprite;
}

void RawImage::geometryChange(const QRectF &now, const QRectF &before)
{
    SceneObject::geometryChange(now, before);
    if (now.size() == before.size())
        return;
    isNew = true;
    update();
}

// Cropped to the item's aspect ratio, with rounded corners.
QImage RawImage::Framed(QSize size) const
{
    const QImage whole = sprite ? sprite.Image(size, Qt::white, Qt::KeepAspectRatioByExpanding) : picture;
    if (!fills || whole.isNull())
        return whole;
    const QSizeF natural = whole.size(), shown = QSizeF(size).scaled(natural, Qt::KeepAspectRatio);
    const QRect part(
        QPoint(int(natural.width() - shown.width()) / 2, int(natural.height() - shown.height()) / 2),
        shown.toSize());
    if (radius <= 0)
        return whole.copy(part);
    QImage framed(size, QImage::Format_ARGB32_Premultiplied);
    framed.fill(Qt::transparent);
    QBrush brush(whole.copy(part));
    brush.setTransform(QTransform::fromScale(size.width() / shown.width(), size.height() / shown.height()));
    QPainter painter(&framed);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    painter.setPen(Qt::NoPen);
    painter.setBrush(brush);
    const qreal corner = radius * size.width() / width();
    painter.drawRoundedRect(framed.rect(), corner, corner);
    return framed;
}

QSGNode *RawImage::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    if (IsEmpty() || size().isEmpty()) {
        delete old;
        return nullptr;
    }
    auto *node = static_cast<QSGImageNode *>(old);
    if (!node) {
        node = NewImageNode(window());
        isNew = true;
    }
    if (std::exchange(isNew, false)) {
        const qreal ratio = GameWindow::PixelsPerUnit().value();
        node->setTexture(
            window()->createTextureFromImage(Framed((size() * ratio).toSize().expandedTo({ 1, 1 }))));
    }
    const QSizeF drawn = node->texture()->textureSize();
    const QSizeF place = fills ? size() : drawn.scaled(size(), Qt::KeepAspectRatio);
    node->setSourceRect({ { 0, 0 }, drawn });
    node->setRect({ { (width() - place.width()) / 2, (height() - place.height()) / 2 }, place });
    return node;
}

#include "moc_RawImage.cpp"

#include "Plate.h"

#include "platform/GameWindow.h"
#include "platform/ui/ImageNode.h"

#include <QCache>
#include <QPainter>
#include <QPainterPath>

using namespace Qt::StringLiterals;

namespace {

constexpr int CachedKilobytes = 6 * 1024;

QPainterPath Rounded(const QRectF &rect, qreal upper, qreal lower)
{
    const qreal most = std::min(rect.width(), rect.height()) / 2;
    const qreal a = std::clamp<qreal>(upper, 0, most), b = std::clamp<qreal>(lower, 0, most);
    QPainterPath path;
    const auto corner = [&](qreal x, qreal y, qreal radius, qreal angle) {
        if (radius > 0) // Qt would omit an arc of size 0, and with it the corner
            path.arcTo(x - radius, y - radius, 2 * radius, 2 * radius, angle, -90);
        else
            path.lineTo(x, y);
    };
    path.moveTo(rect.left() + a, rect.top());
    corner(rect.right() - a, rect.top() + a, a, 90);
    corner(rect.right() - b, rect.bottom() - b, b, 0);
    corner(rect.left() + b, rect.bottom() - b, b, 270);
    corner(rect.left() + a, rect.top() + a, a, 180);
    path.closeSubpath();
    return path;
}

}

Plate::Plate(QQuickItem *parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    const auto redraw = [this] { update(); };
    changes.push_back(color.addNotifier(redraw));
    changes.push_back(lower.addNotifier(redraw));
    changes.push_back(sideways.addNotifier(redraw));
    changes.push_back(radius.addNotifier(redraw));
    changes.push_back(lowerRadius.addNotifier(redraw));
    changes.push_back(edge.addNotifier(redraw));
    changes.push_back(edgeWidth.addNotifier(redraw));
    changes.push_back(shadow.addNotifier(redraw));
    changes.push_back(gloss.addNotifier(redraw));
    changes.push_back(GameWindow::PixelsPerUnit().addNotifier(redraw));
}

void Plate::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged)
        update();
}

void Plate::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    if (now.size() != before.size())
        update();
}

QMarginsF Plate::Margins() const
{
    return shadow > 0 ? QMarginsF(shadow, shadow / 2, shadow, shadow * 1.5) : QMarginsF();
}

QString Plate::Key(qreal ratio) const
{
    return u"%1x%2 %3 %4 %5 %6 %7 %8 "_s.arg(width())
               .arg(height())
               .arg(ratio)
               .arg(color.value().rgba())
               .arg(lower.value().isValid() ? lower.value().rgba() : 1)
               .arg(radius.value())
               .arg(lowerRadius.value())
               .arg(sideways.value()) +
           u"%1 %2 %3 %4"_s.arg(edge.value().isValid() ? edge.value().rgba() : 1)
               .arg(edgeWidth.value())
               .arg(shadow.value())
               .arg(gloss.value());
}

QImage Plate::Draw(qreal ratio) const
{
    const QMarginsF margins = Margins();
    const QRectF rect(margins.left(), margins.top(), width(), height());
    const QSizeF whole = rect.marginsAdded(margins).size() * ratio;
    QImage image(QSize(qCeil(whole.width()), qCeil(whole.height())), QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(ratio, ratio);
    const qreal below = lowerRadius < 0 ? radius : lowerRadius;

    constexpr int Layers = 10; // steps of the soft shadow
    for (int i = 0; shadow > 0 && i < Layers; ++i) {
        const qreal spread = shadow * (1 - 2.0 * i / Layers) * 0.9;
        const QRectF around =
            rect.marginsAdded({ spread, spread, spread, spread }).translated(0, shadow * 0.5);
        painter.fillPath(Rounded(around, radius + spread, below + spread), QColor(0, 0, 0, 9));
    }

    QLinearGradient gradient(rect.topLeft(), sideways ? rect.topRight() : rect.bottomLeft());
    gradient.setColorAt(0, color);
    gradient.setColorAt(1, lower.value().isValid() ? lower.value() : color.value());
    painter.fillPath(Rounded(rect, radius, below), gradient);
    if (gloss) {
        const qreal inset = std::min<qreal>(radius * 0.45, rect.height() / 5);
        const QRectF shine(rect.left() + inset, rect.top() + inset * 0.45, rect.width() - 2 * inset,
                           rect.height() * 0.36);
        QLinearGradient light(shine.topLeft(), shine.bottomLeft());
        light.setColorAt(0, QColor(255, 255, 255, 92));
        light.setColorAt(1, QColor(255, 255, 255, 8));
        painter.fillPath(Rounded(shine, radius - inset * 0.6, shine.height() / 2), light);
    }
    if (edgeWidth > 0) {
        const qreal half = edgeWidth / 2;
        painter.strokePath(
            Rounded(rect.marginsRemoved({ half, half, half, half }), radius - half, below - half),
            QPen(edge.value(), edgeWidth));
    }
    return image;
}

QSGNode *Plate::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    static QCache<QString, QImage> images(CachedKilobytes);
    if (!isVisible() || width() < 1 || height() < 1) { // Qt also updates hidden items
        delete old;
        return nullptr;
    }
    auto *node = static_cast<QSGImageNode *>(old);
    const qreal ratio = GameWindow::PixelsPerUnit().value();
    const QString key = Key(ratio);
    if (!node || key != drawn) {
        if (!node)
            node = NewImageNode(window());
        const QImage *known = images.object(key);
        const QImage image = known ? *known : Draw(ratio);
        if (!known)
            images.insert(key, new QImage(image), int(image.sizeInBytes() / 1024 + 1));
        node->setTexture(window()->createTextureFromImage(image));
        drawn = key;
    }
    const QMarginsF margins = Margins();
    node->setRect(
        QRectF(QPointF(-margins.left(), -margins.top()), QSizeF(node->texture()->textureSize()) / ratio));
    node->setSourceRect(QRectF({ 0, 0 }, node->texture()->textureSize()));
    return node;
}

#include "moc_Plate.cpp"

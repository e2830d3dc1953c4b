#include "Felt.h"

#include "platform/GameWindow.h"
#include "platform/ui/ImageNode.h"
#include "platform/ui/Sprite.h"

#include <QCache>
#include <QPainter>

#include <cmath>

using namespace Qt::StringLiterals;

namespace {

constexpr int KeptGrounds = 2; // each is as large as the window
constexpr int StageWidth = 720, Tile = 120;
constexpr QSize Cloth(600, 520);
const QColor Green(0x1F, 0xB5, 0x94), Teal(0x1E, 0xA8, 0x9C);
const QString OwnFelt = u"backgrounds/felt"_s;

// Makes any colour as dark as cloth, with the same perceived brightness.
QColor Shade(const QColor &dye, float value, float opacity = 1)
{
    const float hue = std::max(dye.hsvHueF(), 0.0f), depth = std::min(dye.hsvSaturationF() * 0.95f, 0.78f);
    const QColor full = QColor::fromHsvF(hue, depth, 1);
    const float brightness = 0.3f * full.redF() + 0.55f * full.greenF() + 0.15f * full.blueF();
    return QColor::fromHsvF(hue, depth, std::min(1.0f, value * std::sqrt(0.62f / brightness)), opacity);
}

QImage Filled(QSize pixels, const Sprite &picture, const QColor &tint)
{
    const QImage image = picture.Image(pixels, tint, Qt::KeepAspectRatioByExpanding);
    return image.copy(
        { QPoint(image.width() - pixels.width(), image.height() - pixels.height()) / 2, pixels });
}

QString ClothOf(const QString &background)
{
    return background + u"_cloth"_s;
}

bool IsOwn(const QString &background)
{
    return background.isEmpty() || Sprite::Exists(ClothOf(background));
}

}

Felt::Felt(QQuickItem *parent) : WholeWindow(parent)
{
    setFlag(ItemHasContents);
    const auto redraw = [this] { update(); };
    changes.push_back(table.addNotifier(redraw));
    changes.push_back(middle.addNotifier(redraw));
    changes.push_back(background.addNotifier(redraw));
    changes.push_back(dye.addNotifier(redraw));
    changes.push_back(GameWindow::PixelsPerUnit().addNotifier(redraw));
}

void Felt::itemChange(ItemChange change, const ItemChangeData &data)
{
    WholeWindow::itemChange(change, data);
    if (change == ItemVisibleHasChanged)
        update();
}

void Felt::geometryChange(const QRectF &now, const QRectF &before)
{
    WholeWindow::geometryChange(now, before);
    update();
}

QString Felt::Key(QSize pixels) const
{
    const QString place = u"%1x%2 %3 %4"_s.arg(pixels.width()).arg(pixels.height()).arg(x()).arg(y());
    if (!table && IsOwn(background))
        return place;
    return u"%1 %2 %3 %4"_s.arg(place, background.value())
        .arg(dye.value().rgba())
        .arg(table ? middle.value() : -1);
}

QImage Felt::Draw(QSize pixels) const
{
    if (!IsOwn(background))
        return Filled(pixels, background.value(), dye);
    QImage image(pixels, QImage::Format_RGB32);
    QPainter painter(&image);
    painter.scale(pixels.width() / width(), pixels.height() / height());
    painter.translate(-position());
    const QString own = background.value().isEmpty() ? OwnFelt : background.value();
    DrawGround(painter, table && own != OwnFelt ? own : u"look/lattice"_s);
    if (table)
        DrawCloth(painter, ClothOf(own));
    return image;
}

// Darker at the edges, where no cards are played.
void Felt::DrawGround(QPainter &painter, const QString &ornament) const
{
    const QColor colour = !table ? Teal : dye.value() == Qt::white ? Green : dye.value();
    const float light = table ? 1 : 0.82f;
    QLinearGradient heights(0, y(), 0, y() + height());
    heights.setColorAt(0, Shade(colour, 0.29f * light));
    heights.setColorAt(0.45, Shade(colour, 0.376f * light));
    heights.setColorAt(1, Shade(colour, 0.17f * light));
    painter.fillRect(QRectF(position(), size()), heights);

    const qreal ratio = painter.transform().m11();
    QBrush tiles(Sprite(ornament).Image(QSize(Tile, Tile) * ratio));
    tiles.setTransform(QTransform::fromScale(1 / ratio, 1 / ratio));
    painter.setOpacity(0.09);
    painter.fillRect(QRectF(position(), size()), tiles);
    painter.setOpacity(1);

    const QPointF centre(StageWidth / 2, table ? middle + 60 : 560);
    QRadialGradient lamp(centre, 600);
    lamp.setColorAt(0, Shade(colour, 0.85f * light, 0.42f));
    lamp.setColorAt(0.6, Shade(colour, 0.85f * light, 0.14f));
    lamp.setColorAt(1, Shade(colour, 0.85f * light, 0));
    painter.fillRect(QRectF(centre - QPointF(600, 600), QSizeF(1200, 1200)), lamp);
}

void Felt::DrawCloth(QPainter &painter, const QString &cloth) const
{
    const QRectF place(QPointF(StageWidth - Cloth.width(), 2 * middle - Cloth.height()) / 2, Cloth);
    painter.drawImage(place, Sprite(cloth).Image(Cloth * painter.transform().m11()));
}

QSGNode *Felt::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    static QCache<QString, QImage> grounds(KeptGrounds);
    const QSize pixels = (size() * GameWindow::PixelsPerUnit().value()).toSize();
    if (!isVisible() || pixels.isEmpty()) {
        delete old;
        return nullptr;
    }
    auto *node = static_cast<QSGImageNode *>(old);
    const QString key = Key(pixels);
    if (!node || key != drawn) {
        if (!node)
            node = NewImageNode(window());
        if (!grounds.contains(key))
            grounds.insert(key, new QImage(Draw(pixels)));
        node->setTexture(
            window()->createTextureFromImage(*grounds.object(key), QQuickWindow::TextureIsOpaque));
        node->setSourceRect(QRectF({ 0, 0 }, pixels));
        drawn = key;
    }
    node->setRect(boundingRect());
    return node;
}

#include "moc_Felt.cpp"

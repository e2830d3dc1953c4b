#include "Gilded.h"

#include "platform/GameWindow.h"

#include <QPainter>
#include <QPainterPath>

Gilded::Gilded(QQuickItem *parent) : QQuickPaintedItem(parent)
{
    changes[0] = text.addNotifier([this] { update(); });
    changes[1] = GameWindow::PixelsPerUnit().addNotifier([this] { Sharpen(); });
}

void Gilded::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickPaintedItem::geometryChange(now, before);
    Sharpen();
}

void Gilded::Sharpen()
{
    setTextureSize((size() * GameWindow::PixelsPerUnit().value()).toSize());
    update();
}

void Gilded::paint(QPainter *painter)
{
    QFont font;
    font.setPixelSize(200);
    font.setWeight(QFont::Black);
    QPainterPath letters;
    letters.setFillRule(Qt::WindingFill); // joined letters overlap
    letters.addText(0, 0, font, text);
    const QRectF bounds = letters.boundingRect();
    if (bounds.isEmpty())
        return;
    constexpr qreal Edge = 0.055; // relative to the letters' height
    const qreal high = 200 * 0.8;
    const QSizeF whole =
        QSizeF(bounds.width(), std::max(high, bounds.height())) + QSizeF(1, 1) * 4 * Edge * high;
    const qreal scale = std::min(width() / whole.width(), height() / whole.height());
    painter->setRenderHint(QPainter::Antialiasing);
    painter->translate(width() / 2, height() / 2);
    painter->scale(scale, scale);
    painter->translate(-bounds.center());

    const auto draw = [&](qreal down, const QBrush &fill, qreal edge) {
        const QPainterPath moved = letters.translated(0, down * high);
        painter->strokePath(moved, QPen(fill, edge * high, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        painter->fillPath(moved, fill);
    };
    draw(Edge * 0.9, QColor(0x04, 0x19, 0x1B), 2.6 * Edge);
    draw(Edge * 0.5, QColor(0x7A, 0x3A, 0x08), 1.6 * Edge);
    QLinearGradient gold(bounds.topLeft(), bounds.bottomLeft());
    gold.setColorAt(0, QColor(0xFF, 0xFD, 0xF3));
    gold.setColorAt(0.5, QColor(0xFF, 0xE9, 0xB0));
    gold.setColorAt(1, QColor(0xF7, 0xB9, 0x3F));
    painter->fillPath(letters, gold);
}

#include "moc_Gilded.cpp"

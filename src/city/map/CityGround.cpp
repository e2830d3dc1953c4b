#include "CityGround.h"

#include "CityTileController.h"
#include "GridManager.h"
#include "core/util/EnumerableUtil.h"
#include "platform/GameWindow.h"
#include "platform/ui/ImageNode.h"
#include "platform/ui/Sprite.h"

#include <QPainter>

using namespace Qt::StringLiterals;

namespace {

constexpr float IslandWidth =
    16 * 1000 / 880.0f * CityGround::Cell; // the cells take up 880 of the picture's 1000 units
constexpr QRectF Island(-IslandWidth / 2, -IslandWidth * 0.33, IslandWidth, IslandWidth * 0.86);
constexpr qreal Above = 3 * CityGround::Cell; // room for large souvenirs at the far end

}

CityGround::CityGround(QQuickItem *parent) : SceneObject(parent)
{
    setFlag(ItemHasContents);
    changes[0] = GameWindow::PixelsPerUnit().addNotifier([this] { update(); });
    changes[1] = bare.addNotifier([this] { update(); });
}

void CityGround::itemChange(ItemChange change, const ItemChangeData &data)
{
    SceneObject::itemChange(change, data);
    if (change == ItemVisibleHasChanged)
        update();
}

std::vector<Ref<CityTileController>> CityGround::Tiles() const
{
    std::vector<Ref<CityTileController>> tiles;
    if (bare)
        return tiles;
    for (const auto &child : Children()) {
        if (auto *tile = qobject_cast<CityTileController *>(child.OrNull()))
            tiles.emplace_back(tile);
    }
    return tiles;
}

void CityGround::MarkCells(std::vector<QPoint> newCells)
{
    if (newCells == marked)
        return;
    marked = std::move(newCells);
    update();
}

QSGNode *CityGround::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    if (!isVisible()) {
        delete old;
        return nullptr;
    }
    auto *node = static_cast<QSGImageNode *>(old);
    if (!node)
        node = NewImageNode(window());
    const QRectF area = Island.adjusted(0, -Above, 0, 0);
    node->setTexture(window()->createTextureFromImage(Draw(area)));
    node->setRect(area.translated(width() / 2, height() / 2));
    return node;
}

void CityGround::Put(QPainter &painter, QPointF corner, const QImage &image)
{
    const QTransform before = painter.transform();
    painter.resetTransform();
    painter.drawImage(before.map(corner).toPoint(), image);
    painter.setTransform(before);
}

QImage CityGround::Draw(const QRectF &area) const
{
    const qreal ratio = std::min<qreal>(GameWindow::PixelsPerUnit().value(), 1.5);
    QImage image((area.size() * ratio).toSize(), QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.scale(ratio, ratio);
    painter.translate(-area.topLeft());
    static QImage island; // too large for the picture cache
    const QSize size = (Island.size() * ratio).toSize();
    if (island.width() != size.width())
        island = Sprite(u"city/island"_s).Image(size);
    Put(painter, Island.topLeft(), island);

    const QImage cell =
        Sprite(u"city/cell"_s).Image((QSizeF(Cell, Cell * GridManager::Steep) * ratio).toSize());
    painter.setOpacity(0.35);
    for (const QPoint each : marked) {
        const QPointF middle = GridManager::WorldOf(each) * Cell;
        Put(painter, QPointF(middle.x() - Cell / 2, -middle.y() - Cell / 2 * GridManager::Steep), cell);
    }
    painter.setOpacity(1);

    for (const auto &tile :
         EnumerableUtil::SortedDown(Tiles(), [](const auto &each) { return each->world.y(); })) {
        if (!tile->ActiveSelf())
            tile->DrawOn(painter, ratio);
    }
    return image;
}

#include "moc_CityGround.cpp"

#include "WholeWindow.h"

#include "platform/GameWindow.h"
#include "platform/Scenes.h"

void WholeWindow::componentComplete()
{
    QQuickItem::componentComplete();
    Cover();
}

void WholeWindow::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged && data.boolValue)
        Cover(); // its parent may have moved
    if (change != ItemSceneChange)
        return;
    disconnect(placed);
    if (auto *shown = qobject_cast<GameWindow *>(data.window))
        placed = connect(shown, &GameWindow::StagePlaced, this, &WholeWindow::Cover);
    Cover();
}

void WholeWindow::Cover()
{
    const SceneObject &stage = Scenes::Stage();
    const QRectF all = window() ? stage.mapRectFromScene({ {}, window()->size() }) : stage.boundingRect();
    const QRectF here = parentItem() ? parentItem()->mapRectFromItem(&stage, all) : all;
    setPosition(here.topLeft());
    setSize(here.size());
}

#include "moc_WholeWindow.cpp"

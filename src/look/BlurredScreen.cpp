#include "BlurredScreen.h"

#include "Popup.h"
#include "VFXManager.h"
#include "platform/ui/ImageNode.h"

namespace {

// How many of the window's pixels become one.
int Radius(VFXMode mode)
{
    return mode == VFXMode::High ? 16 : 7;
}

}

BlurredScreen::BlurredScreen(QQuickItem *parent) : WholeWindow(parent)
{
    setFlag(ItemHasContents);
}

void BlurredScreen::itemChange(ItemChange change, const ItemChangeData &data)
{
    WholeWindow::itemChange(change, data);
    if (change == ItemVisibleHasChanged && window())
        Take();
}

void BlurredScreen::Take()
{
    picture = {};
    const VFXMode mode = VFXManager::CurrentVFXMode();
    QQuickItem *popup = parentItem();
    while (popup && !qobject_cast<Popup *>(popup))
        popup = popup->parentItem();
    if (isVisible() && popup && mode != VFXMode::None) {
        popup->setOpacity(0);
        const QImage screen = window()->grabWindow();
        popup->setOpacity(1);
        const QSize small = (screen.size() / Radius(mode)).expandedTo({ 1, 1 });
        // Twice, or the large pixels would show.
        picture = screen.scaled(small, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
                      .scaled(small * 3, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    }
    emit Taken();
    update();
}

QSGNode *BlurredScreen::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    delete old;
    if (picture.isNull())
        return nullptr;
    QSGImageNode *node = NewImageNode(window());
    node->setTexture(window()->createTextureFromImage(picture));
    node->setSourceRect({ { 0, 0 }, QSizeF(picture.size()) });
    node->setRect({ { 0, 0 }, size() });
    return node;
}

#include "moc_BlurredScreen.cpp"

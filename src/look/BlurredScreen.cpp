#include "BlurredScreen.h"

#include "Language.h"
#include "Popup.h"
#include "VFXManager.h"
#include "platform/GameWindow.h"
#include "platform/ui/ImageNode.h"

namespace {

// The number of pixels that become one, in each direction.
int Radius(VFXMode mode)
{
    return mode == VFXMode::High ? 16 : 7;
}

}

BlurredScreen::BlurredScreen(QQuickItem *parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    changes[0] = Language::Farsi().addNotifier([this] { TakeAnew(); });
    changes[1] = VFXManager::Changes().addNotifier([this] { TakeAnew(); });
}

void BlurredScreen::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged && window())
        Take();
    if (change != ItemSceneChange)
        return;
    disconnect(resized);
    if (auto *shown = qobject_cast<GameWindow *>(data.window))
        resized = connect(shown, &GameWindow::Sharpened, this, &BlurredScreen::TakeAnew);
}

// Taken again once everything behind it has reacted to the change. Until then, popups above mustn't see the
// old picture.
void BlurredScreen::TakeAnew()
{
    picture = {};
    update();
    QMetaObject::invokeMethod(this, &BlurredScreen::Take, Qt::QueuedConnection);
}

void BlurredScreen::Take()
{
    picture = {};
    const VFXMode mode = VFXManager::CurrentVFXMode();
    QQuickItem *popup = parentItem();
    while (popup && !qobject_cast<Popup *>(popup))
        popup = popup->parentItem();
    if (isVisible() && popup && mode != VFXMode::None) {
        const auto hidden = static_cast<Popup *>(popup)->FromHereUp();
        for (const auto &each : hidden)
            each->setOpacity(0);
        const QImage screen = window()->grabWindow();
        for (const auto &each : hidden)
            each->setOpacity(1);
        const QSize small = (screen.size() / Radius(mode)).expandedTo({ 1, 1 });
        // Enlarged again, because single large pixels would be visible.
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

#pragma once

#include <QQuickWindow>
#include <QSGImageNode>

// A node for one image, with smooth scaling, which deletes its texture.
inline QSGImageNode *NewImageNode(QQuickWindow *window)
{
    QSGImageNode *node = window->createImageNode();
    node->setOwnsTexture(true);
    node->setFiltering(QSGTexture::Linear);
    return node;
}

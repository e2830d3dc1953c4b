#pragma once

#include <QQuickWindow>
#include <QSGImageNode>

// Draws one picture smoothly, and frees its texture.
inline QSGImageNode *NewImageNode(QQuickWindow *window)
{
    QSGImageNode *node = window->createImageNode();
    node->setOwnsTexture(true);
    node->setFiltering(QSGTexture::Linear);
    return node;
}

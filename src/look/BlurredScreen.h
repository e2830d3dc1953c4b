#pragma once

#include "platform/ui/WholeWindow.h"

#include <QImage>

// What lies behind a popup, out of focus: taken whenever the popup is shown, if the player wants it so.
class BlurredScreen : public WholeWindow {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isEmpty READ IsEmpty NOTIFY Taken)

public:
    explicit BlurredScreen(QQuickItem *parent = nullptr);

    bool IsEmpty() const { return picture.isNull(); }

signals:
    void Taken();

protected:
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    void Take();

    QImage picture;
};

#pragma once

#include <QImage>
#include <QProperty>
#include <QQuickItem>

// The blurred background of a popup, if the player has enabled it. Taken whenever the popup is shown, and
// again if the window, the language or that setting changes.
class BlurredScreen : public QQuickItem {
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
    void TakeAnew();

    QImage picture;
    QPropertyNotifier changes[2];
    QMetaObject::Connection resized;
};

#pragma once

#include <QImage>
#include <QProperty>
#include <QQuickItem>

// What lies behind a popup, out of focus, if the player wants it so: taken whenever the popup is shown, and
// anew when the window, the language or his wish has changed.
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

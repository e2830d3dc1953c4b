#pragma once

#include <QQuickItem>

// Covers the whole window, including the area around the stage, for backgrounds and dimmed layers. It isn't a
// scene object, so it doesn't count as a child.
class WholeWindow : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT

public:
    explicit WholeWindow(QQuickItem *parent = nullptr) : QQuickItem(parent) {}

protected:
    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    void Cover();

    QMetaObject::Connection placed;
};

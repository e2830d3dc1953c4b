#pragma once

#include <QQuickItem>

// Covers the whole window, also what lies around the stage: for grounds, and for what dims everything.
// It keeps no place among scene objects.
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

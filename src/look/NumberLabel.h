#pragma once

#include "Label.h"

// A number with the digits of the player's language.
class NumberLabel : public Label {
    Q_OBJECT
    QML_ELEMENT

public:
    using Label::Label;

    static QString PersianDigits(QString text); // except in a Latin name
    QString ForQt(const QString &text, const QColor &color) const override;
};

#pragma once

#include "Label.h"
#include "Words.h"

// A text in both languages, of which the current one is shown:
//     Caption { en: "Settings"; fa: "تنظیمات" }
// As the label of a control, it can also be set from C++, in display or reading order.
class Caption : public Label {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, en, "")
    SCENE_VALUE(QString, fa, "")

public:
    explicit Caption(QQuickItem *parent = nullptr);

    void SetWords(const Words &words);

    QString ForQt(const QString &text, const QColor &color) const override;

private:
    void Choose();

    QPropertyNotifier changes[3];
};

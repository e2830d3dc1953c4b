#pragma once

#include "Label.h"
#include "Words.h"

// A text in both languages; the one in use is shown:
//     Say { en: "Settings"; fa: "تنظیمات" }
// It is also the label of controls, which the game fills: then it takes a text in display order as well as in
// reading order.
class Say : public Label {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, en, "")
    SCENE_VALUE(QString, fa, "")

public:
    explicit Say(QQuickItem *parent = nullptr);

    void SetWords(const Words &words);

    QString ForQt(const QString &text, const QColor &color) const override;

private:
    void Choose();

    QPropertyNotifier changes[3];
};

#pragma once

#include "NumberLabel.h"

// Shows the time that is left until an end, by the wall clock.
class Countdown : public NumberLabel {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool brief MEMBER brief) // says only the two largest units

public:
    using NumberLabel::NumberLabel;

    static QString TextOf(int seconds); // "3d:04h:05m:06", "12h:05m:06", "05m:06"

    void Start(int seconds);
    QString ForQt(const QString &text, const QColor &color) const override;

signals:
    void Over(); // once, while it is in sight

protected:
    void Update(float) override;

private:
    void Show(int seconds);

    bool brief = false;
    int shown = 0;
    qint64 end = 0; // milliseconds since 1970; 0 when it doesn't run
};

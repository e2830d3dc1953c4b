#pragma once

#include "NumberLabel.h"

// Shows the time left until an end, by the wall clock.
class Countdown : public NumberLabel {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool brief MEMBER brief) // shows only the two largest units

public:
    using NumberLabel::NumberLabel;

    static QString TextOf(int seconds); // "3d:04h:05m:06", "12h:05m:06", "05m:06"

    void Start(int seconds);
    QString ForQt(const QString &text, const QColor &color) const override;

signals:
    void Over(); // emitted once, while it is visible

protected:
    void Update(float) override;

private:
    void Show(int seconds);

    bool brief = false;
    int shown = 0;
    qint64 end = 0; // milliseconds since 1970; 0 if it isn't running
};

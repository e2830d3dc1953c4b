#pragma once

#include <QColor>
#include <QImage>
#include <QString>

// A picture that the game hands around: one of the game's own ("avatars/43"), a file, or one made at run
// time. It is false when there is none. Copies are cheap; the pixels are read when something first shows
// them.
class Sprite {
    Q_GADGET

public:
    Sprite() = default;
    Sprite(const QString &name);
    // Under this name it is found again, also by screens, while it is among the latest few hundred.
    static Sprite FromImage(const QString &name, const QImage &image);

    // Whether one of the game's own has this name.
    static bool Exists(const QString &name);

    explicit operator bool() const { return !name.isEmpty(); }
    bool operator==(const Sprite &other) const
    {
        return name == other.name && made.cacheKey() == other.made.cacheKey();
    }

    const QString &Name() const { return name; }
    // As large as fits into `size`, or stretched to it; without one, in its own size. The tint multiplies its
    // colours. A missing or broken file gives a placeholder and one line in the log.
    QImage Image(QSize size = {}, const QColor &tint = Qt::white,
                 Qt::AspectRatioMode shape = Qt::KeepAspectRatio) const;

private:
    QString name;
    QImage made; // at run time
};

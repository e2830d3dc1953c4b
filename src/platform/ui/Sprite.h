#pragma once

#include <QImage>
#include <QString>

// A picture that the game hands around: one of the game's own ("avatars/43"), a file, or one made at run
// time. It is false when there is none. Copies are cheap; the pixels are read when something first shows
// them.
class Sprite {
    Q_GADGET

public:
    Sprite() = default;
    Sprite(const QString &name) : name(name) {}
    // Under this name it is found again, also by screens.
    static Sprite FromImage(const QString &name, const QImage &image);

    explicit operator bool() const { return !name.isEmpty(); }
    bool operator==(const Sprite &) const = default;

    const QString &Name() const { return name; }
    // A missing or broken file gives a placeholder and one line in the log. `size` is a wish for vector art.
    QImage Image(QSize size = {}) const;

private:
    QString name;
};

#pragma once

#include <QColor>
#include <QImage>
#include <QString>

// A picture by reference: one of the game's own ("avatars/43"), a file, or one made at run time. False if
// there is none. Copying is cheap, and the pixels are loaded when it is first shown.
class Sprite {
    Q_GADGET

public:
    Sprite() = default;
    Sprite(const QString &name);
    // Makes an image available under this name, also for screens. Only the latest ones are kept, up to 64 MB.
    static Sprite FromImage(const QString &name, const QImage &image);

    // Whether the game has a picture with this name.
    static bool Exists(const QString &name);

    explicit operator bool() const { return !name.isEmpty(); }
    bool operator==(const Sprite &other) const
    {
        return name == other.name && made.cacheKey() == other.made.cacheKey();
    }

    const QString &Name() const { return name; }
    // Scaled to fit into `size`, or stretched to it, depending on `shape`; without a size, unscaled. Colours
    // are multiplied by the tint. If the file is missing or broken, returns a placeholder and logs it once.
    QImage Image(QSize size = {}, const QColor &tint = Qt::white,
                 Qt::AspectRatioMode shape = Qt::KeepAspectRatio) const;

private:
    QString name;
    QImage made; // at run time
};

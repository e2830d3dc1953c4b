#include "Sprite.h"

#include "platform/GameWindow.h"
#include "platform/services/Bundles.h"

#include <QCache>
#include <QFile>
#include <QImageReader>
#include <QPainter>
#include <QPixmap>
#include <QSet>
#include <QSvgRenderer>

using namespace Qt::StringLiterals;

namespace {

using Images = QCache<QString, QImage>;

constexpr int DrawnKilobytes = 14 * 1024; // at one pixel per unit: enough for three full screens
constexpr int MaxShare = 6; // fraction of the cache; larger images aren't cached, because they are shown
                            // once and would replace all others
constexpr int MadeKilobytes = 64 * 1024;

void Keep(Images &images, const QString &key, const QImage &image)
{
    images.insert(key, new QImage(image), int(image.sizeInBytes() / 1024 + 1));
}

Images &MadeAtRunTime()
{
    static Images images(MadeKilobytes);
    return images;
}

QString FileOf(const QString &name)
{
    if (name.startsWith(u'/') || name.startsWith(u':'))
        return name;
    for (const QString &ending : { u".svg"_s, u".png"_s, u".jpg"_s }) {
        const QString file = u":/assets/"_s + name + ending;
        if (QFile::exists(file))
            return file;
    }
    return {};
}

QImage Placeholder(QSize size)
{
    QImage image(size.isEmpty() ? QSize(64, 64) : size, QImage::Format_ARGB32_Premultiplied);
    image.fill(QColor(128, 128, 128, 90));
    QPainter painter(&image);
    painter.setPen(QPen(QColor(255, 255, 255, 120), 2));
    painter.drawRoundedRect(image.rect().adjusted(2, 2, -2, -2), 8, 8);
    return image;
}

QSize Fitting(QSize natural, QSize wished, Qt::AspectRatioMode shape)
{
    if (natural.isEmpty() || wished.isEmpty())
        return natural.isEmpty() ? wished : natural;
    return natural.scaled(wished, shape).expandedTo({ 1, 1 });
}

QImage Drawn(QSvgRenderer &&renderer, QSize size, Qt::AspectRatioMode shape)
{
    if (!renderer.isValid())
        return {};
    QImage image(Fitting(renderer.defaultSize(), size, shape), QImage::Format_ARGB32_Premultiplied);
    if (image.isNull())
        return {};
    image.fill(Qt::transparent);
    QPainter painter(&image);
    renderer.render(&painter);
    return image;
}

QImage ReadPixels(const QString &file)
{
    if (file.isEmpty())
        return {};
    QImageReader reader(file);
    reader.setAutoTransform(true); // photos store their orientation
    return reader.read();
}

// Scaled once, so that drawing a frame only has to copy pixels.
QImage Scaled(const QImage &image, QSize size, Qt::AspectRatioMode shape)
{
    if (image.isNull())
        return {};
    return image.scaled(Fitting(image.size(), size, shape), Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
        .convertToFormat(image.hasAlphaChannel() ? QImage::Format_ARGB32_Premultiplied
                                                 : QImage::Format_RGB32);
}

// Decodes downloaded content, see Bundles.
QImage Loaded(const QByteArray &content, QSize size, Qt::AspectRatioMode shape)
{
    return content.startsWith('<') ? Drawn(QSvgRenderer(content), size, shape)
                                   : Scaled(QImage::fromData(content), size, shape);
}

QImage Tinted(QImage image, QRgb tint)
{
    image.convertTo(QImage::Format_ARGB32_Premultiplied);
    const int alpha = qAlpha(tint);
    const int red = qRed(tint) * alpha, green = qGreen(tint) * alpha, blue = qBlue(tint) * alpha;
    for (int y = 0; y < image.height(); ++y) {
        auto *line = reinterpret_cast<QRgb *>(image.scanLine(y));
        for (int x = 0; x < image.width(); ++x) {
            const QRgb pixel = line[x];
            line[x] = qRgba(qRed(pixel) * red / 65025, qGreen(pixel) * green / 65025,
                            qBlue(pixel) * blue / 65025, qAlpha(pixel) * alpha / 255);
        }
    }
    return image;
}

// Converts to the format for drawing, without an alpha channel if possible. Otherwise, each use would make
// such a copy.
QImage AsShown(const QImage &image)
{
    return QPixmap::fromImage(image).toImage();
}

void TellMissing(const QString &name)
{
    static QSet<QString> told;
    if (!told.contains(name))
        qWarning("the picture %s is missing or broken", qPrintable(name));
    told.insert(name);
}

}

bool Sprite::Exists(const QString &name)
{
    return !Bundles::Find(name).isNull() || !FileOf(name).isEmpty();
}

Sprite::Sprite(const QString &name) : name(name)
{
    if (const QImage *known = MadeAtRunTime().object(name))
        made = *known;
}

Sprite Sprite::FromImage(const QString &name, const QImage &image)
{
    Keep(MadeAtRunTime(), name, image);
    Sprite sprite;
    sprite.name = name;
    sprite.made = image;
    return sprite;
}

QImage Sprite::Image(QSize size, const QColor &tint, Qt::AspectRatioMode shape) const
{
    static Images drawn;
    if (name.isEmpty())
        return {};
    const qreal sharpness = GameWindow::PixelsPerUnit().value();
    drawn.setMaxCost(int(DrawnKilobytes * sharpness * sharpness));
    const QString key = u"%1 %2 %3x%4 %5 %6"_s.arg(name)
                            .arg(made.cacheKey())
                            .arg(size.width())
                            .arg(size.height())
                            .arg(tint.rgba())
                            .arg(shape);
    if (const QImage *known = drawn.object(key))
        return *known;

    const QByteArray loaded = made.isNull() ? Bundles::Find(name) : QByteArray();
    const QString file = made.isNull() ? FileOf(name) : QString();
    QImage image = !loaded.isNull()           ? Loaded(loaded, size, shape)
                   : file.endsWith(u".svg"_s) ? Drawn(QSvgRenderer(file), size, shape)
                                              : Scaled(made.isNull() ? ReadPixels(file) : made, size, shape);
    if (image.isNull()) {
        TellMissing(name);
        image = Placeholder(size);
    }
    if (tint.rgba() != qRgb(255, 255, 255))
        image = Tinted(image, tint.rgba());
    image = AsShown(image);
    if (image.sizeInBytes() / 1024 < drawn.maxCost() / MaxShare)
        Keep(drawn, key, image);
    return image;
}

#include "moc_Sprite.cpp"

#include "Sprite.h"

#include <QCache>
#include <QFile>
#include <QHash>
#include <QImageReader>
#include <QPainter>
#include <QSvgRenderer>

using namespace Qt::StringLiterals;

namespace {

constexpr int CacheKilobytes = 48 * 1024;

QHash<QString, QImage> &MadeAtRunTime()
{
    static QHash<QString, QImage> images;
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
    image.fill(QColor(0, 0, 0, 40));
    QPainter painter(&image);
    painter.setPen(QPen(QColor(255, 255, 255, 120), 2));
    painter.drawRoundedRect(image.rect().adjusted(2, 2, -2, -2), 8, 8);
    return image;
}

QImage DrawSvg(const QString &file, QSize size)
{
    QSvgRenderer renderer(file);
    if (!renderer.isValid())
        return {};
    const QSize natural = renderer.defaultSize();
    QImage image(size.isEmpty() ? natural : natural.scaled(size, Qt::KeepAspectRatio).expandedTo({ 1, 1 }),
                 QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    renderer.render(&painter);
    return image;
}

QImage Read(const QString &file, QSize size)
{
    if (file.isEmpty())
        return {};
    if (file.endsWith(u".svg"_s))
        return DrawSvg(file, size);
    return QImageReader(file).read().convertToFormat(QImage::Format_ARGB32_Premultiplied);
}

}

Sprite Sprite::FromImage(const QString &name, const QImage &image)
{
    MadeAtRunTime().insert(name, image.convertToFormat(QImage::Format_ARGB32_Premultiplied));
    return Sprite(name);
}

QImage Sprite::Image(QSize size) const
{
    static QCache<QString, QImage> cache(CacheKilobytes);
    if (name.isEmpty())
        return {};
    if (const auto made = MadeAtRunTime().constFind(name); made != MadeAtRunTime().constEnd())
        return *made;

    const QString key = u"%1@%2x%3"_s.arg(name).arg(size.width()).arg(size.height());
    if (const QImage *known = cache.object(key))
        return *known;
    QImage image = Read(FileOf(name), size);
    if (image.isNull()) {
        qWarning("the picture %s is missing or broken", qPrintable(name));
        image = Placeholder(size);
    }
    cache.insert(key, new QImage(image), int(image.sizeInBytes() / 1024 + 1));
    return image;
}

#include "moc_Sprite.cpp"

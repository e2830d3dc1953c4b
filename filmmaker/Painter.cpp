#include "Film.h"

#include <QEasingCurve>
#include <QPainter>
#include <QSvgRenderer>

#include <algorithm>
#include <stdexcept>

using namespace Qt::StringLiterals;

namespace {

Pose At(const std::vector<Pose> &poses, double second)
{
    const auto next = std::ranges::find_if(poses, [=](const Pose &pose) { return pose.at > second; });
    if (next == poses.begin())
        return poses.front();
    if (next == poses.end())
        return poses.back();
    const Pose &from = *std::prev(next), &to = *next;
    const double share =
        QEasingCurve(QEasingCurve::InOutCubic).valueForProgress((second - from.at) / (to.at - from.at));
    const auto between = [&](double Pose::*value) { return from.*value + (to.*value - from.*value) * share; };
    return { second,
             between(&Pose::x),
             between(&Pose::y),
             between(&Pose::size),
             between(&Pose::turn),
             between(&Pose::shown) };
}

}

const QImage &Painter::Picture(const QString &name, int width, const QColor &tint, bool covers)
{
    QImage &image = drawn[name + u' ' + QString::number(width) + tint.name()];
    if (!image.isNull())
        return image;
    QSvgRenderer svg(folder + u'/' + name + u".svg"_s);
    if (!svg.isValid())
        throw std::runtime_error("unknown picture " + name.toStdString());
    const QSize size =
        svg.defaultSize().scaled(width, covers ? Film::Height : width * 4,
                                 covers ? Qt::KeepAspectRatioByExpanding : Qt::KeepAspectRatio);
    image = QImage(size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    svg.render(&painter);
    if (tint != Qt::white) {
        painter.setCompositionMode(QPainter::CompositionMode_SourceIn);
        painter.fillRect(image.rect(), tint);
    }
    return image;
}

QImage Painter::Draw(const Film &film, double second)
{
    QImage frame(Film::Width, Film::Height, QImage::Format_RGB32);
    QLinearGradient light(0, 0, 0, Film::Height);
    light.setColorAt(0, film.upper);
    light.setColorAt(1, film.lower);
    QPainter painter(&frame);
    painter.fillRect(frame.rect(), light);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    painter.translate(Film::Width / 2, Film::Height / 2);
    const auto draw = [&](const QImage &image, double width) {
        const double height = width * image.height() / image.width();
        painter.drawImage(QRectF(-width / 2, -height / 2, width, height), image);
    };
    const QImage &ground = Picture(film.ground, Film::Width + 40, Qt::white, true); // crops its round corners
    draw(ground, ground.width());
    for (const Actor &actor : film.actors) {
        const Pose pose = At(actor.poses, second);
        if (pose.shown <= 0 || pose.size <= 0)
            continue;
        painter.save();
        painter.setOpacity(std::min(1.0, pose.shown));
        painter.translate(pose.x, pose.y);
        painter.rotate(pose.turn);
        draw(Picture(actor.picture, int(actor.width * 1.5), actor.tint), actor.width * pose.size);
        painter.restore();
    }
    return frame;
}

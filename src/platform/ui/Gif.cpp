#include "Gif.h"

#include "platform/services/Bundles.h"

#include <QBuffer>
#include <QImageReader>

using namespace Qt::StringLiterals;

namespace {

constexpr int MaxFrames = 120, MaxSide = 512; // size in pixels

}

Gif::Gif(QQuickItem *parent) : Picture(parent)
{
    On(Ref<Gif>(this), &Picture::SpriteChanged, [this] { Read(); });
}

void Gif::Read()
{
    if (GetSprite().Name().startsWith(name + u'#') && !name.isEmpty()) // a single frame of this GIF
        return;
    name = GetSprite().Name();
    frames.clear();
    shown = 0;
    passed = 0;
    QByteArray content = Bundles::Find(name);
    if (!content.startsWith("GIF8"))
        return;
    QBuffer buffer(&content);
    QImageReader reader(&buffer);
    while (reader.size().width() <= MaxSide && reader.size().height() <= MaxSide &&
           frames.size() < MaxFrames) {
        const QImage image = reader.read();
        if (image.isNull())
            break;
        frames.push_back({ Sprite::FromImage(u"%1#%2"_s.arg(name).arg(frames.size()), image),
                           float(std::max(20, reader.nextImageDelay())) / 1000 });
    }
}

void Gif::Update(float seconds)
{
    if (frames.size() < 2)
        return;
    passed += seconds;
    if (passed < frames[shown].seconds)
        return;
    passed = 0;
    shown = (shown + 1) % frames.size();
    SetSprite(frames[shown].sprite);
}

#include "moc_Gif.cpp"

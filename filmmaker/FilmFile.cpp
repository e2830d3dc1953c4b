#include "FilmFile.h"

#include <QBuffer>
#include <QtEndian>

#include <numeric>

namespace {

constexpr int Quality = 66;

// MP4 files use big-endian numbers.
template <class T>
QByteArray Big(T value)
{
    char bytes[sizeof(T)];
    qToBigEndian(value, bytes);
    return QByteArray(bytes, sizeof(T));
}
QByteArray N(quint32 value)
{
    return Big(value);
}
QByteArray S(quint16 value)
{
    return Big(value);
}
QByteArray Zeros(int count)
{
    return QByteArray(count, 0);
}
QByteArray Box(const char *name, const QByteArray &content)
{
    return N(quint32(content.size() + 8)) + name + content;
}

const QByteArray Upright = N(0x10000) + Zeros(12) + N(0x10000) + Zeros(12) + N(0x40000000);

struct Track {
    quint32 id;
    const char *kind;
    quint32 scale, length; // units per second, and the length in units
    QByteArray header, description;
    std::vector<std::pair<quint32, quint32>> times; // runs of samples: number and length of each
    std::vector<quint32> sizes;                     // of the samples, or one size for all
    quint32 count;
    quint16 width = 0, height = 0;

    QByteArray Written(quint32 at) const
    {
        QByteArray stts = Zeros(4) + N(quint32(times.size()));
        for (const auto &[pieces, units] : times)
            stts += N(pieces) + N(units);
        QByteArray stsz = Zeros(4) + N(sizes.size() == 1 ? sizes[0] : 0) + N(count);
        if (sizes.size() > 1) {
            for (const quint32 size : sizes)
                stsz += N(size);
        }
        const QByteArray table = Box("stsd", Zeros(4) + N(1) + description) + Box("stts", stts) +
                                 Box("stsc", Zeros(4) + N(1) + N(1) + N(count) + N(1)) + Box("stsz", stsz) +
                                 Box("stco", Zeros(4) + N(1) + N(at));
        const QByteArray here = Box("dref", Zeros(4) + N(1) + Box("url ", N(1)));
        const QByteArray media = Box("mdhd", Zeros(12) + N(scale) + N(length) + S(0x55C4) + S(0)) +
                                 Box("hdlr", Zeros(8) + kind + Zeros(13)) +
                                 Box("minf", header + Box("dinf", here) + Box("stbl", table));
        const quint32 milliseconds = quint32(quint64(length) * 1000 / scale);
        const QByteArray head = N(3) + Zeros(8) + N(id) + Zeros(4) + N(milliseconds) + Zeros(12) +
                                S(width ? 0 : 0x100) + S(0) + Upright + N(quint32(width) << 16) +
                                N(quint32(height) << 16);
        return Box("trak", Box("tkhd", head) + Box("mdia", media));
    }
};

}

void FilmFile::Add(const QImage &frame)
{
    if (frame == last)
        return void(++lengths.back());
    last = frame;
    QByteArray jpeg;
    QBuffer buffer(&jpeg);
    buffer.open(QIODevice::WriteOnly);
    frame.save(&buffer, "JPG", Quality);
    frames.push_back(jpeg);
    lengths.push_back(1);
}

QByteArray FilmFile::Content() const
{
    Track pictures{ .id = 1, .kind = "vide", .scale = FramesPerSecond, .count = quint32(frames.size()) };
    pictures.length = quint32(std::accumulate(lengths.begin(), lengths.end(), 0));
    pictures.width = quint16(last.width());
    pictures.height = quint16(last.height());
    pictures.header = Box("vmhd", N(1) + Zeros(8));
    pictures.description =
        Box("jpeg", Zeros(6) + S(1) + Zeros(16) + S(pictures.width) + S(pictures.height) + N(0x480000) +
                        N(0x480000) + Zeros(4) + S(1) + Zeros(32) + S(24) + S(0xFFFF));
    QByteArray data;
    for (size_t i = 0; i < frames.size(); ++i) {
        data += frames[i];
        pictures.sizes.push_back(quint32(frames[i].size()));
        pictures.times.emplace_back(1, lengths[i]);
    }
    const quint32 soundAt = quint32(data.size());
    data += QByteArray(reinterpret_cast<const char *>(sound.data()), qsizetype(sound.size() * 2));

    const quint32 samples = quint32(sound.size());
    Track tones{ .id = 2, .kind = "soun", .scale = SoundRate, .length = samples, .count = samples };
    tones.header = Box("smhd", Zeros(8));
    tones.description =
        Box("sowt", Zeros(6) + S(1) + Zeros(8) + S(1) + S(16) + Zeros(4) + N(SoundRate << 16));
    tones.times = { { samples, 1 } };
    tones.sizes = { 2 };

    const QByteArray type = Box("ftyp", QByteArray("isom") + N(0x200) + "isommp41");
    const auto index = [&](quint32 at) {
        const QByteArray head = Zeros(12) + N(1000) + N(pictures.length * 1000 / FramesPerSecond) +
                                N(0x10000) + S(0x100) + Zeros(10) + Upright + Zeros(24) + N(3);
        return Box("moov", Box("mvhd", head) + pictures.Written(at) +
                               (samples ? tones.Written(at + soundAt) : QByteArray()));
    };
    const quint32 begin = quint32(type.size() + index(0).size() + 8);
    return type + index(begin) + Box("mdat", data);
}

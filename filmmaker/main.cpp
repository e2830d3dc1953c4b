// Renders the videos and pictures of the feed: filmmaker PICTURES SOUNDS TARGET. Also writes a list of them
// for Qt's rcc.

#include "Film.h"
#include "FilmFile.h"
#include "platform/services/SoundFile.h"

#include <QDir>
#include <QGuiApplication>

#include <cmath>
#include <iostream>

using namespace Qt::StringLiterals;

namespace {

QByteArray Read(const QString &path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        throw std::runtime_error("missing file: " + path.toStdString());
    return file.readAll();
}

void Write(const QString &path, const QByteArray &content)
{
    QFile file(path);
    if (!file.open(QIODevice::WriteOnly) || file.write(content) != content.size())
        throw std::runtime_error("can't write " + path.toStdString());
}

// Mono at half the sample rate is enough for a small video.
std::vector<qint16> Mix(const Film &film, const QString &sounds)
{
    const int frames = int(film.seconds * SoundFile::Rate);
    std::vector<float> stereo(size_t(frames) * 2);
    for (const Cue &cue : film.cues) {
        const QByteArray content = Read(sounds + u'/' + cue.sound + u".ogg"_s);
        const int begin = int(cue.at * SoundFile::Rate);
        int done = begin;
        SoundFile(content).AddTo(&stereo[size_t(begin) * 2], frames - begin, false, [&] {
            const float left = float(frames - done++) / SoundFile::Rate;
            return cue.volume * std::min(1.0f, left); // fades out during its last second
        });
    }
    std::vector<qint16> samples(size_t(frames) / 2);
    for (size_t i = 0; i < samples.size(); ++i) {
        const float sum = stereo[4 * i] + stereo[4 * i + 1] + stereo[4 * i + 2] + stereo[4 * i + 3];
        samples[i] = qint16(std::clamp(sum / 4, -1.0f, 1.0f) * 32767);
    }
    return samples;
}

void MakeAll(const QString &pictures, const QString &sounds, const QString &target)
{
    QDir().mkpath(target);
    QByteArray list = "<RCC><qresource prefix=\"/assets/films\">\n";
    Painter painter(pictures);
    const auto keep = [&](const QString &name) {
        list += "<file>" + name.toUtf8() + "</file>\n";
        return target + u'/' + name;
    };
    for (const Film &film : Film::All()) {
        painter.Draw(film, film.cover).save(keep(film.name + u".jpg"_s), "JPG", 86);
        if (film.seconds <= 0)
            continue;
        FilmFile file;
        for (int i = 0; i < film.seconds * FilmFile::FramesPerSecond; ++i)
            file.Add(painter.Draw(film, double(i) / FilmFile::FramesPerSecond));
        file.SetSound(Mix(film, sounds));
        Write(keep(film.name + u".mp4"_s), file.Content());
    }
    Write(target + u"/films.qrc"_s, list + "</qresource></RCC>\n");
}

}

int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication program(argc, argv);
    try {
        const QStringList arguments = program.arguments();
        if (arguments.size() != 4)
            throw std::runtime_error("usage: filmmaker PICTURES SOUNDS TARGET");
        MakeAll(arguments[1], arguments[2], arguments[3]);
    } catch (const std::exception &failure) {
        std::cerr << "filmmaker: " << failure.what() << '\n';
        return 1;
    }
}

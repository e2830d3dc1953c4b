#pragma once

#include <QByteArray>
#include <QImage>

#include <vector>

// Writes a film as an MP4 file whose pictures are JPEGs: every player reads it, and it needs no encoder.
class FilmFile {
public:
    static constexpr int FramesPerSecond = 10, SoundRate = 22050;

    void Add(const QImage &frame);
    void SetSound(const std::vector<qint16> &samples) { sound = samples; } // one channel
    QByteArray Content() const;

private:
    std::vector<QByteArray> frames;
    std::vector<int> lengths; // of each, in frames: what stands still is written once
    QImage last;
    std::vector<qint16> sound;
};

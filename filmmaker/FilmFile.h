#pragma once

#include <QByteArray>
#include <QImage>

#include <vector>

// Writes an MP4 file whose frames are JPEGs: every player supports that, and no video encoder is needed.
class FilmFile {
public:
    static constexpr int FramesPerSecond = 10, SoundRate = 22050;

    void Add(const QImage &frame);
    void SetSound(const std::vector<qint16> &samples) { sound = samples; } // mono
    QByteArray Content() const;

private:
    std::vector<QByteArray> frames;
    std::vector<int> lengths; // of each frame, in 1/10 s: repeated frames are stored once
    QImage last;
    std::vector<qint16> sound;
};

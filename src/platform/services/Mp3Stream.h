#pragma once

#include <QByteArray>

#include <memory>
#include <span>

// Reads an MP3 sound from memory as a stream of samples, as loud as 1: one for each channel, then the next.
class Mp3Stream {
public:
    explicit Mp3Stream(const QByteArray &content); // throws when it is none
    ~Mp3Stream();

    int Channels() const { return channels; }
    int Rate() const { return rate; }        // of each channel, a second
    qint64 Length() const { return length; } // bytes of all samples

    // How many came; fewer than asked for only at the end.
    size_t Read(std::span<float> samples);

private:
    struct Decoder;
    std::unique_ptr<Decoder> decoder;
    int channels = 0, rate = 0;
    qint64 length = 0;
};

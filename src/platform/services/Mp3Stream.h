#pragma once

#include <QByteArray>

#include <memory>
#include <span>

// Decodes an MP3 from memory to samples between -1 and 1, with interleaved channels.
class Mp3Stream {
public:
    explicit Mp3Stream(const QByteArray &content); // throws if it isn't an MP3
    ~Mp3Stream();

    int Channels() const { return channels; }
    int Rate() const { return rate; }        // samples per second and channel
    qint64 Length() const { return length; } // of all samples, in bytes

    // Returns the number of samples; fewer than requested only at the end.
    size_t Read(std::span<float> samples);

private:
    struct Decoder;
    std::unique_ptr<Decoder> decoder;
    int channels = 0, rate = 0;
    qint64 length = 0;
};

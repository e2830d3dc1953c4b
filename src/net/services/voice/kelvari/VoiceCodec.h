#pragma once

#include <QByteArray>

#include <memory>
#include <span>
#include <vector>

struct OpusDecoder;
struct OpusEncoder;

// A voice becomes packets of one frame each, and a voice again.
class VoiceEncoder {
public:
    VoiceEncoder();
    // Null when it can't be.
    QByteArray Encode(std::span<const float> frame);

private:
    std::shared_ptr<OpusEncoder> encoder;
};

class VoiceDecoder {
public:
    VoiceDecoder();
    // Whether it is one frame of one voice.
    static bool IsFrame(const QByteArray &packet);

    std::vector<float> Decode(const QByteArray &packet);
    // In place of one that is missing: what the next one, if it is there, tells of it, or what may have been.
    std::vector<float> Guess(const QByteArray &next);
    void Reset();

private:
    std::vector<float> Decode(const QByteArray &packet, int samples, bool ofOneBefore);

    std::shared_ptr<OpusDecoder> decoder;
    int frameSize;
};

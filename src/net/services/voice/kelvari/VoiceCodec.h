#pragma once

#include <QByteArray>

#include <memory>
#include <span>
#include <vector>

struct OpusDecoder;
struct OpusEncoder;

// Encodes a voice, one frame per packet.
class VoiceEncoder {
public:
    VoiceEncoder();
    // Null after an error.
    QByteArray Encode(std::span<const float> frame);

private:
    std::shared_ptr<OpusEncoder> encoder;
};

class VoiceDecoder {
public:
    VoiceDecoder();
    // Whether the packet contains exactly one mono frame.
    static bool IsFrame(const QByteArray &packet);

    std::vector<float> Decode(const QByteArray &packet);
    // Replaces a lost frame: restored from the next one if that has arrived, otherwise estimated.
    std::vector<float> Guess(const QByteArray &next);
    void Reset();

private:
    std::vector<float> Decode(const QByteArray &packet, int samples, bool ofOneBefore);

    std::shared_ptr<OpusDecoder> decoder;
    int frameSize;
};

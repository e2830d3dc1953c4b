#include "VoiceCodec.h"

#include "VoiceSettings.h"

#include <opus/opus.h>

#include <algorithm>

namespace {

constexpr int MaxPacketSize = 1000; // bytes, so that a packet isn't fragmented on any network
constexpr int MaxFrameLength = VoiceSettings::Rate * 60 / 1000;
constexpr int ExpectedLoss = 10; // percent

const unsigned char *BytesOf(const QByteArray &packet)
{
    return reinterpret_cast<const unsigned char *>(packet.constData());
}

}

VoiceEncoder::VoiceEncoder()
    : encoder(opus_encoder_create(VoiceSettings::Rate, 1, OPUS_APPLICATION_VOIP, nullptr),
              opus_encoder_destroy)
{
    const VoiceSettings &settings = VoiceSettings::Instance();
    opus_encoder_ctl(encoder.get(), OPUS_SET_BITRATE(settings.BitRate()));
    opus_encoder_ctl(encoder.get(), OPUS_SET_COMPLEXITY(5));
    opus_encoder_ctl(encoder.get(), OPUS_SET_SIGNAL(OPUS_SIGNAL_VOICE));
    opus_encoder_ctl(encoder.get(), OPUS_SET_INBAND_FEC(settings.ForwardErrorCorrection));
    opus_encoder_ctl(encoder.get(), OPUS_SET_PACKET_LOSS_PERC(ExpectedLoss));
}

QByteArray VoiceEncoder::Encode(std::span<const float> frame)
{
    QByteArray packet(MaxPacketSize, Qt::Uninitialized);
    const int size = opus_encode_float(encoder.get(), frame.data(), int(frame.size()),
                                       reinterpret_cast<unsigned char *>(packet.data()), int(packet.size()));
    return size > 0 ? packet.first(size) : QByteArray();
}

VoiceDecoder::VoiceDecoder()
    : decoder(opus_decoder_create(VoiceSettings::Rate, 1, nullptr), opus_decoder_destroy),
      frameSize(VoiceSettings::Instance().SamplesInFrame())
{
}

bool VoiceDecoder::IsFrame(const QByteArray &packet)
{
    const int size = int(packet.size());
    if (size == 0 || size > MaxPacketSize)
        return false;
    const unsigned char *bytes = BytesOf(packet);
    const int samples = opus_packet_get_nb_samples(bytes, size, VoiceSettings::Rate);
    return opus_packet_get_nb_frames(bytes, size) == 1 && opus_packet_get_nb_channels(bytes) == 1 &&
           samples > 0 && samples <= MaxFrameLength;
}

std::vector<float> VoiceDecoder::Decode(const QByteArray &packet)
{
    return Decode(packet, MaxFrameLength, false);
}

std::vector<float> VoiceDecoder::Guess(const QByteArray &next)
{
    return Decode(next, frameSize, true);
}

std::vector<float> VoiceDecoder::Decode(const QByteArray &packet, int samples, bool ofOneBefore)
{
    std::vector<float> frame(size_t(samples), 0.f);
    const bool isThere = !packet.isEmpty();
    const int decoded = opus_decode_float(decoder.get(), isThere ? BytesOf(packet) : nullptr,
                                          int(packet.size()), frame.data(), samples, ofOneBefore && isThere);
    if (decoded <= 0) { // silence
        std::ranges::fill(frame, 0.f);
        frame.resize(size_t(frameSize));
        return frame;
    }
    frame.resize(size_t(decoded));
    if (!ofOneBefore)
        frameSize = decoded;
    return frame;
}

void VoiceDecoder::Reset()
{
    opus_decoder_ctl(decoder.get(), OPUS_RESET_STATE);
}

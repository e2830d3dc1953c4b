#include "Recording.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <fstream>
#include <stdexcept>

#include <vorbis/vorbisenc.h>

namespace {

constexpr float HalfPi = 1.5707964f;

// Reverb of a small room: four damped delay lines that feed each other.
class Room {
public:
    std::pair<float, float> Next(float sample)
    {
        std::array<float, 4> out;
        for (size_t i = 0; i < out.size(); ++i)
            out[i] = lines[i][places[i]];
        const float all = (out[0] + out[1] + out[2] + out[3]) / 2;
        for (size_t i = 0; i < out.size(); ++i) {
            damped[i] += (all - out[i] - damped[i]) * 0.45f;
            lines[i][places[i]] = sample + damped[i] * 0.82f;
            places[i] = (places[i] + 1) % lines[i].size();
        }
        return { out[0] - out[2], out[1] - out[3] };
    }

private:
    std::array<Wave, 4> lines{ Wave(1553), Wave(1999), Wave(2539), Wave(3181) };
    std::array<size_t, 4> places{};
    std::array<float, 4> damped{};
};

class OggFile {
public:
    explicit OggFile(const std::string &path) : file(path, std::ios::binary) { ogg_stream_init(&stream, 1); }
    ~OggFile() { ogg_stream_clear(&stream); }

    void Add(ogg_packet &packet)
    {
        ogg_stream_packetin(&stream, &packet);
        for (ogg_page page; ogg_stream_pageout(&stream, &page) != 0;)
            Write(page);
    }

    void Flush()
    {
        for (ogg_page page; ogg_stream_flush(&stream, &page) != 0;)
            Write(page);
        if (!file.flush())
            throw std::runtime_error("a sound can't be written");
    }

private:
    void Write(const ogg_page &page)
    {
        file.write(reinterpret_cast<char *>(page.header), page.header_len);
        file.write(reinterpret_cast<char *>(page.body), page.body_len);
    }

    std::ofstream file;
    ogg_stream_state stream;
};

class Encoder {
public:
    Encoder(const std::string &path, int channels) : file(path)
    {
        vorbis_info_init(&info);
        if (vorbis_encode_init_vbr(&info, channels, Rate, 0.1f) != 0)
            throw std::runtime_error("unsupported quality");
        vorbis_comment_init(&comment);
        vorbis_analysis_init(&state, &info);
        vorbis_block_init(&state, &block);
        ogg_packet heads[3];
        vorbis_analysis_headerout(&state, &comment, &heads[0], &heads[1], &heads[2]);
        for (ogg_packet &head : heads)
            file.Add(head);
        file.Flush();
    }
    ~Encoder()
    {
        vorbis_block_clear(&block);
        vorbis_dsp_clear(&state);
        vorbis_comment_clear(&comment);
        vorbis_info_clear(&info);
    }

    // 0 frames complete the file.
    void Add(const std::vector<const float *> &channels, int frames)
    {
        if (frames > 0) {
            float **buffer = vorbis_analysis_buffer(&state, frames);
            for (size_t i = 0; i < channels.size(); ++i)
                std::copy_n(channels[i], frames, buffer[i]);
        }
        vorbis_analysis_wrote(&state, frames);
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            for (ogg_packet packet; vorbis_bitrate_flushpacket(&state, &packet) == 1;)
                file.Add(packet);
        }
        if (frames == 0)
            file.Flush();
    }

private:
    OggFile file;
    vorbis_info info;
    vorbis_comment comment;
    vorbis_dsp_state state;
    vorbis_block block;
};

}

Recording::Recording(double seconds, bool loops)
    : left(size_t(seconds * Rate)), right(left.size()), loops(loops)
{
}

void Recording::Add(const Wave &wave, double second, float volume, float pan)
{
    const float toLeft = volume * std::cos((pan + 1) / 2 * HalfPi),
                toRight = volume * std::sin((pan + 1) / 2 * HalfPi);
    size_t place = size_t(std::max(0.0, second) * Rate);
    for (const float sample : wave) {
        if (place >= left.size()) {
            if (!loops)
                return;
            place -= left.size();
        }
        left[place] += sample * toLeft;
        right[place++] += sample * toRight;
    }
}

void Recording::AddRoom(float share)
{
    Room room;
    // A loop starts with the reverb of its end.
    for (size_t i = left.size() - std::min<size_t>(left.size(), 4 * Rate); loops && i < left.size(); ++i)
        room.Next(left[i] + right[i]);
    for (size_t i = 0; i < left.size(); ++i) {
        const auto [toLeft, toRight] = room.Next(left[i] + right[i]);
        left[i] += toLeft * share;
        right[i] += toRight * share;
    }
}

void Recording::Normalize(float peakDecibels)
{
    float peak = 1e-6f;
    for (size_t i = 0; i < left.size(); ++i)
        peak = std::max({ peak, std::abs(left[i]), std::abs(right[i]) });
    const float factor = std::pow(10.0f, peakDecibels / 20) / peak;
    constexpr size_t Fade = Rate / 50;
    for (size_t i = 0; i < left.size(); ++i) {
        const size_t rest = left.size() - i;
        const float now = loops || rest > Fade ? factor : factor * float(rest) / Fade;
        left[i] *= now;
        right[i] *= now;
    }
}

void Recording::Press(float decibels)
{
    double power = 1e-9;
    for (size_t i = 0; i < left.size(); ++i)
        power += (left[i] * left[i] + right[i] * right[i]) / 2 / double(left.size());
    const float factor = std::pow(10.0f, decibels / 20) / float(std::sqrt(power));
    for (Wave *wave : { &left, &right }) {
        for (float &sample : *wave)
            sample = 0.85f * std::tanh(sample * factor / 0.85f);
    }
}

void Recording::WriteOgg(const std::string &path, bool stereo) const
{
    Wave middle(left.size());
    std::ranges::transform(left, right, middle.begin(), [](float l, float r) { return (l + r) / 2; });
    Encoder encoder(path, stereo ? 2 : 1);
    for (size_t i = 0; i < left.size(); i += 1024) {
        const int frames = int(std::min<size_t>(1024, left.size() - i));
        if (stereo)
            encoder.Add({ &left[i], &right[i] }, frames);
        else
            encoder.Add({ &middle[i] }, frames);
    }
    encoder.Add({}, 0);
}

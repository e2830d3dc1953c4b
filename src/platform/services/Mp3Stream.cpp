#include "Mp3Stream.h"

#include "MemoryReader.h"

#include <mpg123.h>

#include <stdexcept>

struct Mp3Stream::Decoder {
    MemoryReader source;
    mpg123_handle *handle = mpg123_new(nullptr, nullptr);

    ~Decoder() { mpg123_delete(handle); }

    static ssize_t Read(void *self, void *to, size_t size)
    {
        return static_cast<Decoder *>(self)->source.Read(to, size);
    }

    static off_t Seek(void *self, off_t offset, int from)
    {
        return static_cast<Decoder *>(self)->source.Seek(offset, from);
    }
};

Mp3Stream::Mp3Stream(const QByteArray &content) : decoder(std::make_unique<Decoder>())
{
    decoder->source.content = content;
    mpg123_handle *handle = decoder->handle;
    long found = 0;
    int encoding = 0;
    const bool opens =
        handle && mpg123_param(handle, MPG123_ADD_FLAGS, MPG123_FORCE_FLOAT | MPG123_QUIET, 0) == MPG123_OK &&
        mpg123_replace_reader_handle(handle, Decoder::Read, Decoder::Seek, nullptr) == MPG123_OK &&
        mpg123_open_handle(handle, decoder.get()) == MPG123_OK &&
        mpg123_getformat(handle, &found, &channels, &encoding) == MPG123_OK &&
        mpg123_scan(handle) == MPG123_OK;
    if (!opens)
        throw std::runtime_error("not an MP3 sound");
    // Fixes the output format: if the rate changes within the file, it is converted.
    mpg123_format_none(handle);
    mpg123_format(handle, found, channels, MPG123_ENC_FLOAT_32);
    rate = int(found);
    length = qint64(mpg123_length(handle)) * channels * qint64(sizeof(float));
}

Mp3Stream::~Mp3Stream() = default;

size_t Mp3Stream::Read(std::span<float> samples)
{
    size_t done = 0;
    int state = MPG123_OK;
    while (done < samples.size_bytes() && (state == MPG123_OK || state == MPG123_NEW_FORMAT)) {
        size_t read = 0;
        state = mpg123_read(decoder->handle, reinterpret_cast<unsigned char *>(samples.data()) + done,
                            samples.size_bytes() - done, &read);
        done += read;
    }
    return done / sizeof(float);
}

#include "Inflater.h"

#include <stdexcept>
#include <zlib.h>

struct Inflater::Stream : z_stream {
    explicit Stream(int windowBits) : z_stream() { inflateInit2(this, windowBits); }
    ~Stream() { inflateEnd(this); }
};

namespace {

bool HasZlibHeader(const QByteArray &start)
{
    const int first = uchar(start[0]), second = uchar(start[1]);
    return (first & 15) == Z_DEFLATED && (first * 256 + second) % 31 == 0;
}

}

Inflater::Inflater(const QByteArray &encoding) : isGZip(encoding.compare("gzip", Qt::CaseInsensitive) == 0) {}

bool Inflater::Knows(const QByteArray &encoding)
{
    return encoding.compare("gzip", Qt::CaseInsensitive) == 0 ||
           encoding.compare("deflate", Qt::CaseInsensitive) == 0;
}

QByteArray Inflater::Open(const QByteArray &piece, qint64 most)
{
    QByteArray input = first + piece;
    if (!stream) {
        if (input.size() < 2) {
            first = input;
            return {};
        }
        first.clear();
        stream = std::make_shared<Stream>(isGZip                 ? 16 + MAX_WBITS
                                          : HasZlibHeader(input) ? MAX_WBITS
                                                                 : -MAX_WBITS);
    }
    QByteArray output, buffer(64 * 1024, Qt::Uninitialized);
    stream->next_in = reinterpret_cast<Bytef *>(input.data());
    stream->avail_in = uInt(input.size());
    while (!whole) {
        stream->next_out = reinterpret_cast<Bytef *>(buffer.data());
        stream->avail_out = uInt(buffer.size());
        const int result = inflate(stream.get(), Z_NO_FLUSH);
        output.append(buffer.constData(), buffer.size() - stream->avail_out);
        whole = result == Z_STREAM_END;
        if (result == Z_BUF_ERROR || (result == Z_OK && !stream->avail_in && stream->avail_out))
            break; // continues with the next piece
        if (result != Z_OK && !whole)
            throw std::runtime_error("the compressed response is damaged");
        if (output.size() > most)
            throw std::runtime_error("the response is too large");
    }
    return output;
}

#include "Bundles.h"

#include "Inflater.h"
#include "platform/ValueOr.h"

#include <stdexcept>

using namespace Qt::StringLiterals;

namespace {

constexpr qint64 MaxSize = 64 << 20; // uncompressed
constexpr qsizetype Block = 512;     // the size of headers; files are padded to a multiple of it

// Offsets in the header of a tar file.
constexpr qsizetype NameLength = 100, SizeAt = 124, SizeLength = 12, KindAt = 156;

Bundles::Files &Added()
{
    static Bundles::Files added;
    return added;
}

QByteArray TextAt(const QByteArray &head, qsizetype from, qsizetype length)
{
    const QByteArray field = head.mid(from, length);
    return field.first(qsizetype(qstrnlen(field.constData(), size_t(field.size()))));
}

}

Bundles::Files Bundles::Open(const QByteArray &bundle)
{
    Inflater inflater("gzip");
    const QByteArray all = inflater.Open(bundle, MaxSize);
    if (!inflater.IsWhole())
        throw std::runtime_error("the bundle is incomplete");
    Files files;
    for (qsizetype at = 0; at + Block <= all.size();) {
        const QByteArray head = all.mid(at, Block);
        const QByteArray name = TextAt(head, 0, NameLength);
        if (name.isEmpty()) // end of the archive
            break;
        bool fine = false;
        const qlonglong size = TextAt(head, SizeAt, SizeLength).trimmed().toLongLong(&fine, 8);
        at += Block;
        if (!fine || size < 0 || size > all.size() - at)
            throw std::runtime_error("the bundle is damaged");
        if (head[KindAt] == '0' || head[KindAt] == '\0') // a regular file
            files.emplace(QString::fromUtf8(name), all.mid(at, size));
        at += (size + Block - 1) / Block * Block;
    }
    return files;
}

void Bundles::Add(const QString &name, const QByteArray &content)
{
    Added()[name] = content;
}

QByteArray Bundles::Find(const QString &name)
{
    return ValueOr(Added(), name);
}

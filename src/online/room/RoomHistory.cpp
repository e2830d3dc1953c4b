#include "RoomHistory.h"

#include "core/util/NumberExtensionsUtil.h"
#include "platform/ValueOr.h"
#include "platform/records/CompressedText.h"

#include <numeric>

using namespace Qt::StringLiterals;

void RoomHistory::Add(const std::map<QString, QString> &properties)
{
    for (const auto &[name, text] : properties) {
        QStringList &known = states[name];
        if (known.isEmpty() || known.last() != text)
            known.append(text);
    }
}

QStringList RoomHistory::Of(const QString &record) const
{
    QStringList texts;
    for (const QString &text : ValueOr(states, record))
        texts += Decompress(text);
    return texts;
}

QString RoomHistory::ReceivedSize(const QString &record) const
{
    const QStringList texts = ValueOr(states, record);
    const auto add = [](qint64 sum, const QString &text) { return sum + text.size(); };
    return NumberExtensionsUtil::SizeSuffix(std::accumulate(texts.begin(), texts.end(), qint64(0), add),
                                            false);
}

QString RoomHistory::Summary() const
{
    QStringList sizes;
    for (const auto &[name, texts] : states)
        sizes += u"%1: %2 x, %3"_s.arg(name).arg(texts.size()).arg(ReceivedSize(name));
    return sizes.join(u"; "_s);
}

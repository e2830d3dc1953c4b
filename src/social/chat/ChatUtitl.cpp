#include "ChatUtitl.h"

// A character of two units, such as an emoji, stays whole.
QString ChatUtitl::AddBreakPoints(const QString &msg, float maxWidth, int maxDistanceFromBreakLine,
                                  const WidthOf &widthOf)
{
    const auto breakAt = [&](qsizetype start, qsizetype end) {
        const qsizetype first = std::max(start + 1, end - maxDistanceFromBreakLine + 1);
        const qsizetype space = QStringView(msg).sliced(0, end + 1).lastIndexOf(u' ');
        return space >= first ? space : end;
    };
    QString broken;
    qsizetype start = 0;
    for (qsizetype i = 0; i < msg.size(); ++i) {
        if (msg.at(i).isLowSurrogate() || widthOf(msg.sliced(start, i - start)) <= maxWidth)
            continue;
        const qsizetype end = breakAt(start, i);
        broken += QStringView(msg).sliced(start, end - start);
        broken += u'\n';
        start = end;
    }
    return broken.append(QStringView(msg).sliced(start));
}

#include "ChatUtitl.h"

#include "core/text/Fa.h"
#include "core/text/LanguageManager.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

// Fa doesn't reorder text that isn't Persian. Punctuation and spaces around foreign words in a Persian line
// have to change sides, so that they stay next to the right word.
QString ChatUtitl::InDisplayOrder(const QString &text)
{
    static const QRegularExpression persian(u"[\\x{600}-\\x{6FF}]"_s),
        foreign(u"([ .,:;!?]*)((?:(?![ .,:;!?])[^\\x{600}-\\x{6FF}\\n]+(?<![ .,:;!?]))?)([ .,:;!?]*)"_s);
    QStringList lines = text.split(u'\n');
    for (QString &line : lines) {
        if (!line.contains(persian))
            continue;
        QString turned;
        qsizetype end = 0;
        for (const auto &run : foreign.globalMatch(line)) {
            QString before = run.captured(1), after = run.captured(3);
            std::ranges::reverse(before);
            std::ranges::reverse(after);
            turned += QStringView(line).sliced(end, run.capturedStart() - end);
            turned += after + run.captured(2) + before;
            end = run.capturedEnd();
        }
        line = turned + line.sliced(end);
    }
    return Fa::faConvert(lines.join(u'\n'));
}

QString ChatUtitl::QuoteToShow(const QString &quote)
{
    return quote == u"Voice"_s     ? LanguageManager::Choose(quote, u"پیام صوتی"_s)
           : quote == u"Sticker"_s ? LanguageManager::Choose(quote, u"استیکر"_s)
                                   : quote;
}

// Doesn't split surrogate pairs, such as emojis.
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

#include "WordSpliter.h"

#include "core/text/Fa.h"

#include <QRegularExpression>

#include <algorithm>

using namespace Qt::StringLiterals;

QString WordSpliter::SplitTheWord(const QString &text, int wordNum)
{
    const QString shaped = Fa::faConvert(text);
    if (wordNum <= 0)
        return shaped;
    static const QRegularExpression space(u"\\s"_s, QRegularExpression::UseUnicodePropertiesOption);
    const QStringList words = shaped.split(space);
    QStringList lines;
    for (qsizetype i = 0; i < words.size(); i += wordNum)
        lines.prepend(words.mid(i, wordNum).join(u' ') + u' ');
    return lines.join(u'\n');
}

QString WordSpliter::SplitTheWord(const QString &text)
{
    QStringList lines = text.split(u'\n');
    std::ranges::reverse(lines);
    return lines.join(u'\n');
}

#include "LetterText.h"

#include "core/config/Authored.h"
#include "look/DirectedText.h"
#include "look/Language.h"
#include "look/NumberLabel.h"
#include "look/Words.h"
#include "platform/records/Record.h"

#include <QRegularExpression>

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

struct KnownText {
    QRegularExpression fa; // has a group for each name or number
    QString en;
};

std::vector<KnownText> ReadTexts()
{
    std::vector<KnownText> texts;
    for (const Words &words : FromJson<std::vector<Words>>(Authored(u"letters"_s))) {
        QString pattern = QRegularExpression::escape(words.fa);
        for (const QString &number : { u"1"_s, u"2"_s })
            pattern.replace(u"\\%"_s + number, u"(?<p"_s + number + u">.+)"_s);
        texts.push_back({ QRegularExpression(QRegularExpression::anchoredPattern(pattern)), words.en });
    }
    return texts;
}

QString Translated(const QString &text)
{
    static const std::vector<KnownText> texts = ReadTexts();
    for (const KnownText &known : texts) {
        const QRegularExpressionMatch match = known.fa.match(text);
        if (!match.hasMatch())
            continue;
        if (Language::IsFarsi())
            return NumberLabel::PersianDigits(text);
        if (!known.en.contains(u"%1"_s))
            return known.en;
        const QString first = Translated(match.captured(u"p1"_s)); // may be a known text, too
        const QString second = Translated(match.captured(u"p2"_s));
        const QString told = known.en.contains(u"%2"_s) ? known.en.arg(first, second) : known.en.arg(first);
        const bool hasPersianName =
            std::ranges::any_of(told, [](QChar character) { return character.direction() == QChar::DirAL; });
        return hasPersianName ? DirectedText::LeftToRight + told : told;
    }
    return text;
}

}

QString LetterText(const QString &text)
{
    const qsizetype end = text.indexOf(u'\n');
    return end < 0 ? Translated(text) : Translated(text.left(end)) + text.mid(end);
}

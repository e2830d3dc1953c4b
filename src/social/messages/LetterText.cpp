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

struct Letter {
    QString sent; // what arrives, if it isn't worded like `fa`
    QString fa;
    QString en;

    void Fields(FieldList &list) { list("sent", sent)("fa", fa)("en", en); }
};

struct KnownText {
    QRegularExpression sent; // has a group for each name or number
    Words shown;
};

std::vector<KnownText> ReadTexts()
{
    std::vector<KnownText> texts;
    for (const Letter &letter : FromJson<std::vector<Letter>>(Authored(u"letters"_s))) {
        QString pattern = QRegularExpression::escape(letter.sent.isEmpty() ? letter.fa : letter.sent);
        for (const QString &number : { u"1"_s, u"2"_s })
            pattern.replace(u"\\%"_s + number, u"(?<p"_s + number + u">.+)"_s);
        texts.push_back(
            { QRegularExpression(QRegularExpression::anchoredPattern(pattern)), { letter.en, letter.fa } });
    }
    return texts;
}

QString Translated(const QString &text)
{
    static const std::vector<KnownText> texts = ReadTexts();
    for (const KnownText &known : texts) {
        const QRegularExpressionMatch match = known.sent.match(text);
        if (!match.hasMatch())
            continue;
        const QString &shown = Language::IsFarsi() ? known.shown.fa : known.shown.en;
        const QString first = Translated(match.captured(u"p1"_s)); // may be a known text, too
        const QString second = Translated(match.captured(u"p2"_s));
        const QString told = shown.contains(u"%2"_s)   ? shown.arg(first, second)
                             : shown.contains(u"%1"_s) ? shown.arg(first)
                                                       : shown;
        if (Language::IsFarsi())
            return NumberLabel::PersianDigits(told);
        const bool hasPersianName =
            std::ranges::any_of(told, [](QChar character) { return character.direction() == QChar::DirAL; });
        return hasPersianName ? DirectedText::LeftToRight + told : told;
    }
    return Language::IsFarsi() ? NumberLabel::PersianDigits(text) : text;
}

}

QString LetterText(const QString &text)
{
    const qsizetype end = text.indexOf(u'\n');
    return end < 0 ? Translated(text) : Translated(text.left(end)) + text.mid(end);
}

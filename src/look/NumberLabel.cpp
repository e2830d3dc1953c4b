#include "NumberLabel.h"

#include "Language.h"

#include <algorithm>

namespace {

bool IsDigit(QChar character)
{
    return character >= u'0' && character <= u'9';
}

bool IsLatin(QChar character)
{
    return character.isLetter() && character.unicode() < 128;
}

}

QString NumberLabel::PersianDigits(QString text)
{
    for (auto word = text.begin(); word != text.end();) {
        const auto end = std::find_if_not(word, text.end(), [](QChar character) {
            return IsDigit(character) || IsLatin(character) || character == u'_' || character == u'-';
        });
        if (std::count_if(word, end, IsLatin) < 2) { // 3x and 5K, but not Guest12
            for (QChar &character : std::ranges::subrange(word, end)) {
                if (IsDigit(character))
                    character = QChar(u'۰' + character.unicode() - u'0');
            }
            if (word != end && end != text.end() && *end == u'%')
                *end = u'٪';
        }
        word = end == text.end() ? end : end + 1;
    }
    return text;
}

QString NumberLabel::ForQt(const QString &text, const QColor &color) const
{
    return Label::ForQt(Language::IsFarsi() ? PersianDigits(text) : text, color);
}

#include "moc_NumberLabel.cpp"

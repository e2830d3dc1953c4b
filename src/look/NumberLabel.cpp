#include "NumberLabel.h"

#include "Language.h"

QString NumberLabel::PersianDigits(QString text)
{
    for (QChar &character : text) {
        if (character >= u'0' && character <= u'9')
            character = QChar(u'۰' + character.unicode() - u'0');
    }
    return text;
}

QString NumberLabel::ForQt(const QString &text, const QColor &color) const
{
    return Label::ForQt(Language::IsFarsi() ? PersianDigits(text) : text, color);
}

#include "moc_NumberLabel.cpp"

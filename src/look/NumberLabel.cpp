#include "NumberLabel.h"

#include "Language.h"

QString NumberLabel::ForQt(const QString &text, const QColor &color) const
{
    QString shown = text;
    if (Language::IsFarsi()) {
        for (QChar &character : shown) {
            if (character >= u'0' && character <= u'9')
                character = QChar(u'۰' + character.unicode() - u'0');
        }
    }
    return Label::ForQt(shown, color);
}

#include "moc_NumberLabel.cpp"

#include "Caption.h"

#include "DirectedText.h"
#include "Language.h"
#include "NumberLabel.h"

Caption::Caption(QQuickItem *parent) : Label(parent)
{
    color = QColor(0xFF, 0xF9, 0xEA); // most of them are on a dark background
    alignment = Qt::AlignCenter;
    const auto choose = [this] { Choose(); };
    changes[0] = en.addNotifier(choose);
    changes[1] = fa.addNotifier(choose);
    changes[2] = Language::Farsi().addNotifier([this] {
        if (!en.value().isEmpty() || !fa.value().isEmpty()) // otherwise C++ sets the text
            Choose();
    });
}

void Caption::SetWords(const Words &words)
{
    en = words.en;
    fa = words.fa;
    Choose(); // even if they haven't changed, because the text may have
}

void Caption::Choose()
{
    SetText(Language::IsFarsi() ? NumberLabel::PersianDigits(fa) : en);
}

QString Caption::ForQt(const QString &text, const QColor &color) const
{
    const bool isEnglish = !Language::IsFarsi() && !en.value().isEmpty();
    return DirectedText::IsDisplayOrder(text) ? Label::ForQt(text, color)
                                              : DirectedText::FromReadingOrder(text, isEnglish).text;
}

#include "moc_Caption.cpp"

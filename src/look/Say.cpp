#include "Say.h"

#include "DirectedText.h"
#include "Language.h"
#include "NumberLabel.h"

Say::Say(QQuickItem *parent) : Label(parent)
{
    color = QColor(0xFF, 0xF9, 0xEA); // most stand on the felt or on a button
    alignment = Qt::AlignCenter;
    const auto choose = [this] { Choose(); };
    changes[0] = en.addNotifier(choose);
    changes[1] = fa.addNotifier(choose);
    changes[2] = Language::Farsi().addNotifier([this] {
        if (!en.value().isEmpty() || !fa.value().isEmpty()) // else the game fills it
            Choose();
    });
}

void Say::SetWords(const Words &words)
{
    en = words.en;
    fa = words.fa;
    Choose(); // also when they are the same, and the text was another
}

void Say::Choose()
{
    SetText(Language::IsFarsi() ? NumberLabel::PersianDigits(fa) : en);
}

QString Say::ForQt(const QString &text, const QColor &color) const
{
    const bool isEnglish = !Language::IsFarsi() && !en.value().isEmpty();
    return DirectedText::IsDisplayOrder(text) ? Label::ForQt(text, color)
                                              : DirectedText::FromReadingOrder(text, isEnglish).text;
}

#include "moc_Say.cpp"

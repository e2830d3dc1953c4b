#include "TutorialTexts.h"

#include "core/config/Authored.h"

const TutorialTexts &TutorialTexts::All()
{
    static const auto texts = FromJson<TutorialTexts>(Authored(QStringLiteral("tutorial")));
    return texts;
}

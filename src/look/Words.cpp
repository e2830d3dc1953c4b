#include "Words.h"

#include "platform/records/Record.h"

Words Words::Halves(const QString &text)
{
    return { text.section(u'_', 0, 0), text.section(u'_', -1) };
}

void Words::Fields(FieldList &list)
{
    list("en", en)("fa", fa);
}

#include "Words.h"

#include "platform/records/Record.h"

void Words::Fields(FieldList &list)
{
    list("en", en)("fa", fa);
}

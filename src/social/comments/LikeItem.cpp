#include "LikeItem.h"

#include "core/util/StringExtensionsUtil.h"

void LikeItem::Init(bool isOn, qint64 total)
{
    on = isOn;
    count = StringExtensionsUtil::FormatNumber(total);
}

#include "moc_LikeItem.cpp"

#include "GraphEntry.h"

#include "GraphHelper.h"
#include "core/util/StringExtensionsUtil.h"

#include <algorithm>

void GraphEntry::InitEntry(const Row &row, int top)
{
    dataArray = row;
    nameEn = StringExtensionsUtil::FirstCharToUpper(row[0]);
    nameFa = row[1];
    QList<float> seen, tall;
    for (size_t i = 2; i < row.size(); ++i) {
        const float share = row[i].toFloat() / float(top);
        const auto height = [](float part) { return 0.01f + 0.99f * part; };
        seen.append(height(std::clamp(share, 0.0f, 1.0f)));
        tall.append(height(std::clamp(share, 0.2f, 1.0f)));
    }
    shown = seen;
    touched = tall;
}

void GraphEntry::ShowHover(int bar, float x, const QColor &tone)
{
    if (dataArray.at(size_t(bar) + 2).toInt() > 0)
        FindAncestor<GraphHelper>()->ShowHover(*this, bar, x, tone);
}

#include "moc_GraphEntry.cpp"

#include "CategoryItem.h"

#include "platform/Unbuilt.h"
#include "platform/ui/Picture.h"

void CategoryItem::Init(int localCategoryIndex, const CategoryModel &category, bool canSetHotIcon)
{
    UNBUILT("CategoryItem::Init");
}

void CategoryItem::DisableCategoryItem(bool active, bool enable, bool comingSoon, bool underMaintain)
{
    UNBUILT("CategoryItem::DisableCategoryItem");
}

void CategoryItem::CheckMaps(bool hasAny, int lowestLevel)
{
    UNBUILT("CategoryItem::CheckMaps");
}

void CategoryItem::SetDisableCoverReason(DisableReasonType reason, bool canDisable)
{
    UNBUILT("CategoryItem::SetDisableCoverReason");
}

void CategoryItem::SetCounters(int totalPlayers, int totalTables)
{
    UNBUILT("CategoryItem::SetCounters");
}

void CategoryItem::OnClickCategory()
{
    UNBUILT("CategoryItem::OnClickCategory");
}

void CategoryItem::Created()
{
    UNBUILT("CategoryItem::Created");
}

#include "moc_CategoryItem.cpp"

#include "HonorCupHelper.h"

#include "stage/Panels.h"

#include "HonorCupUtil.h"

void HonorCupHelper::Init(const AssetBundlePack::Cup &cup)
{
    picture = cup.sprite;
    en = cup.descriptionEn;
    fa = cup.descriptionFa;
}

void HonorCupHelper::Init(int cupId)
{
    Init(HonorCupUtil::GetHonorCupById(cupId));
}

void HonorCupHelper::Pressing()
{
    if (!en.value().isEmpty() && !fa.value().isEmpty())
        Panels::instance->ShowNotice({ en, fa });
}

void ClanHonorCupCellView::SetData(const std::vector<int> &cups, size_t first)
{
    for (size_t i = 0; i < honorCups.size(); ++i) {
        const bool shows = first + i < cups.size();
        honorCups[i]->SetActive(shows);
        if (shows)
            honorCups[i]->Init(cups[first + i]);
    }
}

#include "moc_HonorCupHelper.cpp"

#include "HonorCupHelper.h"

#include "online/play/table/OnlineUIHelper.h"
#include "platform/ui/Picture.h"
#include "social/leaderboards/HonorCupUtil.h"

void HonorCupHelper::Init(int cupId)
{
    const auto cup = HonorCupUtil::GetHonorCupById(cupId);
    cupImage->SetSource(cup.sprite);
    description = { cup.descriptionEn, cup.descriptionFa };
}

void HonorCupHelper::OnClickThisHonorCup()
{
    if (!description.en.isEmpty() && !description.fa.isEmpty())
        OnlineUIHelper::Instance->ShowPopupUI(description);
}

#include "moc_HonorCupHelper.cpp"

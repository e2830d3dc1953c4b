#include "SouvenirItemHelper.h"

#include "city/CityManager.h"
#include "player/BasePlayer.h"
#include "player/ClientData.h"
#include "stage/Panels.h"
#include "stage/content/SouvenirlUtil.h"

void SouvenirItemHelper::InitForAllSouvenirsPanel(const SouvenirClientData &copy)
{
    const auto kind = SouvenirlUtil::GetSouvenirById(copy.ItemId);
    souvenir = copy.ItemId;
    picture = kind.sprite;
    titleEn = kind.nameEn;
    titleFa = kind.nameFa;
    number = copy.CurrentItemNumber;
    total = copy.TotalItems;
    largest = CityManager::instance->GetSouvenirMaxScaleMultiplier(copy.ItemId);
    hasSender = false;
    Guarded("Showing who has given a souvenir", [&] {
        const WireTree &sender = copy.PurchasedByClientData;
        if (sender.values.empty() || sender.Root().IsNull())
            return;
        basePlayer->PlayerSetup(PlayerLook::Of(sender.Root().Get<client_data>()), { .particles = false });
        hasSender = true;
    });
    anonymous = copy.IsAnonymous && !hasSender;
}

void SouvenirItemHelper::OnClickThisSouvenir()
{
    ShowDescription(souvenir);
}

void SouvenirItemHelper::ShowDescription(int souvenir)
{
    const auto kind = SouvenirlUtil::GetSouvenirById(souvenir);
    if (!kind.descriptionEn.isEmpty() && !kind.descriptionFa.isEmpty())
        Panels::instance->ShowNotice({ kind.descriptionEn, kind.descriptionFa });
}

#include "moc_SouvenirItemHelper.cpp"

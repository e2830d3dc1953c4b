#include "DailyOfferCard.h"

#include "DailyOffer.h"
#include "look/Countdown.h"
#include "player/AvatarUtil.h"
#include "server/settings/VexaServicesSetting.h"
#include "shop/ShopManager.h"

void DailyOfferCard::Created()
{
    Fill();
    On(DailyOffer::instance, &DailyOffer::Changed, [this] { Fill(); });
    On(ShopManager::instance, &ShopManager::PacksChanged, [this] { Fill(); });
}

void DailyOfferCard::Fill()
{
    const PackInfo *offer = DailyOffer::instance->Current();
    SetActive(offer);
    if (!offer)
        return;
    Init(*offer);
    const Publisher publisher = VexaServices::Setting().publisher;
    if (publisher == Publisher::cafebazaar || publisher == Publisher::myket)
        tickets = QString(); // these stores don't allow them to be mentioned
    time->Start(DailyOffer::instance->SecondsLeft());
    const int portrait = DailyOffer::instance->Avatar();
    avatar = portrait < 0 ? QString() : AvatarUtil::GetAvatarSpriteById(portrait).Name();
}

#include "moc_DailyOfferCard.cpp"

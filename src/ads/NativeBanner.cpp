#include "NativeBanner.h"

#include "AdsManager.h"
#include "look/TextLabel.h"
#include "platform/ui/Button.h"
#include "platform/ui/Picture.h"
#include "player/OwnPlayer.h"
#include "stage/LazyScreen.h"

void NativeBanner::Created()
{
    AdsManager::Instance->AddSlot(this);
}

// No ads during an online game, or while waiting for one.
void NativeBanner::NativeBannerAd(const QString &adItemId)
{
    if (OwnPlayer::instance->gameMode == GameMode::Online || OwnPlayer::instance->waitsForOthers)
        return;
    const NativeAdView view = NativeAdView::Builder()
                                  .WithIconImage(adsIcon.OrNull())
                                  .WithBannerImage(adsBanner.OrNull())
                                  .WithTitleText(adsTitle.OrNull())
                                  .WithDescriptionText(adsDescription.OrNull())
                                  .WithCtaButton(btn.OrNull())
                                  .Build();
    AdsManager::RequestNativeAd({ .ItemId = adItemId, .View = view }, [self = Ref(this)] {
        if (self)
            self->SetActive(true);
    });
}

#include "moc_NativeBanner.cpp"

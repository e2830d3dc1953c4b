#include "MarketManager.h"
#include "PayUtil.h"
#include "ShopManager.h"
#include "offers/SpecialOffer.h"
#include "payments/VexaPay.h"
#include "shop/VipManager.h"
#include "shop/stickers/PreDefineChatManager.h"
#include "shop/stickers/StickerHelper.h"

void ShopManager::OnInitializationEvent(const VexaInitializationEvent &event)
{
    const bool isBilling =
        event.marketType == MarketType::CafeBazaar || event.marketType == MarketType::Myket;
    if (isBilling && event.IsInitialized)
        StartTask(RestorePurchases()); // at the start it couldn't be asked yet
    if (event.marketType != MarketType::GooglePlay && event.marketType != MarketType::AppleStore)
        return;
    if (event.IsInitialized)
        UpdateUsdPricesWithGetProduct();
    UpdateUsdPricesUI();
}

// Features that sell in shops of their own ask for theirs when PacksChanged tells them.
void ShopManager::UpdateUsdPricesWithGetProduct()
{
    for (PackInfo &pack : packs) {
        if (const VexaProductData *product = VexaPay::GetProductDataWithId(pack.id))
            pack.usdPrice = product->price;
    }
    VipManager::TakeUsdPrices();
}

// A feature that can't show them keeps no other back.
void ShopManager::UpdateUsdPricesUI()
{
    emit PacksChanged();
    for (void (*show)() : {
             +[] { StickerHelper::Instance->ApplyStickerPriceFromShopData(); },
             +[] { PreDefineChatManager::Instance->ApplyChatPackUsdPriceFromShopData(); },
             +[] { SpecialOffer::instance->Init(); },
             +[] { MarketManager::instance->ChangeIsoCurrency(); },
         })
        Guarded("Showing the store's prices", show);
}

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
        StartTask(RestorePurchases()); // the store wasn't ready at the start
    if (event.marketType != MarketType::GooglePlay && event.marketType != MarketType::AppleStore)
        return;
    if (event.IsInitialized)
        UpdateUsdPricesWithGetProduct();
    UpdateUsdPricesUI();
}

// Features with their own shops update their prices after PacksChanged.
void ShopManager::UpdateUsdPricesWithGetProduct()
{
    for (PackInfo &pack : packs) {
        if (const VexaProductData *product = VexaPay::GetProductDataWithId(pack.id))
            pack.usdPrice = product->price;
    }
    VipManager::TakeUsdPrices();
}

// If one feature fails, the others are still updated.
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

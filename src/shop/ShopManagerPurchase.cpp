#include "ShopManager.h"

#include "Goods.h"
#include "PayUtil.h"
#include "core/config/AppData.h"
#include "core/store/PlayerData.h"
#include "core/util/AppMetricaManager.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/NumberExtensionsUtil.h"
#include "core/util/Utils.h"
#include "look/Phrase.h"
#include "payments/PurchasePayloadUtil.h"
#include "payments/VexaPay.h"
#include "platform/records/AnyJson.h"
#include "platform/services/AppEvents.h"
#include "player/OwnPlayer.h"
#include "server/api/Ask.h"
#include "server/api/ShopOperations.h"
#include "server/api/Social.h"
#include "shop/VipManager.h"
#include "shop/stickers/PreDefineChatManager.h"
#include "stage/Panels.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;

namespace {

const Words PaymentFailed{ u"The payment failed"_s, u"پرداخت انجام نشد"_s };

// The messages for failed purchases. There is none if the player has cancelled, or has got his goods.
struct Message {
    enum Form { Toast, Notice };
    MarketType market;
    VexaPurchaseErrorType type;
    Form form;
    Words words;
};

const std::vector<Message> &Messages()
{
    using Market = MarketType;
    using enum VexaPurchaseErrorType;
    static const Words nothing{ u"No purchase found"_s, u"خریدی پیدا نشد"_s },
        sibApp{ u"The payment with SibApp failed"_s, u"پرداخت با سیب‌اپ انجام نشد"_s },
        later{
            u"Not confirmed yet. If you've paid, your purchase will arrive later."_s,
            u"هنوز تأیید نشده. اگر پرداخت کرده‌ای، خریدت بعداً می‌رسد."_s
        };
    static const std::vector<Message> messages{
        { Market::Myket,
          MarketNotInstalled,
          Message::Toast,
          { u"Myket isn't installed on your device"_s, u"مایکت روی دستگاهت نصب نیست"_s } },
        { Market::Myket,
          MarketNotInitialized,
          Message::Toast,
          { u"The payment with Myket failed"_s, u"پرداخت با مایکت انجام نشد"_s } },
        { Market::Myket, QueryPurchasesEmpty, Message::Notice, nothing },
        { Market::CafeBazaar,
          MarketNotInstalled,
          Message::Toast,
          { u"CafeBazaar isn't installed on your device"_s,
            u"کافه‌بازار روی دستگاهت نصب نیست"_s } },
        { Market::CafeBazaar,
          MarketNotInitialized,
          Message::Toast,
          { u"The payment with CafeBazaar failed"_s,
            u"پرداخت با کافه‌بازار انجام نشد"_s } },
        { Market::CafeBazaar, QueryPurchasesEmpty, Message::Notice, nothing },
        { Market::SibApp,
          MarketNotInstalled,
          Message::Toast,
          { u"SibApp isn't installed on your device"_s,
            u"سیب‌اپ روی دستگاهت نصب نیست"_s } },
        { Market::SibApp, PurchaseFailed, Message::Toast, sibApp },
        { Market::SibApp, PurchaseNotVerified, Message::Toast, sibApp },
        { Market::SibApp, QueryPurchasesFailed, Message::Notice, Phrase::WentWrong },
        { Market::SibApp, QueryPurchasesEmpty, Message::Notice, nothing },
        { Market::SibApp,
          NeedAuthorization,
          Message::Notice,
          { u"Register your phone number to check your purchases"_s,
            u"برای بررسی خریدهایت شمارهٔ موبایلت را ثبت کن"_s } },
        { Market::ZarinPal, PurchaseFailed, Message::Notice, PaymentFailed },
        { Market::ZarinPal,
          ProductDataNotFound, // only sold to later versions
          Message::Toast,
          { u"Product not available"_s, u"محصول در دسترس نیست"_s } },
        { Market::ZarinPal, ConsumeFailed, Message::Notice, later },
        { Market::ZarinPal,
          PurchaseNotVerified,
          Message::Notice,
          { u"No verified purchase found"_s, u"خرید تأییدشده‌ای پیدا نشد"_s } },
        { Market::ZarinPal, ProductNotFound, Message::Notice, nothing },
        { Market::ZarinPal, QueryPurchasesFailed, Message::Notice, Phrase::WentWrong },
    };
    return messages;
}

// Whether the error comes from restoring purchases, not from a new purchase.
bool IsOfRestore(const VexaPurchaseError &error)
{
    using enum VexaPurchaseErrorType;
    static constexpr VexaPurchaseErrorType types[] = { ProductNotFound, QueryPurchasesFailed,
                                                       QueryPurchasesEmpty, PurchaseNotVerified,
                                                       NeedAuthorization };
    return error.ProductId.isEmpty() && std::ranges::count(types, error.Type) > 0;
}

// Why the gateway hasn't started the payment.
Words GatewayRefusal(const QString &reason)
{
    const QString least = NumberExtensionsUtil::Grouped(OwnPlayer::MinGiftCardPrice());
    if (reason == u"insufficient_price")
        return { u"The total must be at least %1 Toman"_s.arg(least),
                 u"روی هم باید دست‌کم %1 تومان باشد"_s.arg(least) };
    if (reason == u"invalid_payment")
        return { u"This payment isn't valid"_s, u"این پرداخت معتبر نیست"_s };
    return {};
}

// Identifies the payment on the game's server.
QString TransactionToken(const VexaPurchase &purchase)
{
    switch (purchase.marketType) {
    case MarketType::GooglePlay:
        return u"GooglePlayPayment_"_s + purchase.PurchaseToken;
    case MarketType::AppleStore:
        return u"AppleStorePayment_"_s + purchase.PurchaseToken;
    case MarketType::Myket:
        return u"MyketPayment_"_s + purchase.OrderId;
    case MarketType::CafeBazaar:
        return u"BazaarPayment_"_s + purchase.OrderId;
    case MarketType::SibApp:
        return u"SAP_"_s + purchase.PurchaseToken;
    case MarketType::ZarinPal:
        return purchase.PurchaseToken;
    default:
        return {};
    }
}

// The current price of a special offer.
int PriceOfOffer(const QString &id)
{
    const auto shop = AnyJson(AppData::Text("shop"));
    for (const auto &offer : shop.is_object() ? shop.value("items", nlohmann::json::array()) : shop) {
        if (TextOf(offer, "id") == id)
            return TextOf(offer, "discount").toInt();
    }
    return 0;
}

}

void ShopManager::InitVexaPayCallbacks()
{
    const Ref<SceneObject> here(this);
    VexaPay::OnInitializationEvent.Add(here, [this](const auto &event) { OnInitializationEvent(event); });
    VexaPay::OnPurchaseSucceededEvent.Add(here,
                                          [this](const auto &event) { OnPurchaseSucceededEvent(event); });
    VexaPay::OnFailedEvent.Add(here, [this](const auto &event) { OnFailedEvent(event); });
    VexaPay::OnNewEvent.Add(here, [](const VexaPurchaseEvent &event) {
        AppMetricaManager::ReportEvent(event.Key, NameOf(event.marketType), event.Message);
    });
}

void ShopManager::BuyItem(const QString &id, ItemType itemType, int offertype, int giftCardCost,
                          const QString &payload, MarketType marketType,
                          const std::optional<VexaPurchaseItemInfo> &vexaPurchaseItemInfo)
{
    ItemID = id;
    OfferType = offertype;
    BoughtItemType = int(itemType);
    const MarketType market = marketType == MarketType::None ? PayUtil::GetMarketType() : marketType;
    const QString purchasePayload = PurchasePayloadUtil::GetPurchasePayload(id, payload);
    const VexaProduct product(market, id, giftCardCost == -1 ? GetPrice(id) : giftCardCost,
                              u"tavirel_%1_%2"_s.arg(PlayerData::OwnId(), id),
                              PurchasePayloadUtil::GetDeveloperPayload(purchasePayload, payload));
    StartTask(Purchase(product, vexaPurchaseItemInfo));
}

void ShopManager::BuyVIP(const VipInfo &vipInfo,
                         const std::optional<VexaPurchaseItemInfo> &vexaPurchaseItemInfo)
{
    BuyItem(vipInfo.ID, vipInfo.isVipm ? ItemType::VIPm : ItemType::VIP, OfferType, vipInfo.price, {},
            MarketType::None, vexaPurchaseItemInfo);
}

Task ShopManager::Purchase(VexaProduct product, std::optional<VexaPurchaseItemInfo> itemInfo)
{
    purchasePage = nullptr; // otherwise the old one would close the new one
    purchasePage = std::make_shared<LoadingPage>();
    if (itemInfo) {
        const auto approved = co_await Ask<QString>(Social::VerifyPayment, ToJson(*itemInfo));
        if (!approved) {
            purchasePage = nullptr;
            qWarning().noquote() << "VerifyPayment Err:" << approved.why.data;
            co_return Panels::instance->OpenErrorPanel(
                { u"This can't be bought right now. You haven't paid anything."_s,
                  u"الان نمی‌شود این را خرید. پولی پرداخت نکرده‌ای."_s });
        }
    }
    if (!VexaPay::PurchaseProduct(product)) {
        purchasePage = nullptr;
        Panels::instance->OpenErrorPanel(PaymentFailed);
    } else if (product.marketType == MarketType::SibApp) { // doesn't report cancelled payments
        StartTask(CheckIosBackToGameAfterPurchase([this] { purchasePage = nullptr; }));
    }
}

Task ShopManager::CheckIosBackToGameAfterPurchase(std::function<void()> action)
{
    co_await Until([] { return AppEvents::IsPlayerHere(); });
    if (action)
        action();
}

int ShopManager::GetPrice(const QString &id)
{
    for (const auto &[type, goods] : Goods::All()) {
        if (const auto own = goods.sale.price ? goods.sale.price(id) : std::nullopt)
            return *own;
    }
    if (const ShopStep *step = instance->FindStep(id))
        return step->price.toInt();
    if (const VipInfo *offer = EnumerableUtil::First(VipManager::Offers(), &VipInfo::ID, id))
        return offer->price;
    return PreDefineChatManager::Instance->PriceOf(id).value_or(PriceOfOffer(id));
}

ItemType ShopManager::GetBoughtItemType(const QString &id)
{
    using enum ItemType;
    if (const PackInfo *pack = instance->FindPack(id))
        return pack->type;
    if (const VipInfo *offer = EnumerableUtil::First(VipManager::Offers(), &VipInfo::ID, id))
        return offer->isVipm ? VIPm : VIP;
    if (PreDefineChatManager::Instance->IsChatPackSKU(id))
        return ChatPack;
    for (const auto &[type, goods] : Goods::All()) {
        if (goods.Sells(id))
            return type;
    }
    return id.startsWith(u"vexaoffer") ? VexaOffer : Coin;
}

// Only uses data from the purchase, because that may have been started before a restart.
void ShopManager::OnPurchaseSucceededEvent(const VexaPurchase &purchase)
{
    qInfo().noquote() << "OnPurchaseSucceededEvent -> purchase:" << purchase.ToString();
    purchasePage = nullptr;
    const QString token = TransactionToken(purchase);
    if (purchase.PurchaseState != VexaPurchaseState::Purchased || token.isEmpty())
        return;
    const auto payload = PurchasePayloadUtil::CheckPurchasePayload(
        purchase.DeveloperPayload, purchase.marketType != MarketType::ZarinPal);
    ShopGiveItems(purchase.ProductId, payload ? payload->GetPrice() : GetPrice(purchase.ProductId), token,
                  GetBoughtItemType(purchase.ProductId), payload.get());
}

void ShopManager::OnFailedEvent(const VexaPurchaseError &error)
{
    const bool isOfRestore = IsOfRestore(error);
    if (isOfRestore && isRestoringAlone)
        return;
    if (!isOfRestore)
        purchasePage = nullptr;
    if (error.marketType == MarketType::ZarinPal)
        ZarinAutohority = {};
    if (error.marketType == MarketType::GooglePlay || error.marketType == MarketType::AppleStore)
        return Panels::instance->OpenErrorPanel(PaymentFailed);
    if (const Words refusal = GatewayRefusal(error.Message); refusal != Words())
        return Panels::instance->ShowNotice(refusal);
    for (const Message &message : Messages()) {
        if (message.market != error.marketType || message.type != error.Type)
            continue;
        if (message.form == Message::Toast)
            Panels::instance->OpenErrorPanel(message.words);
        else
            Panels::instance->ShowNotice(message.words);
    }
}

// Runs at each start, in case the game was closed between a payment and its delivery, even on another device.
Task ShopManager::RestorePurchases()
{
    co_await NextFrame(); // until all features are ready
    if (!Social::HasAccount())
        co_return;
    isRestoringAlone = true;
    VexaPay::CheckLastPurchases();
}

void ShopManager::CheckLastPurchases()
{
    isRestoringAlone = false;
    if (!VexaPay::CheckLastPurchases())
        return Panels::instance->ShowNotice(Phrase::WentWrong);
    restoreFilled = 0;
    StartTask(Utils::TimerGo(
        10, [this](float passed) { restoreFilled = passed / 10; }, [this] { restoreFilled = 1; }));
}

#include "NewbieOfferManager.h"

#include "core/config/AppData.h"
#include "core/records/PurchasePayloads.h"
#include "core/store/PlayerData.h"
#include "core/store/StoredDate.h"
#include "core/util/EnumerableUtil.h"
#include "look/Countdown.h"
#include "platform/Clock.h"
#include "platform/services/Preferences.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "player/TimeManager.h"
#include "player/UserAudienceManager.h"
#include "server/api/Ask.h"
#include "shop/GiftUtil.h"
#include "shop/Goods.h"
#include "shop/PayUtil.h"
#include "shop/ShopManager.h"
#include "shop/offers/SpecialOffer.h"
#include "shop/payments/VexaPay.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int FirstLevel = 5, LastLevel = 100;

const QString HasBought = u"bought_newbie_offer_pack"_s, Timer = u"NewbieTimer"_s,
              Packs = u"newbie_packages"_s;

const StartStep start(StartAt::NewbieOffer, [] { NewbieOfferManager::instance->Init(); });

bool GiveBought(Bought &purchase)
{
    const auto offer = NewbieOfferManager::instance;
    if (const auto *paid = purchase.As<NewbieOfferPayloadData>())
        offer->GiveItems(*paid);
    else if (const NewbiePackage *package = offer->GetPackageBySku(purchase.id))
        offer->GiveItems(package->Payload());
    else
        return false;
    UserAudienceManager::SetUserGroup(GroupType::newbie_offer);
    return true;
}

const Goods goods(ItemType::NewbieOffer, "NewbieOffer", GiveBought,
                  { .shop = Packs, .price = [](const QString &id) {
                       return NewbieOfferManager::instance->GetPackagePrice(id);
                   } });

}

void NewbieOfferManager::Init()
{
    if (BoughtNewbieOfferPack())
        return DisableNewbie();
    LoadPacks();
    On(ShopManager::instance, &ShopManager::PacksChanged, [this] { // the store's prices have been loaded
        LoadPacks();
        ShowPacks();
    });
    On(ExpManager::instance, &ExpManager::LevelReached, [this](int) { Setup(); });
    Setup();
}

bool NewbieOfferManager::BoughtNewbieOfferPack()
{
    return Preferences::Int(HasBought) == 1;
}

void NewbieOfferManager::LoadPacks()
{
    packages.clear();
    const Shop *shop = ShopManager::instance->FindShop(Packs);
    if (!shop)
        return;
    for (const ShopStep &step : shop->steps) {
        if (!step.rewards || step.rewards->empty())
            continue; // never sells an empty pack
        const VexaProductData *product =
            PayUtil::IsForeignStore() ? VexaPay::GetProductDataWithId(step.id) : nullptr;
        packages.push_back({ .id = step.id,
                             .nameEn = step.name.section(u'_', 0, 0),
                             .nameFa = step.name.section(u'_', -1),
                             .discountPercent = step.discount.toInt(),
                             .price = step.price.toInt(),
                             .usdPrice = product ? product->price : 0,
                             .rewards = *step.rewards });
    }
}

void NewbieOfferManager::Setup()
{
    const int level = OwnPlayer::instance->Level;
    if (level < FirstLevel || level > LastLevel || packages.empty() || BoughtNewbieOfferPack())
        return DisableNewbie();
    if (!std::exchange(isSetupBefore, true))
        StartTask(CheckTime());
}

Task NewbieOfferManager::CheckTime()
{
    const auto now = co_await Ask<QString>(TimeManager::AwaitServerTime);
    if (!now)
        co_return;
    const QDateTime end =
        OwnPlayer::instance->RegisterDate().addDays(AppData::Int("newbie_offer_duration", 14));
    const qint64 left = StoredDate::FromText(*now).secsTo(end); // 0 if a date is invalid
    if (left < 1 || BoughtNewbieOfferPack())
        co_return;
    endsAt = Clock::Deadline(left);
    TimeManager::instance->AddTimer(
        { .timerName = Timer, .timerDuration = int(left), .onComplete = [this] { DisableNewbie(); } });
    open = true;
    welcomeOfferTimeRemainText->Start(int(left));
    SpecialOffer::instance->isCovered = true;
}

void NewbieOfferManager::DisableNewbie()
{
    open = false;
    SpecialOffer::instance->isCovered = false;
    newbieOfferPackPanel->SetActive(false);
}

void NewbieOfferManager::OnClickWelcomeOfferBtn()
{
    Panels::instance->OpenPopup(newbieOfferPackPanel);
    timeRemain->Start(Clock::SecondsUntil(endsAt));
    ShowPacks();
}

void NewbieOfferManager::ShowPacks()
{
    for (size_t place = 0; place < cards.size(); ++place) {
        cards.at(place)->SetActive(place < packages.size());
        if (place < packages.size())
            cards.at(place)->Init(packages.at(place));
    }
}

const NewbiePackage *NewbieOfferManager::GetPackageBySku(const QString &sku) const
{
    return EnumerableUtil::First(packages, &NewbiePackage::id, sku);
}

std::optional<int> NewbieOfferManager::GetPackagePrice(const QString &sku) const
{
    const NewbiePackage *package = GetPackageBySku(sku);
    return package ? std::optional(package->discountPercent) : std::nullopt;
}

void NewbieOfferManager::GiveItems(const NewbieOfferPayloadData &payload)
{
    PlayerData::Save(HasBought, 1);
    DisableNewbie();
    const auto thing = [](const char *item, int value) {
        return ConfigItem{ QString::fromLatin1(item), QString::number(value) };
    };
    const bool isPair = !payload.DoubleAvatarIndex.isEmpty();
    GiftUtil::GrantAndShow(
        { thing("coin", payload.CoinAmount), thing("ticket", payload.TicketAmount),
          thing("vip", payload.VipDuration),
          isPair ? ConfigItem{ u"double_avatar"_s, payload.DoubleAvatarIndex }
                 : thing("avatar", payload.AvatarIndex),
          thing("sticker_pack", payload.StickerPackIndex), thing("back_card", payload.BackCardIndex),
          thing("front_card", payload.FrontCardIndex), thing("lucky", payload.LuckyAmount) },
        { .resource = u"NewbieOffer"_s,
          .itemType = u"Shop"_s,
          .itemId = u"NewbieOffer"_s,
          .serverSideCheck = true });
}

#include "moc_NewbieOfferManager.cpp"

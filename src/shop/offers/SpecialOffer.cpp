#include "SpecialOffer.h"

#include "core/config/AppData.h"
#include "core/records/PurchasePayloads.h"
#include "core/store/PlayerData.h"
#include "core/util/CosmeticsUtil.h"
#include "core/util/EnumerableUtil.h"
#include "look/Countdown.h"
#include "platform/Clock.h"
#include "platform/ValueOr.h"
#include "platform/records/AnyJson.h"
#include "platform/services/Preferences.h"
#include "player/AvatarUtil.h"
#include "player/OwnPlayer.h"
#include "player/TimeManager.h"
#include "player/UserAudienceManager.h"
#include "server/api/Ask.h"
#include "server/api/ShopOperations.h"
#include "server/api/Social.h"
#include "shop/GiftUtil.h"
#include "shop/PayUtil.h"
#include "shop/ShopManager.h"
#include "shop/gift/RewardRows.h"
#include "shop/packs/TournamentBadgeHelper.h"
#include "shop/payments/VexaPay.h"
#include "shop/stickers/StickerHelper.h"
#include "shop/stickers/StickerUtil.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/content/AssetBundleManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int FirstLevel = 10, StickersShown = 3;

const QString Begun = u"vexa_offer_to_buy"_s, BegunId = u"offer_id_to_buy"_s, Sold = u"offer_id"_s,
              Timer = u"VexaOffer"_s;

// An offer's position in the server's list decides which product of the store it is.
QString ProductAt(size_t place)
{
    return place == 0 ? u"vexaoffer"_s : u"vexaoffer%1"_s.arg(place + 1);
}

// Converts a payload into rewards. For items, -1 means none.
std::vector<ConfigItem> ThingsIn(const VexaOfferPayloadData &offer)
{
    const std::pair<const char *, int> all[] = { { "coin", offer.CoinAmount },
                                                 { "ticket", offer.TicketAmount },
                                                 { "lucky", offer.LuckyAmount },
                                                 { "ticket_donate", offer.DonateTicketAmount },
                                                 { "coin_donate", offer.DonateCoinAmount },
                                                 { "vip", offer.VipPlusAmount },
                                                 { "avatar", offer.AvatarIndex },
                                                 { "sticker_pack", offer.StickerPackIndex },
                                                 { "back_card", offer.BackCardIndex },
                                                 { "front_card", offer.FrontCardIndex },
                                                 { "border", offer.LegendaryBorderIndex },
                                                 { "tournament_point", offer.TournamentPointAmount } };
    std::vector<ConfigItem> things;
    for (const auto &[item, value] : all)
        things.push_back({ QString::fromLatin1(item), QString::number(value) });
    return things;
}

// Donation coins and tickets are also reported to the server.
void CountSupport(const VexaOfferPayloadData &offer)
{
    const auto count = [](int amount, const QString &what, const QString &item, bool isCoin) {
        if (amount <= 0)
            return;
        const QString record = u"VexaOffer_%1_%1"_s.arg(amount), other = u"invalid"_s;
        Social::Transaction(u"VexaOffer_Donate_"_s + what, item, amount);
        isCoin ? Social::AddClientResource(other, record) : Social::AddClientResource(record, other);
    };
    count(offer.DonateTicketAmount, u"Ticket"_s, u"donate_ticket_small"_s, false);
    count(offer.DonateCoinAmount, u"Coin"_s, u"donate_coin_small"_s, true);
}

}

void SpecialOffer::Created()
{
    instance = this;
    On(StickerHelper::Instance, &StickerHelper::PacksChanged, [this] {
        if (awaitsStickers)
            ShowStickers();
    });
}

struct SpecialOffer::Offer {
    QString product;
    nlohmann::json entry;
};

void SpecialOffer::Init()
{
    open = false;
    offerID.clear();
    if (OwnPlayer::instance->Level < FirstLevel)
        return;
    const auto shop = AnyJson(AppData::Text("shop"));
    if (!shop.is_object() || !shop.contains("items"))
        return;
    const auto &items = shop.at("items");
    for (size_t place = items.size(); place-- > 0;) {
        if (TextOf(items.at(place), "offer") == u"true"_s)
            return Guarded("The special offer", [&] { Show({ ProductAt(place), items.at(place) }); });
    }
}

void SpecialOffer::Show(const Offer &offer)
{
    const auto &entry = offer.entry;
    const qint64 now = TimeManager::ServerTime().toSecsSinceEpoch();
    const qint64 end = TextOf(entry, "end_date").toLongLong();
    if (now < TextOf(entry, "start_date").toLongLong() || now >= end)
        return;
    endsAt = Clock::Deadline(end - now);
    product = offer.product;
    offerID = TextOf(entry, "uid");
    packCost = TextOf(entry, "discount").toInt();
    const VexaProductData *sold =
        PayUtil::IsForeignStore() ? VexaPay::GetProductDataWithId(product) : nullptr;
    usdPrice = sold ? sold->price : 0;
    count = TextOf(entry, "count").toInt();
    contents.clear();
    for (const auto &thing : entry.at("data"))
        contents[TextOf(thing, "item")] = TextOf(thing, "item_count").toInt();

    const int full = TextOf(entry, "price").toInt();
    const Words title = Words::Halves(TextOf(entry, "name")),
                description = Words::Halves(TextOf(entry, "description")),
                price = PayUtil::PriceWords(packCost, usdPrice);
    titleEn = title.en;
    titleFa = title.fa;
    descriptionEn = description.en;
    descriptionFa = description.fa;
    priceEn = price.en;
    priceFa = price.fa;
    discount = full > packCost ? 100 - int(qint64(packCost) * 100 / full) : 0;
    before = discount > 0 ? PayUtil::FullPriceText(full, usdPrice, 1 + float(discount) / 100) : QString();

    if (contents.contains(u"sticker_pack"_s)) { // replaces the avatars
        contents.erase(u"avatar"_s);
        contents.erase(u"avatar2"_s);
    }
    const bool avatars = contents.contains(u"avatar2"_s), backs = contents.contains(u"back_card_2"_s);
    choice = avatars ? u"avatar"_s : backs ? u"back_card"_s : QString();
    const auto pictureOf = [&](const char *item) {
        const int id = Content(QString::fromLatin1(item), -1);
        const auto &cards = ShopManager::instance->backCardsData;
        return (avatars ? AvatarUtil::GetAvatarSpriteById(id)
                        : CosmeticsUtil::GetBackCardSpriteById(cards, id))
            .Name();
    };
    first = choice.value().isEmpty() ? QString() : pictureOf(avatars ? "avatar" : "back_card");
    second = choice.value().isEmpty() ? QString() : pictureOf(avatars ? "avatar2" : "back_card_2");
    chosen = -1;

    StartTask(opening, OpenWhenReached());
    TimeManager::instance->RemoveTimer(Timer, false, false);
    TimeManager::instance->AddTimer(
        { .timerName = Timer, .timerDuration = int(end - now), .onComplete = [this] {
             open = false;
             panel->SetActive(false);
         } });
}

bool SpecialOffer::IsForSale() const
{
    return count > 0 && Preferences::Text(Sold) != offerID && Clock::SecondsUntil(endsAt) > 0;
}

// Only opens with a connection, because it couldn't be paid for without one.
Task SpecialOffer::OpenWhenReached()
{
    if (IsForSale() && co_await Ask<QString>(TimeManager::AwaitServerTime))
        open = IsForSale();
}

int SpecialOffer::Content(const QString &item, int none) const
{
    return ValueOr(contents, item, none);
}

void SpecialOffer::OpenSpecialOffer()
{
    if (offerID.isEmpty())
        return;
    Panels::instance->OpenPopup(panel);
    chosen = -1;
    std::vector<GiftPanelReward> shown;
    for (const auto &[item, value] : contents) {
        const auto type = EnumFrom<GiftRewardType>(item);
        if (type && item != choice.value() && type != GiftRewardType::sticker_pack)
            shown.push_back({ *type, QString::number(value) });
    }
    things->Show(shown);
    ShowStickers();
    points->Init(TournamentBadgeType::VexaOffer, Content(u"tournament_point"_s, 0));
    time->Start(Clock::SecondsUntil(endsAt));
}

// Shows some stickers of the pack, or placeholders until it is downloaded.
void SpecialOffer::ShowStickers()
{
    const int pack = Content(u"sticker_pack"_s, -1);
    stickersMissed = false;
    awaitsStickers = pack >= 0 && !StickerHelper::Instance->IsStickerPackLoaded(pack);
    QStringList shown;
    if (awaitsStickers) {
        shown.fill(AssetBundleManager::missingStickerIcon.Name(), StickersShown);
        StickerUtil::InitStickerWithoutQueue(pack, nullptr, nullptr,
                                             [this](const QString &) { stickersMissed = true; });
    } else if (pack >= 0) {
        const auto &all = StickerHelper::Instance->Find(pack)->stickerItems;
        for (const auto &sticker : EnumerableUtil::PickRandom(all, StickersShown))
            shown += sticker.sprite;
    }
    stickers = shown;
}

void SpecialOffer::DownloadSticker()
{
    ShowStickers();
}

VexaOfferPayloadData SpecialOffer::Payload() const
{
    const auto pick = [this](const char *item, const char *other) {
        const QString name = QString::fromLatin1(item);
        return Content(choice.value() == name && chosen == 1 ? QString::fromLatin1(other) : name, -1);
    };
    VexaOfferPayloadData payload;
    payload.Price = PayUtil::IsUsdPayment() ? int(usdPrice) : packCost;
    payload.CoinAmount = Content(u"coin"_s, 0);
    payload.TicketAmount = Content(u"ticket"_s, 0);
    payload.LuckyAmount = Content(u"lucky"_s, 0);
    payload.DonateTicketAmount = Content(u"ticket_donate"_s, 0);
    payload.DonateCoinAmount = Content(u"coin_donate"_s, 0);
    payload.VipPlusAmount = Content(u"vip"_s, 0);
    payload.TournamentPointAmount = Content(u"tournament_point"_s, 0);
    payload.StickerPackIndex = Content(u"sticker_pack"_s, -1);
    payload.AvatarIndex = pick("avatar", "avatar2");
    payload.BackCardIndex = pick("back_card", "back_card_2");
    payload.FrontCardIndex = Content(u"front_card"_s, -1);
    payload.LegendaryBorderIndex = Content(u"border"_s, -1);
    return payload;
}

void SpecialOffer::Buy()
{
    if (!choice.value().isEmpty() && chosen < 0)
        return Panels::instance->OpenErrorPanel(
            choice.value() == u"avatar"_s
                ? Words{ u"Please choose an avatar"_s,
                         u"یکی از چهره‌ها را انتخاب کن"_s }
                : Words{ u"Please choose a card back"_s,
                         u"یکی از پشت کارت‌ها را انتخاب کن"_s });
    const VexaOfferPayloadData offer = Payload();
    const QString payload = PurchasePayload::SerializePayload(PurchasePayloadType::VexaOffer, offer);
    Preferences::SetText(Begun, payload);
    Preferences::SetText(BegunId, offerID);
    std::map<QString, int> items;
    for (const char *item : { "coin", "ticket", "vip", "lucky", "ticket_donate", "coin_donate" })
        items[QString::fromLatin1(item)] = Content(QString::fromLatin1(item), 0);
    ShopManager::instance->BuyItem(product, ItemType::VexaOffer, 0, packCost, payload, MarketType::None,
                                   VexaPurchaseItemInfo{ product, PayUtil::GetMarketType(), items });
}

bool SpecialOffer::GetOfferPackFromPayload(const VexaOfferPayloadData *payload)
{
    std::unique_ptr<PurchasePayloadData> begun;
    if (!payload) {
        begun = PurchasePayload::DeserializePayload(Preferences::Text(Begun)).GetPayload();
        payload = dynamic_cast<const VexaOfferPayloadData *>(begun.get());
    }
    if (!payload)
        return false;
    GiftUtil::GrantAndShow(ThingsIn(*payload), { .resource = u"Shop"_s,
                                                 .itemType = u"Shop"_s,
                                                 .itemId = u"VexaOffer"_s,
                                                 .points = u"VexaOffer"_s,
                                                 .vipBonus = false });
    CountSupport(*payload);
    if (payload->TicketAmount > 0)
        ShopManager::SaveLastTicketGet(payload->TicketAmount);
    Preferences::Remove(Begun);
    UserAudienceManager::SetUserGroup(GroupType::offer);
    SpecialSoald();
    return true;
}

// A payment can arrive late, when there is already another offer.
void SpecialOffer::SpecialSoald()
{
    const QString sold = Preferences::Text(BegunId, offerID);
    Preferences::Remove(BegunId);
    if (sold != offerID || sold.isEmpty())
        return;
    open = false;
    panel->SetActive(false);
    PlayerData::Save(Sold, sold);
}

#include "moc_SpecialOffer.cpp"

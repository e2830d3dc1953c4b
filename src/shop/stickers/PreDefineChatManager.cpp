#include "PreDefineChatManager.h"

#include "PackShop.h"
#include "PackToShow.h"
#include "core/config/Challenge.h"
#include "core/records/PurchasePayloads.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "player/GameAnalyticsUtil.h"
#include "player/OwnPlayer.h"
#include "shop/GiftKind.h"
#include "shop/Goods.h"
#include "shop/ShopManager.h"
#include "shop/payments/VexaPay.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/audio/AudioManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

const FavoriteCounts Favorites("favorite_chats");

const StartStep start(StartAt::ChatPhrases, [] { PreDefineChatManager::Instance->Init(); });

bool GivePack(int id, const GrantSource &)
{
    const auto *pack = PreDefineChatManager::Instance->Find(id);
    const auto ui = Panels::instance;
    if (pack && pack->isBought) {
        ui->OpenErrorPanel(
            { u"You already have these phrases"_s, u"این پیام‌ها را داری"_s });
        return true;
    }
    PreDefineChatManager::Instance->SaveBoughtItem(id);
    if (pack)
        ui->OpenErrorPanel(
            { u"\"%1\" for your chats"_s.arg(pack->name.en), u"«%1» برای گفتگوهایت"_s.arg(pack->name.fa) },
            true);
    return true;
}

const GiftKind gift(GiftItem::chat_pack, GiftKind::Number(0, GivePack));

bool GiveBought(Bought &purchase)
{
    const auto *pack = purchase.As<PreDefineChatPackPurchasePayloadData>();
    const int id = pack ? pack->PackId : PreDefineChatManager::CurrentPackToBuyId;
    if (id < 0)
        return false;
    purchase.booked = QString::number(id);
    PreDefineChatManager::Instance->GiveChatPackAfterPurchase(id);
    GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Source, GameAnalyticsCurrencyType::Cosmetic, 1,
                                        u"ChatPack"_s, u"ChatPack_"_s + purchase.booked);
    return true;
}

const Goods goods(ItemType::ChatPack, "ChatPack", GiveBought);

// The id of a phrase is its position in the list. Removed phrases leave an empty entry.
std::vector<PreDefineChatManager::PreDefineChatItem> PhrasesOf(int packId, const Challenge &data)
{
    std::vector<PreDefineChatManager::PreDefineChatItem> phrases;
    for (const ChallengeStep &step : data.steps) {
        if (step.name != QString::number(packId) || !step.win_conditions)
            continue;
        int id = 0;
        for (const ConfigItem &phrase : *step.win_conditions) {
            if (!phrase.item.isEmpty())
                phrases.push_back({ id, packId, Words::Halves(phrase.item_count) });
            ++id;
        }
    }
    return phrases;
}

}

void PreDefineChatManager::Init()
{
    preDefineChatPacks.clear();
    const auto &data = OwnPlayer::instance->GameData;
    const Challenge *packs = Challenge::Find(data, u"chat_message_categories");
    const Challenge *phrases = Challenge::Find(data, u"chat_message_data");
    if (data.empty())
        return;
    if (!packs || !phrases) {
        qWarning("%s Key Not Found In Events", packs ? "chat_message_data" : "chat_message_categories");
        return;
    }
    for (const ChallengeStep &step : packs->steps) {
        const auto number = [&](QStringView key) {
            return ChallengeStepUtil::TryGetWinConditionItemIntValue(step, key).value_or(0);
        };
        const auto price = StringExtensionsUtil::ToInt(step.price);
        if (!price) {
            qWarning("a pack of phrases has no price");
            continue;
        }
        preDefineChatPacks.push_back(
            { .id = number(u"item_id"),
              .name = Words::Halves(step.name),
              .price = *price,
              .preDefineChatPaymentType = PreDefineChatPaymentType(number(u"type")),
              .sku = ChallengeStepUtil::TryGetWinConditionItemValue(step, u"sku").value_or(QString()),
              .preDefineChatItems = PhrasesOf(number(u"item_id"), *phrases) });
    }
    for (const int id : ShopManager::instance->OwnedIn("CPB"))
        SetChatPackToBought(id);
    ApplyChatPackUsdPriceFromShopData();
}

PreDefineChatManager::PreDefineChatPack *PreDefineChatManager::Find(int packId)
{
    return EnumerableUtil::First(preDefineChatPacks, &PreDefineChatPack::id, packId);
}

bool PreDefineChatManager::IsChatPackSKU(const QString &sku) const
{
    return PriceOf(sku).has_value();
}

std::optional<int> PreDefineChatManager::PriceOf(const QString &sku) const
{
    const auto *pack = EnumerableUtil::First(preDefineChatPacks, &PreDefineChatPack::sku, sku);
    return pack && !sku.isEmpty() ? std::optional(pack->price) : std::nullopt;
}

void PreDefineChatManager::ApplyChatPackUsdPriceFromShopData()
{
    for (PreDefineChatPack &pack : preDefineChatPacks) {
        if (pack.sku.isEmpty() || pack.preDefineChatPaymentType != PreDefineChatPaymentType::Sku)
            continue;
        if (const VexaProductData *product = VexaPay::GetProductDataWithId(pack.sku))
            pack.usdPrice = product->price;
    }
}

void PreDefineChatManager::SelectChatPack(int packId)
{
    const PreDefineChatPack *pack = Find(packId);
    if (!pack || pack->isBought)
        return;
    PackShop::Ask(pack->verificationType, false, [this, packId] {
        const PreDefineChatPack pack = *Find(packId);
        pack.preDefineChatPaymentType == PreDefineChatPaymentType::Sku ? BuyChatPackWithHardMoney(pack)
                                                                       : BuyChatPackWithInGameMoney(pack);
    });
}

void PreDefineChatManager::BuyChatPackWithInGameMoney(const PreDefineChatPack &pack)
{
    using enum PreDefineChatPaymentType;
    const GamePrice price{ pack.preDefineChatPaymentType == Free ? 0 : pack.price,
                           pack.preDefineChatPaymentType == Ticket };
    if (pack.preDefineChatPaymentType == None || !price.CanPay())
        return;
    price.Pay(u"ChatPack_%1"_s.arg(pack.id));
    SaveBoughtItem(pack.id);
}

void PreDefineChatManager::BuyChatPackWithHardMoney(const PreDefineChatPack &pack)
{
    CurrentPackToBuyId = pack.id;
    if (pack.sku.isEmpty()) {
        qWarning("BuyChatPackWithHardMoney %d Error, SKU Is Null", pack.id);
        return;
    }
    PreDefineChatPackPurchasePayloadData data;
    data.PackId = pack.id;
    data.Price = pack.price;
    ShopManager::instance->BuyItem(pack.sku, ItemType::ChatPack, 0, -1,
                                   PurchasePayload::SerializePayload(PurchasePayloadType::ChatPack, data));
}

void PreDefineChatManager::GiveChatPackAfterPurchase(int chatPackId)
{
    CurrentPackToBuyId = -1;
    SaveBoughtItem(chatPackId);
}

void PreDefineChatManager::SetChatPackToBought(int id)
{
    if (PreDefineChatPack *pack = Find(id))
        pack->isBought = true;
}

void PreDefineChatManager::SaveBoughtItem(int packId)
{
    ShopManager::instance->KeepOwned("CPB", packId); // also if this version doesn't know it
    if (!Find(packId))
        return;
    SetChatPackToBought(packId);
    AudioManager::instance->PlayAudioEffect(AudioManager::buyItem);
    emit PacksChanged();
    emit PackBought(packId);
}

void PreDefineChatManager::AddToFavorite(int chatPackId, int chatItemId)
{
    Favorites.Add({ chatPackId, chatItemId });
}

PreDefineChatManager::PreDefineChatPack PreDefineChatManager::GetFavoriteChatsPack()
{
    PreDefineChatPack favorites{ .id = -1, .isBought = true };
    for (const auto &[packId, id] : Favorites.Most()) {
        const PreDefineChatPack *pack = Find(packId);
        const auto *phrase =
            pack ? EnumerableUtil::First(pack->preDefineChatItems, &PreDefineChatItem::id, id) : nullptr;
        if (phrase)
            favorites.preDefineChatItems.push_back(*phrase);
    }
    return favorites;
}

std::vector<PackToShow> PreDefineChatManager::PacksToShow()
{
    using enum PreDefineChatPaymentType;
    const auto things = [](const std::vector<PreDefineChatItem> &phrases) {
        std::vector<PackThing> shown;
        for (const PreDefineChatItem &phrase : phrases)
            shown.push_back({ .packId = phrase.packId, .id = phrase.id, .words = phrase.message });
        return shown;
    };
    std::multimap<std::tuple<bool, PreDefineChatPaymentType, int, int>, const PreDefineChatPack *> sorted;
    for (const PreDefineChatPack &pack : preDefineChatPacks)
        sorted.emplace(std::tuple(!pack.isBought, pack.preDefineChatPaymentType, -int(pack.verificationType),
                                  -pack.price),
                       &pack);
    std::vector<PackToShow> shown;
    if (const auto favorites = GetFavoriteChatsPack(); !favorites.preDefineChatItems.empty())
        shown.push_back(
            { .id = favorites.id, .isBought = true, .things = things(favorites.preDefineChatItems) });
    for (const auto &[place, sold] : sorted) {
        const PreDefineChatPack &pack = *sold;
        shown.push_back({ .id = pack.id,
                          .name = pack.name,
                          .isBought = pack.isBought,
                          .price = pack.preDefineChatPaymentType == Free ? 0 : pack.price,
                          .usdPrice = pack.usdPrice,
                          .currency = pack.preDefineChatPaymentType == Sku      ? PackToShow::Money
                                      : pack.preDefineChatPaymentType == Ticket ? PackToShow::Tickets
                                                                                : PackToShow::Coins,
                          .verificationType = pack.verificationType,
                          .things = things(pack.preDefineChatItems) });
    }
    return shown;
}

#include "moc_PreDefineChatManager.cpp"

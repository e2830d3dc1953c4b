#include "RewardTile.h"

#include "core/records/RewardRecords.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/NumberExtensionsUtil.h"
#include "look/Caption.h"
#include "platform/ui/Picture.h"
#include "shop/GiftKind.h"
#include "shop/stickers/StickerHelper.h"
#include "stage/pictures/RawImageHelper.h"

using namespace Qt::StringLiterals;

namespace {

enum class Form { Grouped, Plus, Plain, Alone, Art };

struct Looks {
    GiftRewardType type;
    Form form;
    const char *picture; // for rewards with an amount
    const char *en;
    const char *fa;
};

using enum GiftRewardType;

constexpr Looks All[] = {
    { coin, Form::Grouped, "tokens/coin", "Coins", "سکه" },
    { ticket, Form::Grouped, "tokens/ticket", "Tickets", "بلیت" },
    { ticket_donate, Form::Grouped, "tokens/ticket", "Donation tickets", "بلیت حامی" },
    { coin_donate, Form::Grouped, "tokens/coin", "Donation coins", "سکهٔ حامی" },
    { diamond, Form::Grouped, "tokens/gem", "Gems", "الماس" },
    { vip, Form::Plus, "badges/vip_plus", "VIP+ days", "روز VIP+" },
    { lucky, Form::Plus, "tokens/lucky", "Lucky cards", "کارت شانس" },
    { xp, Form::Plain, "tokens/xp", "Experience", "تجربه" },
    { cup, Form::Grouped, "tokens/cup", "Cups", "جام" },
    { green_verification, Form::Plus, "badges/green", "Green badge days", "روز تیک سبز" },
    { profile_visitor, Form::Plus, "icons/eye", "Visitor days", "روز بازدیدکننده" },
    { NormalSpin, Form::Alone, "icons/retry", "Free spin", "گردونهٔ رایگان" },
    { tournament_booster, Form::Alone, "icons/trophy", "Booster", "شتاب‌دهنده" },
    { avatar, Form::Art, "", "Avatar", "چهره" },
    { double_avatar, Form::Art, "", "Two avatars", "دو چهره" },
    { back_card, Form::Art, "", "Card back", "پشت کارت" },
    { front_card, Form::Art, "", "Card faces", "روی کارت" },
    { border, Form::Art, "", "Border", "قاب" },
    { sticker_pack, Form::Art, "", "Stickers", "استیکر" },
    { chamber_cup, Form::Art, "", "Cup of honour", "جام افتخار" },
    { souvenir, Form::Art, "", "Souvenir", "سوغاتی" },
    { music, Form::Art, "", "Music", "موسیقی" },
};

// Catalogues have a placeholder for items that they don't know.
Sprite Art(GiftRewardType type, int id)
{
    const GiftKind *kind = GiftKind::Of(type);
    return kind && kind->catalogue.picture ? kind->catalogue.picture(id) : Sprite();
}

QString Amount(Form form, const QString &value)
{
    switch (form) {
    case Form::Grouped:
        return u'+' + NumberExtensionsUtil::Grouped(value);
    case Form::Plus:
        return u'+' + value;
    case Form::Plain:
        return value;
    default:
        return {};
    }
}

}

Sprite RewardTile::PictureOf(const GiftPanelReward &reward)
{
    const Looks *looks = EnumerableUtil::First(All, &Looks::type, reward.giftRewardType);
    if (!looks)
        return {};
    return looks->form == Form::Art ? Art(looks->type, reward.value.section(u'-', 0, 0).toInt())
                                    : Sprite(QString::fromLatin1(looks->picture));
}

bool RewardTile::Show(const GiftPanelReward &reward)
{
    const Looks *looks = EnumerableUtil::First(All, &Looks::type, reward.giftRewardType);
    SetActive(looks && (looks->form != Form::Art || ShowPictures(reward)));
    if (!ActiveSelf())
        return false;
    if (looks->form != Form::Art) {
        picture->SetSource(QString::fromLatin1(looks->picture));
        second->SetActive(false);
    }
    InitSticker(looks->type == sticker_pack ? reward.value.toInt() : -1);
    ShowCover(reward);
    name->en = QString::fromUtf8(looks->en);
    name->fa = QString::fromUtf8(looks->fa);
    value->SetText(Amount(looks->form, reward.value));
    return true;
}

// Shows some of its stickers for the pack.
void RewardTile::InitSticker(int pack)
{
    const auto stickers = StickerHelper::Instance;
    stickerPack = pack;
    const auto *known = pack < 0 ? nullptr : stickers->Find(pack);
    const bool isHere = known && stickers->IsStickerPackLoaded(pack) && !known->stickerItems.empty();
    missing = known && !isHere;
    const auto some = isHere ? EnumerableUtil::PickRandom(known->stickerItems, third ? 3 : 1)
                             : std::vector<StickerHelper::Sticker>();
    if (isHere)
        picture->SetSource(some.front().sprite);
    third.SetActive(some.size() == 3);
    if (some.size() == 3) {
        second->SetActive(true);
        second->SetSource(some[1].sprite);
        third->SetSource(some[2].sprite);
    }
    if (!missing)
        return;
    if (!std::exchange(isListening, true))
        On(stickers, &StickerHelper::PacksChanged, [this] {
            if (missing)
                InitSticker(stickerPack);
        });
    stickers->DownloadStickerItemWithoutQueue(pack, true);
}

void RewardTile::ShowCover(const GiftPanelReward &reward)
{
    const GiftKind *kind = GiftKind::Of(reward.giftRewardType);
    const QString url =
        kind && kind->catalogue.cover ? kind->catalogue.cover(reward.value.toInt()) : QString();
    cover.SetActive(!url.isEmpty());
    if (!url.isEmpty())
        cover.Do([&](RawImageHelper &image) { image.SetImage(url); });
}

void RewardTile::DownloadSticker()
{
    StickerHelper::Instance->DownloadStickerItemWithoutQueue(stickerPack);
}

// The value is an id, or two ids separated by "-".
bool RewardTile::ShowPictures(const GiftPanelReward &reward)
{
    const QStringList ids = reward.value.split(u'-');
    const bool pair = reward.giftRewardType == double_avatar;
    std::vector<Sprite> sprites;
    for (const QString &text : ids) {
        bool isNumber = false;
        const int id = text.section(u'_', 0, 0).toInt(&isNumber); // a souvenir may be "12_anonymous"
        if (!isNumber)
            return false;
        sprites.push_back(Art(reward.giftRewardType, id));
    }
    if (sprites.size() != (pair ? 2 : 1))
        return false;
    picture->SetSprite(sprites.front());
    second->SetActive(pair);
    if (pair)
        second->SetSprite(sprites.back());
    return true;
}

#include "moc_RewardTile.cpp"

#include "PackCells.h"

#include "core/util/NumberExtensionsUtil.h"
#include "look/Caption.h"
#include "platform/ui/Picture.h"
#include "shop/PayUtil.h"
#include "shop/stickers/StickerHelper.h"

using namespace Qt::StringLiterals;

void PackThingButton::Show(const PackThing &thing)
{
    picture.Do([&](Picture &shown) { shown.SetSprite(thing.picture); });
    words.Do([&](Caption &label) { label.SetWords(thing.words); });
}

void PackStrip::Show(const std::vector<PackThing> &newThings)
{
    things = newThings;
    SetSource(this);
}

Ref<SceneObject> PackStrip::Cell(VirtualList &, int index)
{
    const auto cell = Reuse<PackThingButton>(thing);
    cell->Show(things.at(size_t(index)));
    return cell;
}

void PackOffer::Show(const PackToShow &pack, bool ofStickers)
{
    packId = pack.id;
    name->SetWords(pack.name);
    const QString number = QString::number(pack.things.size());
    count->SetWords(pack.things.empty() ? Words()
                    : ofStickers        ? Words{ number + u" stickers"_s, number + u" استیکر"_s }
                                        : Words{ number + u" phrases"_s, number + u" پیام"_s });
    price = pack.price == 0                      ? QString()
            : pack.currency == PackToShow::Money ? PayUtil::PriceText(pack.price, pack.usdPrice)
                                                 : NumberExtensionsUtil::Grouped(pack.price);
    currency = pack.currency == PackToShow::Coins     ? u"coin"_s
               : pack.currency == PackToShow::Tickets ? u"ticket"_s
                                                      : u""_s;
    badge = int(pack.verificationType);
    isBought = pack.isBought;
    isHere = pack.isHere;
    missed = false;
    strip->Show(pack.things);
}

void PackOffer::Download()
{
    missed = false;
    StickerHelper::Instance->DownloadStickerItemWithoutQueue(packId);
}

#include "moc_PackCells.cpp"

#include "PackDrawer.h"

#include "PackCells.h"
#include "core/text/LanguageManager.h"
#include "look/Caption.h"
#include "shop/stickers/PreDefineChatManager.h"
#include "shop/stickers/StickerHelper.h"
#include "social/chat/Chat.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr int Favorites = -1;

const Words NothingOwned{ u"None yet. Pick one below."_s, u"هنوز چیزی نداری. از پایین یکی بردار."_s };
const Words NothingSold{ u"You have them all!"_s, u"همه را داری!"_s };

struct Headings {
    Words favorites, bought, selling;
};

const Headings &HeadingsOf(PackDrawer::Kind kind)
{
    static const Headings stickers{ { u"Favourite stickers"_s, u"استیکرهای پراستفاده"_s },
                                    { u"Bought stickers"_s, u"استیکرهای خریده‌شده"_s },
                                    { u"Stickers for sale"_s, u"استیکرهای فروشی"_s } };
    static const Headings phrases{ { u"Favourite phrases"_s, u"پیام‌های پراستفاده"_s },
                                   { u"Bought phrases"_s, u"بسته‌های خریده‌شده"_s },
                                   { u"Phrases for sale"_s, u"بسته‌های فروشی"_s } };
    return kind == PackDrawer::Stickers ? stickers : phrases;
}

}

void PackDrawer::Created()
{
    const auto changed = [this] {
        if (ActiveSelf())
            RefreshData(VirtualList::Kept);
    };
    On(StickerHelper::Instance, &StickerHelper::PacksChanged, changed);
    On(PreDefineChatManager::Instance, &PreDefineChatManager::PacksChanged, changed);
    chat.Do([this](Chat &open) {
        On(Ref(&open), &Chat::MessageSent, [this] { Close(); });
    }); // closes, so that the message is visible
    const auto bought = [this](int packId) {
        if (ActiveSelf())
            GoToPack(packId); // its place has changed, because it is bought now
    };
    On(StickerHelper::Instance, &StickerHelper::PackBought, bought);
    On(PreDefineChatManager::Instance, &PreDefineChatManager::PackBought, bought);
    On(list, &ScrollView::Scrolled, [this](QVector2D) { FollowList(); });
    On(StickerHelper::Instance, &StickerHelper::DownloadMoves, [this](int packId, float share) {
        for (const auto &offer : list->FindAll<PackOffer>()) {
            if (offer->packId != packId)
                continue;
            offer->missed = share < 0;
            offer->share = qMax(0.f, share);
        }
    });
}

void PackDrawer::Open(Kind newKind)
{
    const bool closes = ActiveSelf() && kind == newKind;
    SetActive(!closes);
    if (closes)
        return;
    kind = newKind;
    chosenTab = 0;
    RefreshData(VirtualList::Begin);
}

// Lists the player's packs with their contents, and then those for sale.
void PackDrawer::RefreshData(VirtualList::Place place)
{
    packs = kind == Stickers ? StickerHelper::Instance->PacksToShow()
                             : PreDefineChatManager::Instance->PacksToShow();
    const Headings &headings = HeadingsOf(kind);
    const auto isFavorites = [](const PackToShow &pack) { return pack.id == Favorites; };
    const auto isSold = [](const PackToShow &pack) { return !pack.isBought; };
    rows.clear();
    int pack = 0;
    const int sold = int(std::ranges::find_if(packs, isSold) - packs.begin());
    for (; pack < sold; ++pack) {
        if (!packs[pack].isHere) {
            rows.push_back({ Row::Offer, pack }); // until it is downloaded
            continue;
        }
        rows.push_back(
            { Row::Heading, pack, 0, isFavorites(packs[pack]) ? headings.favorites : packs[pack].name });
        for (int first = 0; first < int(packs[pack].things.size()); first += PerLine())
            rows.push_back({ Row::Things, pack, first });
    }
    if (std::all_of(packs.begin(), packs.begin() + sold, isFavorites)) {
        rows.push_back({ Row::Heading, -1, 0, headings.bought });
        rows.push_back({ Row::Hint, -1, 0, NothingOwned });
    }
    rows.push_back({ Row::Heading, -1, 0, headings.selling });
    if (pack == int(packs.size()))
        rows.push_back({ Row::Hint, -1, 0, NothingSold });
    for (; pack < int(packs.size()); ++pack)
        rows.push_back({ Row::Offer, pack });
    if (place == VirtualList::Begin) {
        list->SetSource(this);
        tabs->SetSource(this);
    } else {
        list->Reload(place);
        tabs->Reload(place);
    }
}

void PackDrawer::GoToPack(int packId)
{
    const auto row = std::ranges::find_if(
        rows, [&](const Row &each) { return each.pack >= 0 && packs[each.pack].id == packId; });
    if (row == rows.end())
        return;
    ChooseTab(row->pack);
    isOnWay = true;
    list->JumpTo(int(row - rows.begin()), VirtualList::Before, 0, 0.2f, [this] { isOnWay = false; });
}

// Selects the tab of the first visible pack.
void PackDrawer::FollowList()
{
    for (int index = list->FirstLive(); !isOnWay && index >= 0 && index <= list->LastLive(); ++index) {
        const auto cell = list->LiveCell(index);
        if (!cell || rows.at(index).pack < 0 || cell->y() + cell->height() <= -list->content->y())
            continue;
        return ChooseTab(rows[index].pack);
    }
}

void PackDrawer::ChooseTab(int pack)
{
    if (pack == chosenTab)
        return;
    chosenTab = pack;
    tabs->JumpTo(pack, VirtualList::Middle, 0, 0.2f);
}

int PackDrawer::CellCount(const VirtualList &cells)
{
    return int(&cells == tabs.OrNull() ? packs.size() : rows.size());
}

float PackDrawer::CellSize(const VirtualList &cells, int index)
{
    if (&cells == tabs.OrNull())
        return kind == Phrases && packs.at(index).id != Favorites ? 200 : 92;
    switch (rows.at(index).type) {
    case Row::Things:
        return kind == Stickers ? 156 : 78;
    case Row::Offer:
        return kind == Stickers ? 252 : 200;
    default:
        return 50;
    }
}

Ref<SceneObject> PackDrawer::Cell(VirtualList &cells, int index)
{
    if (&cells == tabs.OrNull())
        return Tab(index);
    const Row &row = rows.at(index);
    if (row.type == Row::Things)
        return Line(packs.at(row.pack), row.first);
    if (row.type == Row::Offer)
        return Offer(packs.at(row.pack));
    const auto cell = cells.Reuse<SceneObject>(row.type == Row::Hint ? hint : heading);
    cell->FindAll<Caption>().at(0)->SetWords(row.words);
    return cell;
}

Ref<SceneObject> PackDrawer::Tab(int index)
{
    const auto tabCell = tabs->Reuse<PackTab>(tab);
    const PackToShow &pack = packs.at(index);
    tabCell->index = index;
    tabCell->name->SetWords(kind == Phrases ? pack.name : Words());
    tabCell->picture = pack.id == Favorites || pack.things.empty() ? QString() : pack.things.front().picture;
    tabCell->icon = pack.id == Favorites                      ? u"clock"_s
                    : pack.things.empty() && kind == Stickers ? u"chat"_s
                                                              : u""_s;
    tabCell->SetClick([this, id = pack.id] { GoToPack(id); });
    return tabCell;
}

Ref<SceneObject> PackDrawer::Line(const PackToShow &pack, int first)
{
    const auto line = list->Reuse<PackLine>(kind == Stickers ? stickers : phrases);
    for (int i = 0; i < int(line->things.size()); ++i) {
        const auto button = line->things[i];
        const bool isThere = first + i < int(pack.things.size());
        button->SetActive(isThere);
        if (!isThere)
            continue;
        const PackThing thing = pack.things[first + i];
        button->Show(thing);
        button->SetClick([this, thing] { kind == Stickers ? SelectSticker(thing) : SelectChat(thing); });
    }
    return line;
}

void PackDrawer::SelectSticker(const PackThing &sticker)
{
    StickerHelper::Instance->AddToFavorite(sticker.packId, sticker.id);
    chat.Do([&](Chat &open) { open.SendSticker(sticker.packId, sticker.id); });
    emit StickerChosen(sticker.packId, sticker.id);
}

void PackDrawer::SelectChat(const PackThing &phrase)
{
    PreDefineChatManager::Instance->AddToFavorite(phrase.packId, phrase.id);
    const QString text = LanguageManager::Choose(phrase.words.en, phrase.words.fa);
    chat.Do([&](Chat &open) { open.SendPreDefineChat(text); });
    emit PhraseChosen(text);
}

// A missing pack is downloaded when the player sees it.
Ref<SceneObject> PackDrawer::Offer(const PackToShow &pack)
{
    const auto cell = list->Reuse<PackOffer>(kind == Stickers ? stickerOffer : phraseOffer);
    cell->Show(pack, kind == Stickers);
    if (!pack.isHere)
        StickerHelper::Instance->QueueDownloadStickerPack(pack.id);
    cell->buy->SetClick([id = pack.id, ofStickers = kind == Stickers] {
        ofStickers ? StickerHelper::Instance->BuyPack(id)
                   : PreDefineChatManager::Instance->SelectChatPack(id);
    });
    return cell;
}

#include "moc_PackDrawer.cpp"

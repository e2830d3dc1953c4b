#include "PackDrawer.h"

#include "PackCells.h"
#include "PreDefineChatManager.h"
#include "StickerHelper.h"
#include "core/text/LanguageManager.h"
#include "look/Say.h"
#include "social/chat/Chat.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr int Favorites = -1;

struct Headings {
    Words favorites, bought, selling;
};

const Headings &HeadingsOf(PackDrawer::Kind kind)
{
    static const Headings stickers{ { u"Favorite Stickers"_s, u"استیکر های پر استفاده"_s },
                                    { u"Bought Stickers"_s, u"استیکر های خریداری شده"_s },
                                    { u"Selling Stickers"_s, u"استیکر های فروشی"_s } };
    static const Headings phrases{ { u"Favorite Chats"_s, u"پیام های پر استفاده"_s },
                                   { u"Bought Chats"_s, u"بسته های خریداری شده"_s },
                                   { u"Selling Chats"_s, u"بسته های فروشی"_s } };
    return kind == PackDrawer::Stickers ? stickers : phrases;
}

}

void PackDrawer::Created()
{
    const auto changed = [this] {
        if (ActiveSelf())
            Reload(VirtualList::Kept);
    };
    On(StickerHelper::Instance, &StickerHelper::PacksChanged, changed);
    On(PreDefineChatManager::Instance, &PreDefineChatManager::PacksChanged, changed);
    chat.Do([this](Chat &open) {
        On(Ref(&open), &Chat::MessageSent, [this] { Close(); });
    }); // he wants to see it
    const auto bought = [this](int packId) {
        if (ActiveSelf())
            GoToPack(packId); // it stands with his own now
    };
    On(StickerHelper::Instance, &StickerHelper::PackBought, bought);
    On(PreDefineChatManager::Instance, &PreDefineChatManager::PackBought, bought);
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
    Reload(VirtualList::Begin);
}

// What the player owns stands line by line under the pack's name, then comes what he could have.
void PackDrawer::Reload(VirtualList::Place place)
{
    packs = kind == Stickers ? StickerHelper::Instance->PacksToShow()
                             : PreDefineChatManager::Instance->PacksToShow();
    rows.clear();
    bool sells = false, owns = false;
    for (int pack = 0; pack < int(packs.size()); ++pack) {
        if (packs[pack].isBought) {
            owns |= packs[pack].id != Favorites;
            if (!packs[pack].isHere) {
                rows.push_back({ Row::Offer, pack, 0 }); // until it has been fetched
                continue;
            }
            rows.push_back({ Row::Heading, pack, 0 });
            for (int first = 0; first < int(packs[pack].things.size()); first += PerLine())
                rows.push_back({ Row::Things, pack, first });
            continue;
        }
        if (!std::exchange(sells, true)) {
            if (!owns) {
                rows.push_back({ Row::Nothing, pack, 0 });
                rows.push_back({ Row::Hint, pack, 0 });
            }
            rows.push_back({ Row::Selling, pack, 0 });
        }
        rows.push_back({ Row::Offer, pack, 0 });
    }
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
    const auto row = std::ranges::find_if(rows, [&](const Row &each) {
        return packs[each.pack].id == packId && (each.type == Row::Heading || each.type == Row::Offer);
    });
    if (row != rows.end())
        list->JumpTo(int(row - rows.begin()), VirtualList::Before, 0, 0.2f);
}

int PackDrawer::CellCount(const VirtualList &cells)
{
    return int(&cells == tabs.OrNull() ? packs.size() : rows.size());
}

float PackDrawer::CellSize(const VirtualList &cells, int index)
{
    if (&cells == tabs.OrNull())
        return 92;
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
    const PackToShow &pack = packs.at(row.pack);
    if (row.type == Row::Things)
        return Line(pack, row.first);
    if (row.type == Row::Offer)
        return Offer(pack);
    if (row.type == Row::Hint)
        return cells.Reuse<SceneObject>(hint);
    const auto cell = cells.Reuse<SceneObject>(heading);
    const Headings &headings = HeadingsOf(kind);
    cell->FindAll<Say>().at(0)->SetWords(row.type == Row::Selling   ? headings.selling
                                         : row.type == Row::Nothing ? headings.bought
                                         : pack.id == Favorites     ? headings.favorites
                                                                    : pack.name);
    return cell;
}

Ref<SceneObject> PackDrawer::Tab(int index)
{
    const auto tabCell = tabs->Reuse<PackTab>(tab);
    const PackToShow &pack = packs.at(index);
    tabCell->index = index;
    tabCell->icon = pack.id == Favorites                     ? u"clock"_s
                    : pack.things.empty() || kind == Phrases ? u"chat"_s
                                                             : u""_s;
    tabCell->picture = tabCell->icon.value().isEmpty() ? pack.things.front().picture : QString();
    tabCell->SetClick([this, index, id = pack.id] {
        chosenTab = index;
        GoToPack(id);
    });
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
        button->SetClick([this, thing] { Choose(thing); });
    }
    return line;
}

void PackDrawer::Choose(const PackThing &thing)
{
    if (kind == Stickers) {
        StickerHelper::Instance->AddToFavorite(thing.packId, thing.id);
        chat.Do([&](Chat &open) { open.SendSticker(thing.packId, thing.id); });
        emit StickerChosen(thing.packId, thing.id);
    } else {
        PreDefineChatManager::Instance->AddToFavorite(thing.packId, thing.id);
        const QString text = LanguageManager::Choose(thing.words.en, thing.words.fa);
        chat.Do([&](Chat &open) { open.SendPreDefineChat(text); });
        emit PhraseChosen(text);
    }
}

// One that isn't here yet is fetched as soon as the player sees it.
Ref<SceneObject> PackDrawer::Offer(const PackToShow &pack)
{
    const auto cell = list->Reuse<PackOffer>(kind == Stickers ? stickerOffer : phraseOffer);
    cell->Show(pack, kind == Stickers);
    if (!pack.isHere)
        StickerHelper::Instance->QueueDownloadStickerPack(pack.id);
    cell->buy->SetClick([id = pack.id, ofStickers = kind == Stickers] {
        ofStickers ? StickerHelper::Instance->BuyPack(id) : PreDefineChatManager::Instance->BuyPack(id);
    });
    return cell;
}

#include "moc_PackDrawer.cpp"

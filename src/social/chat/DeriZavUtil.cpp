#include "DeriZavUtil.h"

#include "ChatPayloads.h"
#include "MessageData.h"

#include "core/text/LanguageManager.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/NumberExtensionsUtil.h"
#include "look/NumberLabel.h"
#include "look/RichLabel.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/CategoryManager.h"
#include "online/play/lobby/CategoryModel.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "platform/services/OpenUrl.h"
#include "player/BasePlayer.h"
#include "shop/ShopPanel.h"
#include "shop/stickers/StickerHelper.h"
#include "social/messages/LetterText.h"
#include "stage/BackStack.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/Route.h"

#include <QUrl>

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

// A player who waits in a room can't open other pages.
bool IsHeldByRoom()
{
    const bool isHeld = VexaNetworkRealTime::InRoom();
    if (isHeld)
        Panels::instance->OpenErrorPanel(
            { u"You can't open this while you wait for a table"_s,
              u"تا منتظر میز هستی، این بخش باز نمی‌شود"_s });
    return isHeld;
}

// Another player has written the payload, so it may be invalid.
template <class Payload>
std::optional<Payload> Parsed(const QString &payload)
{
    try {
        return FromJson<Payload>(payload);
    } catch (const std::exception &problem) {
        qWarning("a message's payload can't be read: %s", problem.what());
        return std::nullopt;
    }
}

}

DeriZavMessageType DeriZavUtil::TypeOf(const QString &name)
{
    const auto type = EnumFrom<DeriZavMessageType>(name);
    return type && NameOf(*type) == name ? *type : DeriZavMessageType::None;
}

QString DeriZavUtil::TextOf(const MsgProperty &message)
{
    using enum DeriZavMessageType;
    const DeriZavMessageType type = message.DeriZavMessageType;
    if (type != None && type != RoomId)
        return type == PrivateMessage ? u""_s : LetterText(message.DeriZavMessage);
    const Words words = type == None ? Words() : GetDeriZavJoinRoomMessage(message.DeriZavPayload);
    return words.en.isEmpty() ? LanguageManager::Choose(
                                    u"Update the game to see this message"_s,
                                    u"برای دیدن این پیام، بازی را به‌روز کن"_s)
                              : LanguageManager::Choose(words.en, words.fa);
}

QString DeriZavUtil::ButtonOf(const MsgProperty &message)
{
    if (!HasButton(message))
        return u""_s;
    return message.DeriZavMessageType == DeriZavMessageType::RoomId && message.DeriZavbottonText.isEmpty()
               ? LanguageManager::Choose(u"Join"_s, u"بیا سر میز"_s)
               : LetterText(message.DeriZavbottonText);
}

// Empty for a map that this version doesn't have.
Words DeriZavUtil::GetDeriZavJoinRoomMessage(const QString &payload, bool isRich)
{
    const auto room = Parsed<DeriZavRoomPayload>(payload);
    const auto map = room ? OnlineUIManager::Instance->MapOf(room->GameMode) : nullptr;
    const CategoryModel *kind = map ? KindOf(map->mapType) : nullptr;
    if (!kind)
        return {};
    const auto coloured = [&](const QString &name) {
        return isRich ? u"<color=%1>%2</color>"_s.arg(kind->color.lighter().name(), RichLabel::Escaped(name))
                      : name;
    };
    Words words{ u"New table: %1, %2"_s.arg(coloured(kind->nameEn), map->name),
                 u"میز تازه: %1، %2"_s.arg(coloured(kind->nameFa), map->nameFa) };
    if (room->RoomFee > 0) {
        const QString fee = NumberExtensionsUtil::Grouped(room->RoomFee);
        words.en += u", entry %1"_s.arg(fee);
        words.fa += u"، ورودی "_s + NumberLabel::PersianDigits(fee);
    }
    return words;
}

const CategoryModel *DeriZavUtil::KindOf(MapType mapType)
{
    return EnumerableUtil::First(CategoryManager::Instance->categories, &CategoryModel::categoryType,
                                 mapType);
}

QString DeriZavUtil::KindPictureOf(const QString &payload)
{
    const auto room = Parsed<DeriZavRoomPayload>(payload);
    const auto map = room ? OnlineUIManager::Instance->MapOf(room->GameMode) : nullptr;
    const CategoryModel *kind = map ? KindOf(map->mapType) : nullptr;
    return kind ? LanguageManager::Choose(kind->iconEn.Name(), kind->iconFa.Name()) : QString();
}

std::optional<PlayerLook> DeriZavUtil::CreatorOf(const QString &payload)
{
    const auto room = Parsed<DeriZavRoomPayload>(payload);
    return room && room->CreatorPlayer ? std::optional(PlayerLook::Of(*room->CreatorPlayer)) : std::nullopt;
}

void DeriZavUtil::JoinRoomFromChat(const QString &payload)
{
    if (const auto room = Parsed<DeriZavRoomPayload>(payload))
        OnlineGameManager::Instance->PlayWithFriends({ .map = room->GameMode,
                                                       .room_id = room->RoomId,
                                                       .pass = room->Password,
                                                       .win_condition = room->WinCondition,
                                                       .room_fee = room->RoomFee,
                                                       .players_count = room->PlayersCount });
}

bool DeriZavUtil::HasButton(const MsgProperty &message)
{
    using enum DeriZavMessageType;
    const DeriZavMessageType type = message.DeriZavMessageType;
    if (type == RoomId) // only for a map that this version has
        return !GetDeriZavJoinRoomMessage(message.DeriZavPayload).en.isEmpty();
    return type == Url || type == Cinema || type == Shop || type == News;
}

void DeriZavUtil::Follow(DeriZavMessageType type, const QString &payload)
{
    if (payload.isEmpty() || IsHeldByRoom())
        return;
    switch (type) {
    case DeriZavMessageType::Url:
        return OpenLink(payload);
    case DeriZavMessageType::RoomId:
        return JoinRoomFromChat(payload);
    case DeriZavMessageType::Shop:
        return GoToShopFromChat(payload);
    case DeriZavMessageType::Cinema:
        if (const auto film = Parsed<DeriZavCinemaPayload>(payload))
            GoToCinemaFromChat(film->ContentId);
        return;
    case DeriZavMessageType::News:
        if (const auto news = Parsed<DeriZavNewsPayload>(payload))
            GoToCinemaFromChat(QString::number(news->ContentId));
        return;
    default:
        return;
    }
}

void DeriZavUtil::GoToShopFromChat(const QString &payload)
{
    const auto place = Parsed<DeriZavShopPayload>(payload);
    if (!place)
        return;
    const auto shop = ShopPanel::instance;
    BackStack::Open(shop->page, [&] { shop->OpenShopTapFromChat(place->TabIndex, place->Position); });
}

void DeriZavUtil::OpenLink(const QString &link)
{
    if (link.startsWith(u"http://"_s) || link.startsWith(u"https://"_s))
        OpenUrl::Open(QUrl(link));
    else if (link.startsWith(u"cinema://"_s))
        GoToCinemaFromChat(link.section(u"cinema://"_s, -1));
}

void DeriZavUtil::GoToCinemaFromChat(const QString &contentId)
{
    bool isNumber = false;
    contentId.toInt(&isNumber);
    if (isNumber && !IsHeldByRoom())
        Route::Go(Route::Film, contentId);
}

QString DeriZavUtil::StickerOf(const MsgProperty &message)
{
    return StickerHelper::Instance
        ->GetSticker(message.stickerPackObjectId.toInt(), message.stickerItemObjectId.toInt())
        .sprite;
}

#include "DeriZavUtil.h"

#include "ChatPayloads.h"
#include "MessageData.h"

#include "net/services/rooms/VexaNetworkRealTime.h"
#include "platform/Unbuilt.h"
#include "platform/services/OpenUrl.h"
#include "social/chat/stickers/StickerHelper.h"
#include "stage/Panels.h"

#include <QUrl>

using namespace Qt::StringLiterals;

DeriZavMessageType DeriZavUtil::TypeOf(const QString &name)
{
    const auto type = EnumFrom<DeriZavMessageType>(name);
    return type && NameOf(*type) == name ? *type : DeriZavMessageType::None;
}

QString DeriZavUtil::TextOf(const MsgProperty &message)
{
    return message.DeriZavMessage;
}

bool DeriZavUtil::HasButton(const MsgProperty &message)
{
    using enum DeriZavMessageType;
    const DeriZavMessageType type = message.DeriZavMessageType;
    return type == Url || type == RoomId || type == Cinema || type == Shop || type == News;
}

void DeriZavUtil::Follow(DeriZavMessageType type, const QString &payload)
{
    if (payload.isEmpty())
        return;
    if (VexaNetworkRealTime::InRoom())
        return Panels::instance->OpenErrorPanel(
            { u"Can't open this section in match making panel"_s,
              u"امکان باز کردن این بخش در صفحه جستجوی بازی وجود ندارد"_s });
    switch (type) {
    case DeriZavMessageType::Url:
        return OpenLink(payload);
    case DeriZavMessageType::RoomId:
        UNBUILT("OnlineGameManager::SelectGameMode");
        return;
    case DeriZavMessageType::Shop:
        UNBUILT("ShopManager::OpenShopTapFromChat");
        return;
    case DeriZavMessageType::Cinema:
    case DeriZavMessageType::News:
        UNBUILT("CinemaManager::ShowContent");
        return;
    default:
        return;
    }
}

void DeriZavUtil::OpenLink(const QString &link)
{
    if (link.startsWith(u"http://"_s) || link.startsWith(u"https://"_s))
        OpenUrl::Open(QUrl(link));
    else if (link.startsWith(u"cinema://"_s))
        Follow(DeriZavMessageType::Cinema, link.section(u"cinema://"_s, -1));
}

QString DeriZavUtil::StickerOf(const MsgProperty &message)
{
    return StickerHelper::Instance
        ->GetSticker(message.stickerPackObjectId.toInt(), message.stickerItemObjectId.toInt())
        .sprite;
}

#pragma once

#include "core/records/MapType.h"
#include "core/records/ModelTypes.h"
#include "look/Words.h"
#include "platform/Task.h"

#include <QString>

#include <optional>

struct CategoryModel;
struct MsgProperty;
struct PlayerLook;

// Messages of the game itself, whose buttons lead into rooms, the shop and the film feed; and links in texts.
class DeriZavUtil {
public:
    // By its name alone: a number is none.
    static DeriZavMessageType TypeOf(const QString &name);
    static QString TextOf(const MsgProperty &message);
    static QString ButtonOf(const MsgProperty &message);
    static bool HasButton(const MsgProperty &message);
    // Whatever the payload is: somebody else has written it.
    static void Follow(DeriZavMessageType type, const QString &payload);
    // For a RichLabel with the colour of the table's kind.
    static Words GetDeriZavJoinRoomMessage(const QString &payload, bool isRich = false);
    static std::optional<PlayerLook> CreatorOf(const QString &payload); // who has opened the room
    static QString KindPictureOf(const QString &payload);               // of the room's table
    static void JoinRoomFromChat(const QString &payload);
    static void GoToShopFromChat(const QString &payload);
    static void OpenLink(const QString &link);
    static void GoToCinemaFromChat(const QString &contentId);

    static QString StickerOf(const MsgProperty &message);

private:
    static const CategoryModel *KindOf(MapType mapType); // of tables; null for none
};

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

// System messages, whose buttons open rooms, the shop and the feed, and links in texts.
class DeriZavUtil {
public:
    // Only accepts names, not numbers.
    static DeriZavMessageType TypeOf(const QString &name);
    static QString TextOf(const MsgProperty &message);
    static QString ButtonOf(const MsgProperty &message);
    static bool HasButton(const MsgProperty &message);
    // The payload may be invalid, because another player has written it.
    static void Follow(DeriZavMessageType type, const QString &payload);
    // With `isRich`, for a RichLabel with the colour of the table's type.
    static Words GetDeriZavJoinRoomMessage(const QString &payload, bool isRich = false);
    static std::optional<PlayerLook> CreatorOf(const QString &payload); // the player who has created the room
    static QString KindPictureOf(const QString &payload);               // for the type of the room's table
    static void JoinRoomFromChat(const QString &payload);
    static void GoToShopFromChat(const QString &payload);
    static void OpenLink(const QString &link);
    static void GoToCinemaFromChat(const QString &contentId);

    static QString StickerOf(const MsgProperty &message);

private:
    static const CategoryModel *KindOf(MapType mapType); // null for unknown types of tables
};

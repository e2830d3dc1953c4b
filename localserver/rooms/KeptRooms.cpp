#include "KeptRooms.h"

#include "localserver/Database.h"

using namespace Server;

namespace {

const Tables tables("rooms", { "CREATE TABLE rooms (id TEXT PRIMARY KEY, room JSON, gone JSON)",
                               "CREATE TABLE roomProperties (room TEXT, name TEXT, value TEXT,"
                               " PRIMARY KEY (room, name)) WITHOUT ROWID",
                               "ALTER TABLE rooms ADD COLUMN lock TEXT" });

struct Property {
    QString room, name, value;

    void Fields(FieldList &list) { list("room", room)("name", name)("value", value); }
};

// If a game can't be stored, it goes on without that.
void Write(const std::function<void()> &job)
{
    try {
        Database::AllOrNothing(job);
    } catch (const std::exception &failure) {
        qWarning("a room can't be stored: %s", failure.what());
    }
}

}

KeptRooms::KeptRooms(EdgeRooms &rooms)
{
    rooms.Keeper = this;
    for (KeptRoom &kept : Database::All<KeptRoom>("SELECT * FROM rooms")) {
        EdgeRooms::Properties properties;
        for (const auto &each :
             Database::All<Property>("SELECT * FROM roomProperties WHERE room = ?", kept.id))
            properties.emplace(each.name, each.value);
        kept.room.Properties = std::move(properties);
        if (!rooms.GoOn(kept))
            Drop(kept.id);
    }
}

void KeptRooms::Keep(const KeptRoom &room)
{
    Write([&] { Database::Put("rooms", room); });
}

void KeptRooms::KeepProperties(const QString &roomId, const EdgeRooms::Properties &changed)
{
    Write([&] {
        for (const auto &[name, value] : changed)
            Database::Put("roomProperties", Property{ roomId, name, value });
    });
}

void KeptRooms::Drop(const QString &roomId)
{
    Write([&] {
        Database::Run("DELETE FROM rooms WHERE id = ?", roomId);
        Database::Run("DELETE FROM roomProperties WHERE room = ?", roomId);
    });
}

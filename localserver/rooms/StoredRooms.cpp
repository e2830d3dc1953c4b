#include "StoredRooms.h"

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

StoredRooms::StoredRooms(EdgeRooms &rooms)
{
    rooms.Storage = this;
    for (StoredRoom &kept : Database::All<StoredRoom>("SELECT * FROM rooms")) {
        EdgeRooms::Properties properties;
        for (const auto &each :
             Database::All<Property>("SELECT * FROM roomProperties WHERE room = ?", kept.id))
            properties.emplace(each.name, each.value);
        kept.room.Properties = std::move(properties);
        if (!rooms.Restore(kept))
            Drop(kept.id);
    }
}

void StoredRooms::Save(const StoredRoom &room)
{
    Write([&] { Database::Put("rooms", room); });
}

void StoredRooms::SaveProperties(const QString &roomId, const EdgeRooms::Properties &changed)
{
    Write([&] {
        for (const auto &[name, value] : changed)
            Database::Put("roomProperties", Property{ roomId, name, value });
    });
}

void StoredRooms::Drop(const QString &roomId)
{
    Write([&] {
        Database::Run("DELETE FROM rooms WHERE id = ?", roomId);
        Database::Run("DELETE FROM roomProperties WHERE room = ?", roomId);
    });
}

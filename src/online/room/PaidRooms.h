#pragma once

#include "core/store/Stored.h"

// The last rooms that the player has paid for. He can return to them without paying again, even after a
// restart.
class PaidRooms {
public:
    explicit PaidRooms(const char *key) : ids(key, "", StoredWhere::DeviceOnly) {}

    bool Contains(const QString &roomId) const;
    void Add(const QString &roomId);

private:
    Stored<QString> ids;
};

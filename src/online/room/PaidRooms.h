#pragma once

#include "core/store/Stored.h"

// The last rooms where the player has paid. He may come back to each of them, also after a restart.
class PaidRooms {
public:
    explicit PaidRooms(const char *key) : ids(key, "", StoredWhere::DeviceOnly) {}

    bool Contains(const QString &roomId) const;
    void Add(const QString &roomId);

private:
    Stored<QString> ids;
};

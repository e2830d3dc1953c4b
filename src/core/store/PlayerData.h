#pragma once

#include <QStringList>

// Stores the player's own state. It is uploaded with his profile, and downloaded to his next device.
class PlayerData {
public:
    // The player's id on the server, which others see, too. Empty until he has an account.
    static QString OwnId();

    static void Save(const QString &key, const QString &value);
    static void Save(const QString &key, int value);
    static void Save(const QString &key, double value);
    static void Save(const QString &key, bool value); // read back as 1 or 0
    template <class Character>
    static void Save(const QString &key, const Character *) = delete; // would be converted to bool

    // All saved values as a JSON object of texts. Built at each call.
    static QString SaveData();
    // Loads such an object. Values are also readable as the number or flag that they look like. Excluded keys
    // aren't changed.
    static void InitialPrefsFromJson(const QString &json, const QStringList &excludekeys = {});
};

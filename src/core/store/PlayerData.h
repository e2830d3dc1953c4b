#pragma once

#include <QStringList>

// The door through which the player's own state is kept. What is saved here also travels with him: to the
// server with his profile, and from there to his next device.
class PlayerData {
public:
    // Who he is, to the server and to all others. Empty until he has an account.
    static QString OwnId();

    static void Save(const QString &key, const QString &value);
    static void Save(const QString &key, int value);
    static void Save(const QString &key, double value);
    static void Save(const QString &key, bool value); // read back as 1 or 0
    template <class Character>
    static void Save(const QString &key, const Character *) = delete; // it would be taken for a flag

    // Everything that was saved, as a JSON object of texts. Built when asked for.
    static QString SaveData();
    // Takes over such an object. Each value becomes the number or flag that it looks like, and stays the text
    // it was. The excluded keys stay as they are.
    static void InitialPrefsFromJson(const QString &json, const QStringList &excludekeys = {});
};

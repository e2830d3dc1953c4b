#pragma once

#include <QString>

#include <map>

class Task;

// What the player's device remembers: whole numbers, decimal numbers and texts under case-sensitive keys.
// What is written in one frame is kept as one: however the game ends, the file holds all of it or nothing. So
// what belongs together, a price and what it buys, only has to be written without a wait between.
// The file belongs to its owner alone.
class Preferences {
public:
    static int Int(const QString &key, int standard = 0);
    static float Float(const QString &key, float standard = 0);
    // A number that was stored as a text, "0012", is that text.
    static QString Text(const QString &key, const QString &standard = {});
    static bool Has(const QString &key);

    static void SetInt(const QString &key, int value);
    static void SetFloat(const QString &key, float value);
    static void SetText(const QString &key, const QString &value);

    // For what travels with the player to his other devices. It keeps what the value looked like beside what
    // it is: Int gives 12, Text gives "0012".
    static void SaveInt(const QString &key, int value, const QString &original);
    static void SaveFloat(const QString &key, float value, const QString &original);
    static void SaveText(const QString &key, const QString &value);
    static std::map<QString, QString> Saved();

    static void Remove(const QString &key);
    static void RemoveAll();

    // False while the disk is full or the file can't be used. What is written then follows as soon as it can.
    static bool AreKept();
    // Lasts until what has been written so far is on the disk.
    static Task UntilKept();
    // Another game that is running has them: this one can only read.
    static bool AreTaken();
    static void EndFrame();
    // Waits until everything is on the disk.
    static void Flush();

    // Where they are kept, before the first use; tests keep theirs in memory (an empty path).
    static void Open(const QString &path);
};

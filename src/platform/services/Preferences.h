#pragma once

#include <QString>

#include <map>

class Task;

// The device's storage: integers, floats and texts, by case-sensitive keys. All changes of a frame are saved
// in one transaction, even if the game is killed. So values that belong together, such as a price and the
// purchased item, must be written without a co_await in between. Only the user can read the file.
class Preferences {
public:
    static int Int(const QString &key, int standard = 0);
    static float Float(const QString &key, float standard = 0);
    // A number that was saved as the text "0012" is returned like that.
    static QString Text(const QString &key, const QString &standard = {});
    static bool Has(const QString &key);

    static void SetInt(const QString &key, int value);
    static void SetFloat(const QString &key, float value);
    static void SetText(const QString &key, const QString &value);

    // For values in the save that is uploaded to the server. They keep their original text: Int returns 12,
    // Text returns "0012".
    static void SaveInt(const QString &key, int value, const QString &original);
    static void SaveFloat(const QString &key, float value, const QString &original);
    static void SaveText(const QString &key, const QString &value);
    static std::map<QString, QString> Saved();

    static void Remove(const QString &key);
    static void RemoveAll();

    // False if the disk is full, or the file can't be written. Changes are then written as soon as possible.
    static bool AreSaved();
    // Waits until all changes so far are saved.
    static Task UntilSaved();
    // Another running game has locked the file, so this one can only read it.
    static bool AreLocked();
    static void EndFrame();
    // Waits until everything is on the disk.
    static void Flush();

    // Sets the file, before the first use. With an empty path, tests store everything in memory.
    static void Open(const QString &path);
};

#pragma once

#include "platform/records/Record.h"

namespace Server {

class Refusal;

struct Ban {
    QString reason;
    QString reasonEn;
    QString type = "online_ban";
    qint64 until = 0; // seconds since 1970; 0 means forever

    // The player may still play, but not chat publicly.
    bool IsForTalkOnly() const
    {
        return type == u"mute_chat" || type == u"disable_chat" || type == u"mute_full";
    }
    void Fields(auto &list) { list("reason", reason)("reason_en", reasonEn)("type", type)("until", until); }
};

// The sender of a request.
struct Player {
    QString id;
    bool administrator = false;
    Nullable<Ban> ban;

    bool IsRestricted() const; // restricted in any way
    bool IsBanned() const { return IsRestricted() && !ban->IsForTalkOnly(); }
    Refusal WhyBanned() const;
    void Fields(auto &list) { list("id", id)("administrator", administrator)("ban", ban); }
};

// Each feature keeps its own data about a player in its own tables.
struct Account : Player {
    QString device;
    QString inviteCode;
    QString registered;
    QString phone;
    int invited = 0;
    QString save;
    int saves = 0;     // counts the changes of the save
    QString exposed;   // what other players see
    int returning = 0; // the save that the device had when its session ended; its next session starts with it

    void Fields(FieldList &list);
};

// All accounts and their sessions. Device ids and tokens serve as passwords, so only their hashes are stored.
class Accounts {
public:
    static Nullable<Account> WithId(const QString &id);
    static Nullable<Account> WithDevice(const QString &device);
    static Nullable<Player> WithToken(const QString &token); // null for an ended session
    static Account Add(const QString &device);
    static void Save(const Account &account);
    // Also removes the player's rows in features' tables that refer to accounts(id) ON DELETE CASCADE.
    static void Remove(const QString &id);

    // Starts a session for a device at this address, and returns its token.
    static QString LogIn(const Account &account, const QString &address = QStringLiteral("127.0.0.1"));
    static void UpdateAddress(const QString &token, const QString &address); // after each request
    static bool IsLoggedIn(const QString &id, const QString &address);       // and not banned
    // The number of the save that this device has. Only a newer one is sent to it.
    static int SaveOf(const QString &token);
    static void SetSaveOf(const QString &token, int save);
    // The session has ended, but its device keeps its save and will log in again.
    static void ExpectLogin(const QString &token);
    static QString Fingerprint(const QString &secret);
    static QString NewSecret();

    // From now on the account belongs to the device of another account, which is left without one. Its
    // earlier sessions end, and their devices are told why.
    static void Move(const QString &id, const QString &toDeviceOf);
    static bool HasMoved(const QString &token);
};

}

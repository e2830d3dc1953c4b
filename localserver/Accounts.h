#pragma once

#include "platform/records/Record.h"

namespace Server {

class Refusal;

struct Ban {
    QString reason;
    QString reasonEn;
    QString type = "online_ban";
    qint64 until = 0; // seconds since 1970; 0 is for good

    // He may play, but not talk to everybody.
    bool IsForTalkOnly() const
    {
        return type == u"mute_chat" || type == u"disable_chat" || type == u"mute_full";
    }
    void Fields(auto &list) { list("reason", reason)("reason_en", reasonEn)("type", type)("until", until); }
};

// Who asks for something.
struct Player {
    QString id;
    bool administrator = false;
    Nullable<Ban> ban;

    bool IsRestricted() const; // in whatever way
    bool IsBanned() const { return IsRestricted() && !ban->IsForTalkOnly(); }
    Refusal WhyBanned() const;
    void Fields(auto &list) { list("id", id)("administrator", administrator)("ban", ban); }
};

// What a feature knows of a player besides stands in a table of its own.
struct Account : Player {
    QString device;
    QString inviteCode;
    QString registered;
    QString phone;
    int invited = 0;
    QString save;
    int saves = 0;     // counts the changes of the save
    QString exposed;   // what other players see
    int returning = 0; // the save of a device whose session has ended, for its next one

    void Fields(FieldList &list);
};

// The players whom the server knows, and the devices that are logged in. Device ids and tokens serve as
// passwords: only their fingerprints are stored.
class Accounts {
public:
    static Nullable<Account> WithId(const QString &id);
    static Nullable<Account> WithDevice(const QString &device);
    static Nullable<Player> WithToken(const QString &token); // of a session that goes on
    static Account Add(const QString &device);
    static void Keep(const Account &account);
    // With all that features keep of the player, where their tables refer to accounts(id) ON DELETE CASCADE.
    static void Remove(const QString &id);

    // The token of a new session, with a device at this address.
    static QString LogIn(const Account &account, const QString &address = QStringLiteral("127.0.0.1"));
    static void Meet(const QString &token, const QString &address);    // where the device is now
    static bool IsLoggedIn(const QString &id, const QString &address); // and not banned
    // The save that the session's device has. It is told of another one only.
    static int SaveOf(const QString &token);
    static void SetSaveOf(const QString &token, int save);
    // The device will log in anew, and has its save still.
    static void ExpectAgain(const QString &token);
    static QString Fingerprint(const QString &secret);
    static QString NewSecret();

    // From now on the account is played on the device of another one, which loses it. Its earlier sessions
    // are told that it has moved.
    static void Move(const QString &id, const QString &toDeviceOf);
    static bool HasMoved(const QString &token);
};

}

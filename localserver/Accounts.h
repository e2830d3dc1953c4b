#pragma once

#include "platform/records/Record.h"

// The form in which the API tells dates.
QString ServerTime();

// Something that an account holds for some days.
struct Subscription {
    int type = 0;
    qint64 until = 0; // seconds since 1970

    int Days() const; // that are left, begun ones included
    void Extend(int days);
    void Fields(FieldList &list) { list("type", type)("until", until); }
};

struct Ban {
    QString reason;
    QString reasonEn;
    QString type = "online_ban";
    qint64 until = 0; // 0 is for good

    void Fields(FieldList &list)
    {
        list("reason", reason)("reason_en", reasonEn)("type", type)("until", until);
    }
};

// A device that is logged in. It is told of the save only when that isn't the one it has.
struct Session {
    QString token;
    int save = 0;
    bool ended = false;

    void Fields(FieldList &list) { list("token", token)("save", save)("ended", ended); }
};

struct Account {
    QString id;
    QString device;
    QString inviteCode;
    QString registered;
    QString phone;
    int invited = 0;
    bool administrator = false;
    QString save;
    int saves = 0;   // counts the changes of the save
    QString exposed; // what other players see
    Subscription vip, verification;
    Nullable<Ban> ban;
    std::vector<Session> sessions;
    int returning = 0; // the save of a device whose session has ended, for its next one

    Session &SessionOf(const QString &token);
    bool IsBanned() const;
    void Fields(FieldList &list);
};

// All accounts, kept in one file. Device ids and tokens serve as passwords: only their fingerprints are
// stored.
class Accounts {
public:
    explicit Accounts(const QString &folder);

    Account *WithId(const QString &id);
    Account *WithDevice(const QString &device);
    Account *WithToken(const QString &token); // of a session that goes on
    Account &Add(const QString &device);
    void Remove(const QString &id);
    // The token of a new session.
    QString LogIn(Account &account);
    // The device will log in anew, and has its save still.
    void ExpectAgain(const QString &token);
    void Keep() const;

private:
    QString file;
    std::map<QString, Account> accounts;
};

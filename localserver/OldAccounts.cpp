#include "OldAccounts.h"

#include "Accounts.h"
#include "Database.h"
#include "api/Subscriptions.h"

#include <QDir>

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

struct OldSession {
    QString token;
    int save = 0;
    bool ended = false;

    void Fields(FieldList &list) { list("token", token)("save", save)("ended", ended); }
};

struct OldAccount : Account {
    Subscription vip, verification;
    std::vector<OldSession> sessions;

    void Fields(FieldList &list)
    {
        Account::Fields(list);
        list("vip", vip)("verification", verification)("sessions", sessions);
    }
};

void Take(const QString &text)
{
    for (auto &[id, account] : FromJson<std::map<QString, OldAccount>>(text)) {
        Accounts::Save(account);
        account.vip.Save(id, u"vip"_s);
        account.verification.Save(id, u"verification"_s);
        for (const auto &[token, save, ended] : account.sessions)
            Database::Run("INSERT OR REPLACE INTO sessions (token, player, save, ended) VALUES (?, ?, ?, ?)",
                          token, id, save, ended);
    }
}

}

void Server::ImportOldAccounts(const QString &folder)
{
    QFile file(QDir(folder).filePath(u"accounts.json"_s));
    if (!file.open(QIODevice::ReadOnly))
        return;
    QString name = file.fileName() + u".taken"_s;
    try {
        Database::AllOrNothing([&] { Take(QString::fromUtf8(file.readAll())); });
    } catch (const std::exception &damage) {
        name = file.fileName() + u".damaged"_s;
        qWarning("the old accounts can't be read; they are kept in accounts.json.damaged: %s", damage.what());
    }
    QFile::remove(name);
    file.rename(name);
}

#include "Accounts.h"

#include "Database.h"
#include "Operations.h"
#include "Times.h"

#include <QCryptographicHash>
#include <QRandomGenerator>

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

constexpr int MaxSessions = 5;

const Tables tables("accounts",
                    { "CREATE TABLE accounts (id TEXT PRIMARY KEY, administrator INTEGER, ban JSON, "
                      "device TEXT UNIQUE, invite_code TEXT, registered TEXT, phone TEXT, invited INTEGER, "
                      "save TEXT, saves INTEGER, exposed TEXT, \"returning\" INTEGER)",
                      "CREATE TABLE sessions (token TEXT PRIMARY KEY, "
                      "player TEXT REFERENCES accounts(id) ON DELETE CASCADE, save INTEGER, ended INTEGER)",
                      "CREATE INDEX sessions_of_player ON sessions (player)",
                      "ALTER TABLE sessions ADD COLUMN address TEXT",
                      "ALTER TABLE sessions ADD COLUMN moved INTEGER DEFAULT 0",
                      "CREATE INDEX accounts_with_phone ON accounts (phone)",
                      "CREATE INDEX administrators ON accounts (id) WHERE administrator" });
}

bool Player::IsRestricted() const
{
    return ban && (!ban->until || ban->until > Now());
}

Refusal Player::WhyBanned() const
{
    const nlohmann::json why = { { "banned", true },
                                 { "client_id", id.toStdString() },
                                 { "reason", ban->reason.toStdString() },
                                 { "reason_en", ban->reasonEn.toStdString() },
                                 { "ban_type", ban->type.toStdString() } };
    return { 403, QString::fromStdString(why.dump()) };
}

void Account::Fields(FieldList &list)
{
    Player::Fields(list);
    list("device", device)("invite_code", inviteCode)("registered", registered)("phone", phone);
    list("invited", invited)("save", save)("saves", saves)("exposed", exposed)("returning", returning);
}

QString Accounts::Fingerprint(const QString &secret)
{
    return QString::fromLatin1(QCryptographicHash::hash(secret.toUtf8(), QCryptographicHash::Sha256).toHex());
}

QString Accounts::NewSecret()
{
    std::array<quint32, 8> words;
    QRandomGenerator::system()->fillRange(words.data(), words.size());
    return QString::fromLatin1(
        QByteArray::fromRawData(reinterpret_cast<char *>(words.data()), sizeof words).toHex());
}

Nullable<Account> Accounts::WithId(const QString &id)
{
    return Database::One<Account>("SELECT * FROM accounts WHERE id = ?", id);
}

Nullable<Account> Accounts::WithDevice(const QString &device)
{
    return Database::One<Account>("SELECT * FROM accounts WHERE device = ?", Fingerprint(device));
}

Nullable<Player> Accounts::WithToken(const QString &token)
{
    return Database::One<Player>("SELECT id, administrator, ban FROM accounts JOIN sessions ON player = id "
                                 "WHERE token = ? AND NOT ended",
                                 Fingerprint(token));
}

Account Accounts::Add(const QString &device)
{
    Account account;
    do {
        account.id = QString::number(QRandomGenerator::global()->bounded(10'000'000, 100'000'000));
    } while (WithId(account.id));
    account.device = Fingerprint(device);
    account.inviteCode = NewSecret().first(8).toUpper();
    account.registered = DateText();
    Save(account);
    return account;
}

void Accounts::Save(const Account &account)
{
    Database::Put("accounts", account);
}

void Accounts::Remove(const QString &id)
{
    Database::Run("DELETE FROM accounts WHERE id = ?", id);
}

QString Accounts::LogIn(const Account &account, const QString &address)
{
    const QString token = NewSecret();
    Database::Run("INSERT INTO sessions (token, player, save, ended, address) VALUES (?, ?, ?, 0, ?)",
                  Fingerprint(token), account.id, account.returning, address);
    // Ended sessions are kept for a while, so that ExpectLogin() still works for their devices.
    static constexpr const char *OlderThan =
        "player = ? AND NOT moved AND rowid NOT IN "
        "(SELECT rowid FROM sessions WHERE player = ? ORDER BY rowid DESC LIMIT ?)";
    static const QByteArray end = QByteArray("UPDATE sessions SET ended = 1 WHERE ") + OlderThan;
    static const QByteArray forget = QByteArray("DELETE FROM sessions WHERE ") + OlderThan;
    Database::Run(end, account.id, account.id, MaxSessions);
    Database::Run(forget, account.id, account.id, 2 * MaxSessions);
    return token;
}

void Accounts::UpdateAddress(const QString &token, const QString &address)
{
    const QString fingerprint = Fingerprint(token);
    const auto known = Database::One<QString>("SELECT address FROM sessions WHERE token = ?", fingerprint);
    if (known && *known != address)
        Database::Run("UPDATE sessions SET address = ? WHERE token = ?", address, fingerprint);
}

bool Accounts::IsLoggedIn(const QString &id, const QString &address)
{
    const auto known =
        Database::One<Player>("SELECT id, administrator, ban FROM accounts JOIN sessions ON player = id "
                              "WHERE id = ? AND address = ? AND NOT ended",
                              id, address);
    return known && !known->IsBanned();
}

int Accounts::SaveOf(const QString &token)
{
    return *Database::One<int>("SELECT save FROM sessions WHERE token = ?", Fingerprint(token));
}

void Accounts::SetSaveOf(const QString &token, int save)
{
    Database::Run("UPDATE sessions SET save = ? WHERE token = ?", save, Fingerprint(token));
}

void Accounts::ExpectLogin(const QString &token)
{
    Database::Run(
        "UPDATE accounts SET \"returning\" = sessions.save FROM sessions WHERE player = id AND token = ?",
        Fingerprint(token));
}

void Accounts::Move(const QString &id, const QString &toDeviceOf)
{
    const Account other = *WithId(toDeviceOf);
    if (other.device.isEmpty() || id == toDeviceOf) // already moved
        return;
    Database::Run("UPDATE accounts SET device = NULL WHERE id = ?", toDeviceOf);
    Database::Run("UPDATE accounts SET device = ?, \"returning\" = 0 WHERE id = ?", other.device, id);
    Database::Run("UPDATE sessions SET ended = 1, moved = 1 WHERE player = ?", id);
}

bool Accounts::HasMoved(const QString &token)
{
    return !Database::All<int>("SELECT 1 FROM sessions WHERE token = ? AND moved", Fingerprint(token))
                .empty();
}

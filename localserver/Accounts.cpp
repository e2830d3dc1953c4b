#include "Accounts.h"

#include <QCryptographicHash>
#include <QDir>
#include <QRandomGenerator>
#include <QSaveFile>

using namespace Qt::StringLiterals;

namespace {

constexpr size_t MostSessions = 5;
constexpr qint64 Day = 24 * 60 * 60;

QString Fingerprint(const QString &secret)
{
    return QString::fromLatin1(QCryptographicHash::hash(secret.toUtf8(), QCryptographicHash::Sha256).toHex());
}

QString NewSecret()
{
    std::array<quint32, 8> words;
    QRandomGenerator::system()->fillRange(words.data(), words.size());
    return QString::fromLatin1(
        QByteArray::fromRawData(reinterpret_cast<char *>(words.data()), sizeof words).toHex());
}

}

QString ServerTime()
{
    return QDateTime::currentDateTimeUtc().toString(u"MM/dd/yyyy HH:mm:ss"_s);
}

int Subscription::Days() const
{
    return int(qMax(qint64(0), (until - QDateTime::currentSecsSinceEpoch() + Day - 1) / Day));
}

void Subscription::Extend(int days)
{
    until = qMax(until, QDateTime::currentSecsSinceEpoch()) + qBound(0, days, 3660) * Day;
}

Session &Account::SessionOf(const QString &token)
{
    const auto found = std::ranges::find(sessions, Fingerprint(token), &Session::token);
    if (found == sessions.end())
        throw std::out_of_range("not a session of this account");
    return *found;
}

bool Account::IsBanned() const
{
    return ban && (!ban->until || ban->until > QDateTime::currentSecsSinceEpoch());
}

void Account::Fields(FieldList &list)
{
    list("id", id)("device", device)("invite_code", inviteCode)("registered", registered)("phone", phone);
    list("invited", invited)("administrator", administrator)("save", save)("saves", saves)("exposed",
                                                                                           exposed);
    list("vip", vip)("verification", verification)("ban", ban)("sessions", sessions);
    list("returning", returning);
}

Accounts::Accounts(const QString &folder) : file(QDir(folder).filePath(u"accounts.json"_s))
{
    QDir().mkpath(folder);
    QFile kept(file);
    if (!kept.open(QIODevice::ReadOnly))
        return;
    try {
        accounts = FromJson<std::map<QString, Account>>(QString::fromUtf8(kept.readAll()));
    } catch (const RecordError &damage) {
        qWarning("the accounts can't be read, they are kept as accounts.json.damaged: %s", damage.what());
        QFile::remove(file + u".damaged"_s);
        kept.rename(file + u".damaged"_s);
    }
}

void Accounts::Keep() const
{
    const QByteArray text = ToJson(accounts).toUtf8();
    QSaveFile target(file);
    const bool kept = target.open(QIODevice::WriteOnly) &&
                      target.setPermissions(QFile::ReadOwner | QFile::WriteOwner) &&
                      target.write(text) == text.size() && target.commit();
    if (!kept)
        qWarning("the accounts can't be written: %s", qPrintable(target.errorString()));
}

Account *Accounts::WithId(const QString &id)
{
    const auto found = accounts.find(id);
    return found == accounts.end() ? nullptr : &found->second;
}

Account *Accounts::WithDevice(const QString &device)
{
    const QString known = Fingerprint(device);
    for (auto &[id, account] : accounts) {
        if (account.device == known)
            return &account;
    }
    return nullptr;
}

Account *Accounts::WithToken(const QString &token)
{
    const QString known = Fingerprint(token);
    for (auto &[id, account] : accounts) {
        const auto found = std::ranges::find(account.sessions, known, &Session::token);
        if (found != account.sessions.end())
            return found->ended ? nullptr : &account;
    }
    return nullptr;
}

void Accounts::ExpectAgain(const QString &token)
{
    const QString known = Fingerprint(token);
    for (auto &[id, account] : accounts) {
        const auto found = std::ranges::find(account.sessions, known, &Session::token);
        if (found != account.sessions.end())
            account.returning = found->save;
    }
}

Account &Accounts::Add(const QString &device)
{
    QString id;
    do {
        id = QString::number(QRandomGenerator::global()->bounded(10'000'000, 100'000'000));
    } while (accounts.contains(id));
    Account &account = accounts[id];
    account.id = id;
    account.device = Fingerprint(device);
    account.inviteCode = NewSecret().first(8).toUpper();
    account.registered = ServerTime();
    return account;
}

void Accounts::Remove(const QString &id)
{
    accounts.erase(id);
}

QString Accounts::LogIn(Account &account)
{
    const QString token = NewSecret();
    auto &sessions = account.sessions;
    if (sessions.size() >= MostSessions)
        sessions[sessions.size() - MostSessions].ended = true;
    if (sessions.size() >= 2 * MostSessions)
        sessions.erase(sessions.begin());
    sessions.push_back({ .token = Fingerprint(token), .save = std::exchange(account.returning, 0) });
    return token;
}

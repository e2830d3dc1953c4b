#include "Guesses.h"
#include "Letters.h"
#include "Sms.h"
#include "localserver/Accounts.h"
#include "localserver/Database.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"

#include <QRandomGenerator>
#include <QRegularExpression>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

// Links an account to a phone number, which can bring it back on another device.
namespace {

constexpr int Lifetime = 180; // seconds, for a code

const Tables tables("phones",
                    { "CREATE TABLE phone_codes (phone TEXT, purpose TEXT, code TEXT, expires INTEGER,"
                      " player TEXT REFERENCES accounts(id) ON DELETE CASCADE,"
                      " PRIMARY KEY (phone, purpose))",
                      "CREATE TABLE phone_guesses (phone TEXT PRIMARY KEY, wrong INTEGER, last INTEGER)",
                      "DROP TABLE phone_guesses",
                      // One code per player, so that nobody can replace another player's code.
                      "DROP TABLE phone_codes",
                      "CREATE TABLE phone_codes (phone TEXT, purpose TEXT, code TEXT, expires INTEGER,"
                      " player TEXT REFERENCES accounts(id) ON DELETE CASCADE,"
                      " PRIMARY KEY (phone, purpose, player))" });

struct Code {
    QString phone;
    QString purpose;
    QString code; // a hash
    qint64 expires = 0;
    QString player; // who asked for it

    void Fields(FieldList &list)
    {
        list("phone", phone)("purpose", purpose)("code", code)("expires", expires)("player", player);
    }
};

Nullable<Account> Owner(const QString &phone)
{
    return Database::One<Account>("SELECT * FROM accounts WHERE phone = ?", phone);
}

QString PhoneIn(const Request &request, const QString &key)
{
    static const QRegularExpression mobile(u"^09[0-9]{9}\\z"_s);
    const QString phone = request.Text(key);
    if (!mobile.match(phone).hasMatch())
        throw Refusal(400, u"invalid_phone_number"_s);
    return phone;
}

// Wrong codes for the number of an account are counted together, whoever enters them. For a free number they
// are counted per player, so that nobody can lock out its future owner.
QString GuessedAt(const QString &phone, const QString &player)
{
    return Owner(phone) ? phone : phone + u" of "_s + player;
}

// Doesn't send another code while the last one is valid.
Json SendCode(const Request &request, const QString &phone, const QString &purpose, const QString &receiver,
              const char *sent, const char *sentBefore)
{
    Guesses::Check(GuessedAt(phone, request.player));
    Database::Run("DELETE FROM phone_codes WHERE expires > ?", Now() + Lifetime); // made by a wrong clock
    const auto known = Database::One<Code>(
        "SELECT * FROM phone_codes WHERE phone = ? AND purpose = ? AND player = ? AND expires > ?", phone,
        purpose, request.player, Now());
    if (known)
        return { { "status", sentBefore }, { "expire_time", known->expires } };
    const QString code = u"%1"_s.arg(QRandomGenerator::system()->bounded(1'000'000), 6, 10, QChar(u'0'));
    const Code made{ phone, purpose, Accounts::Fingerprint(phone + code), Now() + Lifetime, request.player };
    Database::Put("phone_codes", made);
    Sms::Send(phone, u"Tavirel: %1"_s.arg(code), receiver);
    return { { "status", sent }, { "expire_time", made.expires } };
}

// Returns why the code is wrong, or nothing. It doesn't throw, because the count of wrong codes would be
// rolled back.
QString Problem(const Nullable<Code> &asked, const QString &code)
{
    if (!asked || asked->expires <= Now())
        return u"code_expired"_s;
    const QString guessed = GuessedAt(asked->phone, asked->player);
    Guesses::Check(guessed);
    if (asked->code == Accounts::Fingerprint(asked->phone + code)) {
        Guesses::Forget(guessed);
        return {};
    }
    Guesses::AddWrong(guessed);
    return u"invalid_code"_s;
}

Nullable<Code> AskedBy(const QString &player, const QString &purpose)
{
    return Database::One<Code>(
        "SELECT * FROM phone_codes WHERE player = ? AND purpose = ? ORDER BY expires DESC", player, purpose);
}

void Tie(const QString &player, const QString &phone)
{
    const auto owner = Owner(phone);
    if (owner && owner->id != player)
        throw Refusal(409, u"phone_number_in_use"_s);
    Database::Run("UPDATE accounts SET phone = ? WHERE id = ?", phone, player);
}

Response SendSms(const Request &request)
{
    const QString phone = PhoneIn(request, u"phone_number"_s);
    if (const auto owner = Owner(phone))
        return Json{ { "status", owner->id == request.player ? "registered before" : "Other Device" } };
    return SendCode(request, phone, u"verify"_s, request.player, "code sent", "code sent before");
}

Response Verify(const Request &request)
{
    const auto asked = AskedBy(request.player, u"verify"_s);
    if (const QString problem = Problem(asked, request.Text(u"code"_s)); !problem.isEmpty())
        return problem;
    Tie(request.player, asked->phone);
    return u"ok"_s;
}

Response SendRecovery(const Request &request)
{
    const QString phone = PhoneIn(request, u"client_num"_s);
    const auto owner = Owner(phone);
    if (!owner)
        throw Refusal(404, u"no such number"_s);
    return SendCode(request, phone, u"recover"_s, owner->id, "code sent", "code sent before");
}

// Moves the number's account to the requesting device. Its previous devices are told, and the account that
// the requesting device had is left without one. Can be repeated if the answer was lost.
Response Recover(const Request &request)
{
    const auto asked = AskedBy(request.player, u"recover"_s);
    if (asked && asked->phone != request.Text(u"client_num"_s))
        return u"invalid_code"_s;
    if (const QString problem = Problem(asked, request.Text(u"code"_s)); !problem.isEmpty())
        return problem;
    const auto owner = Owner(asked->phone);
    if (!owner)
        throw Refusal(404, u"no such number"_s);
    Accounts::Move(owner->id, request.player);
    return u"ok"_s;
}

// For old accounts that have an e-mail address. Without a code in the request, one is sent.
Response ChangeEmail(const Request &request)
{
    if (!request.values.contains(u"code"_s)) {
        const QString phone = PhoneIn(request, u"phone_number"_s);
        if (Owner(phone))
            throw Refusal(409, u"phone_number_in_use"_s);
        return SendCode(request, phone, u"change"_s, request.player, "code_sent", "code_sent_before");
    }
    const auto asked = AskedBy(request.player, u"change"_s);
    if (asked && asked->phone != request.Text(u"phone_number"_s))
        throw Refusal(400, u"invalid_input"_s);
    if (const QString problem = Problem(asked, request.Text(u"code"_s)); !problem.isEmpty())
        return Refusal(400, problem);
    Tie(request.player, asked->phone);
    return Json{ { "status", "ok" } };
}

const Operations operations(Caller::Player, { { "sendSms", SendSms },
                                              { "verifySmsCode", Verify },
                                              { "create_recovery_code", SendRecovery },
                                              { "check_recovery_code", Recover },
                                              { "change_email_to_phone", ChangeEmail } });

}

void Sms::Send(const QString &phone, const QString &text, const QString &owner)
{
    if (provider)
        return provider(phone, text);
    qInfo().noquote() << u"To "_s + phone + u": "_s + text;
    Letter{ .title = u"پیامک برای "_s + phone, .msg = text }.SendTo(owner);
}

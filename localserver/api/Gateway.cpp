#include "Payments.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Pages.h"
#include "platform/records/AnyJson.h"

#include <QUrlQuery>
#include <QUuid>

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

constexpr int Issued = 100, WrongInput = -9, LeastAmount = 1000;
constexpr qsizetype MaxRequestLength = 4000; // anybody can send one

const QString Style =
    uR"(<meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Payment</title>
<style>body{font:20px Vazirmatn,sans-serif;background:#0a2c2d;color:#fff9ea;text-align:center;padding:8vh 16px}
main{max-width:420px;margin:auto;background:#14474a;border-radius:32px;padding:32px}
b{display:block;font-size:44px;margin:16px}small{color:#9cc7be}
button{font:inherit;font-weight:bold;width:100%;margin-top:16px;padding:18px;border:0;border-radius:28px;cursor:pointer;background:#efa42e;color:#04191b}
button+button{background:#7e9b96}</style>)"_s;

QHttpServerResponse Page(const QString &body)
{
    return { "text/html", (Style + u"<main>"_s + body + u"</main>"_s).toUtf8() };
}

QString Both(const char16_t *fa, const char16_t *en)
{
    return u"<p dir=rtl>%1</p><small>%2</small>"_s.arg(QString::fromUtf16(fa), QString::fromUtf16(en));
}

// The shop opens a payment.
QHttpServerResponse RequestPayment(const QHttpServerRequest &request)
{
    const auto asked = AnyJson(QString::fromUtf8(request.body()));
    const QString merchant = TextOf(Configuration::Table(u"app_data"_s), "merchant_ID_zarin");
    const int amount = TextOf(asked, "amount").toInt();
    Payment payment{ .amount = amount };
    const bool isFine = request.body().size() <= MaxRequestLength && amount >= LeastAmount &&
                        TextOf(asked, "merchant_id") == merchant;
    if (isFine) {
        payment.token = u"A"_s + QUuid::createUuid().toString(QUuid::Id128);
        payment.description = TextOf(asked, "description");
        payment.callback = TextOf(asked, "callback_url");
        Database::Run(
            "INSERT INTO payments (token, amount, description, callback, state) VALUES (?, ?, ?, ?, ?)",
            payment.token, amount, payment.description, payment.callback, int(Payment::Begun));
    }
    const nlohmann::json answer = { { "data",
                                      { { "code", isFine ? Issued : WrongInput },
                                        { "message", isFine ? "Success" : "The input params invalid" },
                                        { "authority", payment.token.toStdString() },
                                        { "fee_type", "Merchant" },
                                        { "fee", 0 } } } };
    return { "application/json", QByteArray::fromStdString(answer.dump()) };
}

// The payment page, with its buttons to pay or to cancel. Closing the page does neither.
QHttpServerResponse Pay(const QHttpServerRequest &request)
{
    auto payment = Payment::With(request.url().path().section(u'/', -1));
    if (!payment || payment->state != Payment::Begun)
        return Page(Both(u"این پرداخت به پایان رسیده است.", u"This payment is over."));
    const QString choice = request.query().queryItemValue(u"choice"_s);
    if (request.method() != QHttpServerRequest::Method::Post || choice.isEmpty())
        return Page(u"<small>%1</small><b>%L2 تومان</b><form method=post>"
                    "<button formaction='?choice=pay'>پرداخت · Pay</button>"
                    "<button formaction='?choice=refuse'>انصراف · Cancel</button></form>"_s
                        .arg(payment->description.toHtmlEscaped())
                        .arg(payment->amount));
    payment->SetState(choice == u"pay" ? Payment::Paid : Payment::Refused);
    return payment->state == Payment::Paid
               ? Page(Both(u"پرداخت انجام شد. به بازی برگرد!", u"Paid. You can go back to the game!"))
               : Page(Both(u"پرداخت لغو شد. به بازی برگرد.", u"Cancelled. You can go back to the game."));
}

const Pages pages({ { "gatewayRequest", "pg/v4/payment/request.json", RequestPayment },
                    { "gatewayPage", "pg/StartPay/", Pay } });

}

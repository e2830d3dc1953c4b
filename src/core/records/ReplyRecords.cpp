#include "ReplyRecords.h"

#include "platform/Clock.h"
#include "platform/records/AnyJson.h"

#include <QLocale>

QDateTime BlockedClientData::CreatedAt() const
{
    const QDate date = QLocale::c().toDate(CreatedAtRaw, QStringLiteral("MM/dd/yyyy"));
    return date.isValid() ? date.startOfDay() : Clock::Now();
}

std::optional<ApiErrorResponse> ApiErrorResponse::FromJson(const QString &json)
{
    const auto from = AnyJson(json);
    if (!from.is_object())
        return std::nullopt;
    const ApiErrorResponse ban{ TextOf(from, "client_id"), TextOf(from, "ban_type"), TextOf(from, "reason"),
                                TextOf(from, "reason_en") };
    if (ban.BanType.isEmpty() && ban.BanReason.isEmpty() && ban.BanReasonEn.isEmpty())
        return std::nullopt;
    return ban;
}

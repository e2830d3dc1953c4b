#include "OnlineData.h"

#include "platform/Guarded.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;

std::optional<OnlineData> OnlineData::Read(const QString &json)
{
    const auto from = AnyJson(json);
    if (!from.is_object())
        return std::nullopt;
    const auto flag = [&](const char *key) {
        const QString text = TextOf(from, key);
        return text == u"1"_s || text.compare(u"true"_s, Qt::CaseInsensitive) == 0;
    };
    OnlineData data{ .IsOnlineActive = flag("is_online_active"),
                     .IsSeasonActive = flag("is_season_active"),
                     .ClientId = TextOf(from, "client_id"),
                     .ClientStatus = TextOf(from, "client_status"),
                     .BanReason = TextOf(from, "ban_reason"),
                     .BanReasonEn = TextOf(from, "ban_reason_en"),
                     .BanType = TextOf(from, "ban_type"),
                     .SeasonMapType = MapType(TextOf(from, "season_category_type").toInt()) };
    if (const QString categories = TextOf(from, "categories"); categories.startsWith(u'{')) {
        Guarded("Reading the categories", [&] { // the player can enter without them
            data.CategoriesData = Challenge::ReadAll(u'[' + categories + u']').at(0);
        });
    }
    return data;
}

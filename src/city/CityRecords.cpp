#include "CityRecords.h"

namespace {

template <class T>
Nullable<T> ReadText(const QString &text)
{
    return text.isEmpty() ? Nullable<T>() : FromDocument<T>(text);
}

}

Nullable<CityMetaData> CityData::GetMetaData() const
{
    return ReadText<CityMetaData>(MetaDataStr);
}

Nullable<CityMapData> CityData::GetMapData() const
{
    return ReadText<CityMapData>(MapDataStr);
}

void CityData::Fields(FieldList &list)
{
    list("id", Id)("client_id", ClientID)("name", Name)("recent_visitors", RecentVisitors);
    list("meta_data", MetaDataStr)("map_data", MapDataStr)("change_name_counter", ChangeNameCounter);
    list("created_at", CreatedAt)("edited_at", EditedAt);
}

void CityMapResponse::Fields(FieldList &list)
{
    list("client_data", ClientData)("souvenirs", Souvenirs)("city", City)("city_ids", CityIds);
    list("client_like", ClientLike)("total_likes_count", TotalLikesCount);
    list("total_views_count", TotalViewsCount);
}

#include "GiftKind.h"

#include "core/util/StringExtensionsUtil.h"

namespace {

std::map<GiftItem, GiftKind> &Kinds()
{
    static std::map<GiftItem, GiftKind> kinds;
    return kinds;
}

}

GiftKind::GiftKind(GiftItem item, Give give, Catalogue catalogue)
    : item(item), give(std::move(give)), catalogue(std::move(catalogue))
{
    Kinds().emplace(item, *this);
}

const std::map<GiftItem, GiftKind> &GiftKind::All()
{
    return Kinds();
}

const GiftKind *GiftKind::Of(const QString &item)
{
    for (const auto &[place, kind] : Kinds()) {
        if (NameOf(place) == item)
            return &kind;
    }
    return nullptr;
}

GiftKind::Give GiftKind::Number(int least, std::function<bool(int, const GrantSource &)> give)
{
    return [least, give = std::move(give)](const QString &value, const GrantSource &source) {
        const auto number = StringExtensionsUtil::ToInt(value);
        return number && *number >= least && give(*number, source);
    };
}

#include "PackShop.h"

#include "platform/records/AnyJson.h"
#include "platform/services/Preferences.h"
#include "player/VerificationManager.h"
#include "stage/Panels.h"
#include "stage/popup/PopupManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using Json = nlohmann::ordered_json;

namespace {

constexpr size_t MaxShown = 20;

// For packs that need the blue badge, any badge is enough.
bool HasBadge(VerificationType needed)
{
    const VerificationType own = VerificationManager::GetVerificationType();
    return needed == VerificationType::None || own == needed ||
           (needed == VerificationType::Blue && own != VerificationType::None);
}

Words NeedsBadge(VerificationType needed, bool ofStickers)
{
    static const std::map<VerificationType, Words> colours{
        { VerificationType::Blue, { u"blue"_s, u"آبی"_s } },
        { VerificationType::Gold, { u"golden"_s, u"طلایی"_s } },
        { VerificationType::Green, { u"green"_s, u"سبز"_s } }
    };
    const Words colour = colours.at(needed);
    if (ofStickers)
        return { u"You need the %1 badge to buy this sticker pack"_s.arg(colour.en),
                 u"برای این بستهٔ استیکر تیک %1 لازم داری"_s.arg(colour.fa) };
    return { u"You need the %1 badge to buy these phrases"_s.arg(colour.en),
             u"برای این پیام‌ها تیک %1 لازم داری"_s.arg(colour.fa) };
}

Json Counts(const QString &key)
{
    Json counts = AnyJson<Json>(Preferences::Text(key, u"{}"_s));
    return counts.is_object() ? counts : Json::object();
}

}

void PackShop::Ask(VerificationType needed, bool ofStickers, std::function<void()> onYes)
{
    if (!HasBadge(needed))
        return Panels::instance->ShowNotice(NeedsBadge(needed, ofStickers));
    const Words question =
        ofStickers
            ? Words{ u"Buy this sticker pack?"_s, u"این بستهٔ استیکر را می‌خری؟"_s }
            : Words{ u"Buy these phrases?"_s, u"این پیام‌ها را می‌خری؟"_s };
    PopupManager::instance->Confirm(question, std::move(onYes));
}

void FavoriteCounts::Add(Thing thing) const
{
    Json counts = Counts(key);
    Json &count = counts[std::to_string(thing.packId) + '_' + std::to_string(thing.id)];
    count = count.is_number_integer() ? count.get<int>() + 1 : 1;
    Preferences::SetText(key, QString::fromStdString(counts.dump()));
}

// The most used first. If two are equal, the one that was first sent earlier.
std::vector<FavoriteCounts::Thing> FavoriteCounts::Most() const
{
    std::multimap<int, Thing, std::greater<>> all;
    const Json counts = Counts(key);
    for (const auto &[name, count] : counts.items()) {
        const QStringList ids = QString::fromStdString(name).split(u'_');
        if (ids.size() == 2 && count.is_number_integer())
            all.emplace(count.get<int>(), Thing{ ids[0].toInt(), ids[1].toInt() });
    }
    std::vector<Thing> most;
    for (const auto &[count, thing] : all) {
        if (most.size() < MaxShown)
            most.push_back(thing);
    }
    return most;
}

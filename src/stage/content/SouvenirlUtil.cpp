#include "SouvenirlUtil.h"

#include "AssetBundleManager.h"
#include "core/config/Challenge.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"

using namespace Qt::StringLiterals;

namespace {

void Apply(AssetBundlePack::Souvenir &souvenir, const ChallengeStep &step)
{
    using Util = ChallengeStepUtil;
    souvenir.price = StringExtensionsUtil::ToInt(step.price).value();
    souvenir.descriptionEn = step.description.section(u'_', 0, 0);
    souvenir.descriptionFa = step.description.section(u'_', -1);
    if (const auto enable = Util::TryGetWinConditionItemIntValue(step, u"enable"))
        souvenir.enable = enable == 1;
    souvenir.maxCap = Util::TryGetWinConditionItemIntValue(step, u"max_cap").value_or(souvenir.maxCap);
    souvenir.remainingCap =
        Util::TryGetWinConditionItemIntValue(step, u"remaining_cap").value_or(souvenir.remainingCap);
    souvenir.nameEn = Util::TryGetWinConditionItemValue(step, u"name_en").value_or(souvenir.nameEn);
    souvenir.nameFa = Util::TryGetWinConditionItemValue(step, u"name_fa").value_or(souvenir.nameFa);
    souvenir.priceType = SouvenirPriceType(
        Util::TryGetWinConditionItemIntValue(step, u"price_type").value_or(int(souvenir.priceType)));
}

}

void SouvenirlUtil::LoadSouvenirInfos(const Challenge &record)
{
    for (const ChallengeStep &step : record.steps) {
        const auto id = StringExtensionsUtil::ToInt(step.name);
        auto *found = EnumerableUtil::First(all, &AssetBundlePack::Souvenir::id, id.value_or(-1));
        if (!id)
            qWarning("Can't Parse Souvenir id [%s]", qPrintable(step.name));
        else if (!found)
            qWarning("souvenirInfo With Id [%s] NotFound!", qPrintable(step.name));
        else
            Apply(*found, step);
    }
    // Available ones first.
    all = EnumerableUtil::SortedDown(
        all, [](const AssetBundlePack::Souvenir &each) { return each.remainingCap > 0; });
}

void SouvenirlUtil::LoadSouvenirInfos(const QString &told)
{
    const auto records = Challenge::ReadAll(u'[' + told + u']');
    if (!records.empty())
        LoadSouvenirInfos(records.front());
}

AssetBundlePack::Souvenir SouvenirlUtil::GetSouvenirById(int id)
{
    if (const auto *found = EnumerableUtil::First(all, &AssetBundlePack::Souvenir::id, id))
        return *found;
    AssetBundlePack::Souvenir unknown;
    unknown.id = id;
    unknown.sprite = AssetBundleManager::missingSouvenirIcon.Name();
    return unknown;
}

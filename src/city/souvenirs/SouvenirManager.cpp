#include "SouvenirManager.h"

#include "core/config/Challenge.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "player/GameManager.h"
#include "stage/StartStep.h"
#include "stage/content/AssetBundleManager.h"

#include <QFile>

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::Souvenirs, [] { SouvenirManager::instance->Init(); });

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

void SouvenirManager::Created()
{
    instance = this;
    QFile own(u":/assets/config/souvenirs.json"_s);
    own.open(QIODevice::ReadOnly);
    souvenirsData = FromJson<std::vector<AssetBundlePack::Souvenir>>(QString::fromUtf8(own.readAll()));
}

void SouvenirManager::Init()
{
    const auto &later = AssetBundleManager::assetBundlePack.souvenirs;
    AssetBundlePack::MergeInto(souvenirsData, later, &AssetBundlePack::Souvenir::id,
                               &AssetBundlePack::Souvenir::id);
    LoadSouvenirInfos();
}

void SouvenirManager::LoadSouvenirInfos(const Challenge *record)
{
    if (!record)
        record = Challenge::Find(GameManager::instance->GameData, u"souvenir_config");
    if (!record) {
        qWarning("souvenir_config Key Not Found In GameData");
        return;
    }
    for (const ChallengeStep &step : record->steps) {
        const auto id = StringExtensionsUtil::ToInt(step.name);
        const auto found = std::ranges::find(souvenirsData, id.value_or(-1), &AssetBundlePack::Souvenir::id);
        if (!id)
            qWarning("Can't Parse Souvenir id [%s]", qPrintable(step.name));
        else if (found == souvenirsData.end())
            qWarning("souvenirInfo With Id [%s] NotFound!", qPrintable(step.name));
        else
            Apply(*found, step);
    }
    // Those that can still be had come first.
    souvenirsData = EnumerableUtil::SortedDown(
        souvenirsData, [](const AssetBundlePack::Souvenir &each) { return each.remainingCap > 0; });
}

#include "moc_SouvenirManager.cpp"

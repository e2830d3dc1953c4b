#include "HonorChamberManager.h"

#include "HonorCupHelper.h"
#include "HonorCupUtil.h"
#include "core/config/Authored.h"
#include "core/config/Challenge.h"
#include "core/store/PlayerData.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/FetchedList.h"
#include "platform/records/Record.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"
#include "shop/GiftKind.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/content/AssetBundleManager.h"

#include <algorithm>
#include <functional>
#include <iterator>

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::HonorChamber, [] { HonorChamberManager::instance->Init(); });

std::vector<GiftUtil::Item> Won()
{
    std::vector<GiftUtil::Item> items;
    for (const int id : HonorChamberManager::ClientCups())
        items.push_back({ id, true });
    return items;
}

const GiftKind
    gift(GiftItem::chamber_cup,
         GiftKind::Number(0, [](int id, const GrantSource &) { return HonorChamberManager::AddNewCup(id); }),
         { .items = Won, .picture = HonorCupUtil::GetHonorCupSpriteById });

}

void HonorChamberManager::Created()
{
    instance = this;
    cupData = FromJson<Cups>(Authored(u"cups"_s));
}

void HonorChamberManager::Init()
{
    using Cup = AssetBundlePack::Cup;
    AssetBundlePack::MergeInto(cupData, AssetBundleManager::assetBundlePack.cups, &Cup::id, &Cup::id);
    LoadCupInfos();
}

void HonorChamberManager::LoadCupInfos()
{
    for (const ChallengeStep &step : Challenge::StepsOf(OwnPlayer::instance->GameData, u"cup_info")) {
        const auto id = StringExtensionsUtil::ToInt(step.name);
        if (!id) {
            qWarning("Can Parse Cup id [%s]", qPrintable(step.name));
            continue;
        }
        auto *cup = EnumerableUtil::First(cupData, &AssetBundlePack::Cup::id, *id);
        if (!cup) {
            qWarning("CupInfo With Id [%s] NotFound!", qPrintable(step.name));
            continue;
        }
        cup->descriptionEn = step.description.section(u'_', 0, 0);
        cup->descriptionFa = step.description.section(u'_', -1);
    }
}

QString HonorChamberManager::GetCurrentClientCupsAsString()
{
    const QString stored = Preferences::Text(u"chamber_cups"_s);
    return stored.isEmpty() ? u"[]"_s : stored;
}

std::vector<int> HonorChamberManager::ClientCups()
{
    std::vector<int> cups; // empty if they can't be read, so that new ones can still be won
    Guarded("The cups of honour", [&] { cups = FromJson<std::vector<int>>(GetCurrentClientCupsAsString()); });
    return cups;
}

bool HonorChamberManager::AddNewCup(int cupId)
{
    std::vector<int> cups = ClientCups();
    if (EnumerableUtil::First(cups, std::identity(), cupId)) {
        qWarning("Cup [%d] Already Claimed!", cupId);
        return false;
    }
    cups.push_back(cupId);
    PlayerData::Save(u"chamber_cups"_s, ToJson(cups));
    return true;
}

HonorChamberManager::Cups HonorChamberManager::GetCurrentClientCups() const
{
    Cups won;
    for (const int id : ClientCups()) {
        if (const auto *cup = EnumerableUtil::First(cupData, &AssetBundlePack::Cup::id, id))
            won.push_back(*cup);
    }
    return won;
}

void HonorChamberManager::ShowCups(const std::vector<int> &cups) const
{
    constexpr size_t InARow = 3;
    Panels::instance->OpenPopup(cupsPanel);
    std::vector<size_t> rows;
    for (size_t first = 0; first < cups.size(); first += InARow)
        rows.push_back(first);
    cupsController->Show<ClanHonorCupCellView>(
        rows, [cups](ClanHonorCupCellView &row, size_t first) { row.SetData(cups, first); });
}

bool HonorChamberManager::HaveCupData(int cupId) const
{
    return EnumerableUtil::First(cupData, &AssetBundlePack::Cup::id, cupId);
}

HonorChamberManager::Cups HonorChamberManager::OfType(CupType type) const
{
    Cups found;
    std::ranges::copy_if(cupData, std::back_inserter(found),
                         [type](const AssetBundlePack::Cup &cup) { return cup.cupType == type; });
    return found;
}

#include "moc_HonorChamberManager.cpp"

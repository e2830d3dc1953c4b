#include "UIChallengeLevel.h"

#include "ChallengeManager.h"
#include "core/util/NumberExtensionsUtil.h"
#include "shop/gift/RewardRows.h"

using namespace Qt::StringLiterals;

// Rewards that this version doesn't know aren't shown.
GiftPanelReward UIChallengeLevel::AsShown(const ConfigItem &reward)
{
    return { EnumFrom<GiftRewardType>(reward.item).value_or(GiftRewardType::none), reward.item_count };
}

void UIChallengeLevel::InitLevelUI(int index, const ChallengeStep &step)
{
    const auto manager = ChallengeManager::instance;
    const int current = manager->challeng_level;
    stepIndex = index;
    place = index < current ? 0 : index == current ? 1 : 2;
    last = index + 1 == int(manager->activeChallenge.value().steps.size());
    descriptionEn = step.description.section(u'_', 0, 0);
    descriptionFa = step.description.section(u'_', -1);
    ShowChances();
    std::vector<GiftPanelReward> shown;
    for (const ConfigItem &reward : step.rewards.value_or(std::vector<ConfigItem>()))
        shown.push_back(AsShown(reward));
    rewards->Show(shown);
    if (ChallengeManager::Goal(step).item != u"time"_s)
        UpdateProgress(manager->Progress(step), ChallengeManager::Target(step));
}

// The step itself gives the first chance, so it is added to the bought ones.
void UIChallengeLevel::ShowChances()
{
    const auto [price, bought, most] = ChallengeManager::instance->ExtraChancesOf(stepIndex);
    const bool isDone = place == 0 && most > 0;
    waitsForRaffle = isDone && bought >= most;
    chances = isDone ? u"%1 / %2"_s.arg(bought + 1).arg(most + 1) : QString();
    chancePrice = isDone && !waitsForRaffle ? NumberExtensionsUtil::Grouped(price) : QString();
}

void UIChallengeLevel::OnClickBuyExtraLotteryChance()
{
    ChallengeManager::instance->BuyExtraLotteryChance(stepIndex);
}

void UIChallengeLevel::UpdateProgress(int done, int winCondition)
{
    progress = u"%1 / %2"_s.arg(done).arg(winCondition);
    share = winCondition > 0 ? float(done) / float(winCondition) : 1;
}

#include "moc_UIChallengeLevel.cpp"

#include "ClanShop.h"

#include "ClanObj.h"
#include "ClansManager.h"

#include "core/config/Challenge.h"
#include "core/config/StepReader.h"
#include "core/store/PlayerData.h"
#include "core/util/EnumerableUtil.h"
#include "look/Countdown.h"
#include "look/Phrase.h"
#include "player/OwnPlayer.h"
#include "player/PendingClaims.h"
#include "player/SentPresents.h"
#include "player/TimeManager.h"
#include "player/UserAudienceManager.h"
#include "server/api/Ask.h"
#include "server/api/Social.h"
#include "shop/GamePrice.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/WhyRefused.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

#include <algorithm>
#include <cmath>

using namespace Qt::StringLiterals;

namespace {

// Donations. Each claim is the clan, the goal, what it is credited, and the price, which is paid when it is
// sent, and refunded if the server refuses it.
const PendingClaims Owed(
    "owed_clan_donations",
    [](const QStringList &claim, const QString &key, const Post::Callback &onDone,
       const Post::Callback &onError) {
        const int goal = claim.at(1).toInt(), credited = claim.at(2).toInt();
        const bool isLevel = DonateGoal(goal) == DonateGoal::Level;
        Social::ClanAction asked =
            ClansManager::About(isLevel ? u"donate"_s : u"stone_donate"_s, PlayerData::OwnId());
        asked.clan_id = claim.at(0);
        if (isLevel) {
            asked.donate = credited;
        } else {
            asked.stone_index = goal;
            asked.stone_donate = credited;
        }
        asked.key = key;
        Social::ActionClans(asked, onDone, onError);
    },
    [](const QStringList &claim) {
        OwnPlayer::instance->IncreaseTicket(claim.at(3).toFloat(), u"RefusedDonation"_s, true);
    });

const StartStep start(StartAt::Clans, [] {
    if (Social::HasAccount() && !Owed.IsEmpty())
        Owed.AskAgain([] { OwnPlayer::instance->SaveOnline(); });
});

Clan &Own()
{
    return *ClansManager::instance->clansData.my_clan_data;
}

Stone *OwnStone(DonateGoal goal)
{
    return EnumerableUtil::First(Own().stones, &Stone::stone_index, int(goal));
}

// The stone of the level has no amounts of its own: they are stored in the clan.
Stone Filled(Stone stone)
{
    if (stone.stone_index == int(DonateGoal::Level)) {
        stone.donate = Own().donate;
        stone.base_price = Own().donate_max;
    }
    return stone;
}

}

// --- the stones

bool ClanShop::IsUsed(DonateGoal stone)
{
    return ClansManager::instance->OwnClan().Works(stone);
}

int ClanShop::MaxDonate(const Stone &stone, const Clan &clan)
{
    if (stone.stone_index == int(DonateGoal::Level))
        return clan.donate_max;
    const double needed = std::pow(stone.count, 2.0) * (float(stone.base_price) * float(clan.level) / 10.0f);
    return int(std::clamp<double>(needed, 0, INT_MAX));
}

int ClanShop::GetStoneCountLimit(int clanLevel)
{
    static constexpr int limits[] = { 20, 19, 18, 17, 15, 13, 11, 9, 6 }; // one for each ten levels
    return clanLevel < 1 || clanLevel > 90 ? 5 : limits[(clanLevel - 1) / 10];
}

void ClanShop::ShowItems()
{
    const auto &stones = Own().stones;
    for (size_t i = 0; i < std::min(stones.size(), shopItems.size()); ++i)
        shopItems[i]->Init(Filled(stones[i]), Own());
    SetGoalDonateUI();
    if (donateGoal == int(DonateGoal::Level) && CheckForDonateGoal())
        ClanLevelUp();
}

void ClanShop::InitClanShopItems()
{
    if (Own().stones.empty())
        return;
    ShowItems();
    if (CheckForSpecialStone())
        Use(DonateGoal::five);
    CheckDefaultGoalDonate();
}

void ClanShop::SetGoalDonateUI()
{
    const Stone goal = Filled(EnumerableUtil::FirstOr(Own().stones, &Stone::chosen, 1, Stone()));
    donateGoal = goal.stone_index;
    collected = goal.donate;
    needed = MaxDonate(goal, Own());
    boosted = IsUsed(DonateGoal::DonateBooster);
    donate = std::min<int>(donate, Missing());
}

void ClanShop::Choose(DonateGoal stone)
{
    PopupManager::instance->Confirm({ u"Make this the clan's next goal?"_s, u"هدف بعدی اکیپ همین باشد؟"_s },
                                    [this, stone] { SetDonateGoal(stone); });
}

void ClanShop::SetDonateGoal(DonateGoal stone)
{
    Social::ClanAction asked = ClansManager::instance->Mine(u"stone_update"_s);
    asked.stone_index = int(stone);
    const auto choose = [this, stone] {
        for (Stone &each : Own().stones)
            each.chosen = each.stone_index == int(stone);
        InitClanShopItems();
    };
    ClansManager::instance->Do({ .asked = asked, .outcomes = { { u"clan stone update"_s, {}, choose } } });
}

void ClanShop::Use(DonateGoal stone)
{
    PopupManager::instance->Confirm(
        { u"Use this stone now?"_s, u"این سنگ را فعال می‌کنی؟"_s },
        [this, stone] { StartTask(UseStone(stone)); });
}

Task ClanShop::UseStone(DonateGoal stone)
{
    Social::ClanAction asked = ClansManager::instance->Mine(u"stone_use"_s);
    asked.stone_index = int(stone);
    const LoadingPage loading;
    const auto end = co_await Ask<qint64>(Acting(asked));
    if (end.IsRefused()) // already used by another member, or no longer allowed
        ClansManager::instance->RefreshAfterChange();
    if (!end)
        co_return Panels::instance->OpenErrorPanel(Phrase::WentWrong);
    if (Stone *used = OwnStone(stone)) {
        used->donate = 0;
        used->end_date = *end;
        ++used->count;
    }
    ClansManager::instance->ShowMyClan();
}

// The last stone can be used while the other four are active.
bool ClanShop::CheckForSpecialStone() const
{
    using enum DonateGoal;
    return std::ranges::all_of(std::array{ InfiniteDuel, DonateBooster, DoubleScore, NoDuelPenalty },
                               IsUsed) &&
           !IsUsed(five) && OwnStone(five);
}

bool ClanShop::CheckForDonateGoal() const
{
    return needed > 0 && collected >= needed;
}

// Suggests the next level as the goal once a stone is full.
void ClanShop::CheckDefaultGoalDonate()
{
    if (donateGoal != int(DonateGoal::Level) && CheckForDonateGoal())
        Choose(DonateGoal::Level);
}

// --- donations

int ClanShop::Missing() const
{
    return std::max(needed - collected, 0);
}

void ClanShop::DonatePanel()
{
    AudioManager::instance->PlayAudioEffect(AudioManager::buttonClick);
    ClansManager::instance->GetClans(true, true, [this] {
        if (!ClansManager::instance->HasClan())
            return; // removed from the clan meanwhile
        Panels::instance->OpenPopup(donatePanel);
        donate = std::min(Missing(), minDonateCap);
    });
}

void ClanShop::IncressDonate()
{
    AudioManager::instance->PlayAudioEffect(AudioManager::buttonClickUp);
    donate = std::min(donate + donateBaseIncress, Missing());
}

void ClanShop::DecressDonate()
{
    AudioManager::instance->PlayAudioEffect(AudioManager::buttonClickDown);
    donate = std::max(donate - donateBaseIncress, 0);
}

void ClanShop::DonateClan()
{
    const int amount = donate;
    if (amount < 1 || !OwnPlayer::instance->CheckCanPayTicketPrice(amount, true))
        return;
    Panels::instance->ClosePopup(donatePanel);
    ClansManager::instance->GetClans(true, true, [this, amount, goal = int(donateGoal)] {
        if (!ClansManager::instance->HasClan())
            return;
        if (goal == donateGoal && amount <= Missing())
            return StartTask(Give(amount)), void();
        Panels::instance->OpenErrorPanel(
            { u"Your clan's goal has just changed"_s, u"هدف اکیپت همین الان عوض شد"_s });
        if (Missing() > 0)
            Panels::instance->OpenPopup(donatePanel);
    });
}

// With the booster, donations count twice, unless that exceeds the goal.
Task ClanShop::Give(int amount)
{
    const auto goal = DonateGoal(donateGoal.value());
    const bool isLevel = goal == DonateGoal::Level;
    const bool counts = boosted && qint64(amount) * 2 + collected <= needed;
    const int credited = counts ? amount * 2 : amount;
    const QStringList claim{ Own().clan_id, QString::number(int(goal)), QString::number(credited),
                             QString::number(amount) };
    GamePrice{ amount, true }.Pay(u"DonateClan"_s, u"Clan"_s, isLevel ? u"Clan_Donate"_s : u"Stone_Donate"_s);
    const auto given =
        co_await Ask<QString>([=](const auto &done, const auto &failed) { Owed.Add(claim, done, failed); });
    if (given)
        co_return HasGiven(goal, amount, credited);
    if (!PendingClaims::IsAnswer(given.why))
        co_return Panels::instance->OpenErrorPanel(SentPresents::Later());
    Panels::instance->OpenErrorPanel(WhyRefused(given.why, Phrase::WentWrong));
    ClansManager::instance->RefreshAfterChange();
}

void ClanShop::HasGiven(DonateGoal goal, int paid, int credited)
{
    const bool isLevel = goal == DonateGoal::Level;
    if (isLevel && paid > 99)
        UserAudienceManager::SetUserGroup(GroupType::clan_donater);
    OwnPlayer::instance->SaveOnline();
    if (isLevel)
        Own().donate += credited;
    else if (Stone *stone = OwnStone(goal))
        stone->donate += credited;
    if (MemberData *giver =
            EnumerableUtil::First(Own().members_data, &MemberData::client_id, PlayerData::OwnId()))
        giver->donate += credited;
    const auto clans = ClansManager::instance;
    if (!clans->clanPage->ActiveSelf() || !clans->shown->isOwn)
        return ShowItems(); // the player has left the page, so it isn't opened again
    StartTask(thanking, DonatedPanel());
    clans->ShowMyClan(); // suggests the next goal if this one is reached
}

Task ClanShop::DonatedPanel()
{
    Panels::instance->OpenPopup(donateAnimationPanel);
    co_await Seconds(7);
    Panels::instance->ClosePopup(donateAnimationPanel);
}

// --- levels

const std::vector<ClanLevels> &ClanShop::Levels()
{
    static std::vector<ClanLevels> levels;
    const Challenge *table = Challenge::Find(OwnPlayer::instance->GameData, u"clan_levels");
    if (!levels.empty() || !table)
        return levels;
    for (const ChallengeStep &step : table->steps) {
        const StepReader from(step);
        ClanLevels &level = levels.emplace_back();
        level.level = step.name.toInt();
        from.Take("ticketForNextLevel", level.ticketForNextLevel);
        from.Take("borderIndex", level.borderIndex);
        from.Take("max_member", level.max_member);
    }
    return levels;
}

void ClanShop::ClanLevelUp()
{
    const ClanLevels *next = EnumerableUtil::First(Levels(), &ClanLevels::level, Own().level + 1);
    if (!next)
        return;
    Social::ClanAction asked = ClansManager::instance->Mine(u"level_up"_s);
    asked.donate_max = next->ticketForNextLevel;
    asked.border_index = next->borderIndex;
    asked.max_member = next->max_member;
    ClansManager::instance->Do(
        { .asked = asked,
          .outcomes = { { u"level_up"_s, {}, [] { ClansManager::instance->RefreshAfterChange(); } },
                        { u"not yet"_s } },
          .failure = {},
          .quiet = true });
}

// --- a stone on the page

void ClanShopItem::Init(const Stone &stone, const Clan &clan)
{
    donateType = DonateGoal(stone.stone_index);
    donate = stone.donate;
    maxDonate = ClanShop::MaxDonate(stone, clan);
    const int secondsLeft = int(std::max<qint64>(TimeManager::SecondsUntil(stone.end_date), 0));
    if (secondsLeft > 0)
        usedTimerText->Start(secondsLeft);
    state = secondsLeft > 0 ? Used : stone.chosen ? Chosen : donate < maxDonate ? CanChoose : CanUse;
    levelNeeded = clan.level < stone.min_stone_lvl ? stone.min_stone_lvl : 0;
    limited = (state == CanChoose || state == CanUse) && stone.stone_index != int(DonateGoal::Level) &&
              stone.count >= ClanShop::GetStoneCountLimit(clan.level);
}

void ClanShopItem::Press()
{
    if (levelNeeded || limited)
        return;
    if (state == CanChoose)
        ClanShop::instance->Choose(donateType);
    else if (state == CanUse)
        ClanShop::instance->Use(donateType);
}

void ClanShopItem::Created()
{
    On(usedTimerText, &Countdown::Over, [] { ClanShop::instance->InitClanShopItems(); });
}

#include "moc_ClanShop.cpp"

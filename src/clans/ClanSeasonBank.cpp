#include "ClanSeasonBank.h"

#include "ClanSeason.h"
#include "ClansManager.h"

#include "look/FetchedList.h"
#include "look/Phrase.h"
#include "server/api/Ask.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;

// Keeps the shares that the creator has already changed, as long as the prize and the members are the same.
void ClanSeasonBank::Load(const ClanSeasonRewards &won)
{
    const bool isSame = std::ranges::is_permutation(
        parts, ClansManager::instance->OwnClan().members_data, {},
        [](const Part &part) { return part.data.client_id; }, &MemberData::client_id);
    if (isSame && won.coin == prize.coin && won.gem == prize.gem)
        return;
    prize = won;
    parts.clear();
    if (!clanSeasonBankPanel->ActiveSelf())
        return;
    ShowClanSeasonBank();
    Panels::instance->OpenErrorPanel({ u"Your clan has changed: share the prize again"_s,
                                       u"اکیپت عوض شده است: جایزه را دوباره تقسیم کن"_s });
}

// At first, all members get the same. What can't be divided evenly goes to the first ones.
void ClanSeasonBank::ShowClanSeasonBank()
{
    if (!ClansManager::instance->isCreator)
        return;
    Panels::instance->OpenPanel(clanSeasonBankPanel);
    if (parts.empty()) {
        const Clan &clan = ClansManager::instance->OwnClan();
        const int members = int(std::min(clan.members_data.size(), clan.members_expose_data.size()));
        const auto share = [members](int whole, int place) {
            return whole / members + (place < whole % members ? 1 : 0);
        };
        for (int i = 0; i < members; ++i)
            parts.push_back({ clan.members_expose_data[i],
                              clan.members_data[i],
                              { .coin = share(prize.coin, i), .ticket = share(prize.gem, i) } });
    }
    ShowParts();
}

void ClanSeasonBank::ShowParts()
{
    Count();
    clanSeasonBankMembersGrid->Show<ClanSeasonBankMemberObj>(
        parts, [](ClanSeasonBankMemberObj &row, const Part &part) {
            row.Init(part.info, part.data);
            row.coin = part.gift.coin;
            row.ticket = part.gift.ticket;
        });
}

// Counted from the stored shares, which also drops a change that wasn't confirmed.
void ClanSeasonBank::Count()
{
    int coins = prize.coin, tickets = prize.gem;
    for (const Part &part : parts) {
        coins -= part.gift.coin;
        tickets -= part.gift.ticket;
    }
    remainCoinReward = coins;
    remainTicketReward = tickets;
}

void ClanSeasonBank::SelectClanSeasonBankMember(const QString &id)
{
    const auto part = std::ranges::find(parts, id, [](const Part &each) { return each.data.client_id; });
    if (part == parts.end())
        return;
    Count();
    clanSeasonBankSelectedId = id;
    Panels::instance->OpenPopup(clanSeasonBankRewardPanel);
    seasonBankBasePlayer->Init(part->info, part->data);
    rewardCoin = part->gift.coin;
    rewardTicket = part->gift.ticket;
}

void ClanSeasonBank::Change(SceneValue<int> &part, SceneValue<int> &remain, bool more)
{
    AudioManager::instance->PlayAudioEffect(more ? AudioManager::buttonClickUp
                                                 : AudioManager::buttonClickDown);
    const int moved = std::max(std::min<int>(rewardBase, more ? remain : part), 0);
    part = part + (more ? moved : -moved);
    remain = remain - (more ? moved : -moved);
}

void ClanSeasonBank::SetReward()
{
    for (Part &part : parts) {
        if (part.data.client_id == clanSeasonBankSelectedId)
            part.gift = { .coin = rewardCoin, .ticket = rewardTicket };
    }
    CloseReward();
}

void ClanSeasonBank::CloseReward()
{
    Panels::instance->ClosePopup(clanSeasonBankRewardPanel);
    ShowParts();
}

void ClanSeasonBank::SumbitAllRewards()
{
    Count();
    if (remainCoinReward != 0 || remainTicketReward != 0)
        return Panels::instance->OpenErrorPanel(
            { u"Share out all the prizes first"_s,
              u"اول همهٔ جایزه‌ها را تقسیم کن"_s });
    PopupManager::instance->Confirm(
        { u"Share out the prizes like this?"_s,
          u"جایزه‌ها را همین‌طور تقسیم می‌کنی؟"_s },
        [this] { StartTask(GenerateClanSeasonRewards()); });
}

Task ClanSeasonBank::GenerateClanSeasonRewards()
{
    std::vector<ClanSeasonReward> rewards;
    for (const Part &part : parts)
        rewards.push_back({ part.data.client_id, part.gift });
    const auto clans = ClansManager::instance;
    const LoadingPage loading;
    const auto reply =
        co_await Ask<QString>(Social::CreateSeasonGiftCard, clans->OwnClan().clan_id, ToDocument(rewards));
    const auto ui = Panels::instance;
    if (!reply && !reply.IsRefused())
        co_return ui->OpenErrorPanel(Phrase::NoServer);
    if (!reply)
        co_return ui->OpenErrorPanel({ u"Share out all the prizes first"_s,
                                       u"اول همهٔ جایزه‌ها را تقسیم کن"_s });
    const bool isSent = *reply == u"gift ok"_s;
    ui->OpenErrorPanel(isSent ? Words{ u"The prizes have been sent to the players"_s,
                                       u"جایزه‌ها فرستاده شد"_s }
                              : Words{ u"The prizes have already been sent to the players"_s,
                                       u"جایزه‌ها قبلاً فرستاده شده است"_s },
                       isSent);
    clans->clansData.my_clan_data->season_reward_received = true;
    ClanSeason::instance->ChangeEndSeasonBanner();
    clans->ShowClans();
}

#include "moc_ClanSeasonBank.cpp"

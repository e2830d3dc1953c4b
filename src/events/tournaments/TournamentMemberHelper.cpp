#include "TournamentMemberHelper.h"

#include "TournamentManager.h"
#include "core/util/NumberExtensionsUtil.h"
#include "events/leaderboards/UILeaderBoardItem.h"
#include "look/Caption.h"
#include "look/Label.h"
#include "player/PlayerPanels.h"
#include "shop/gift/RewardRows.h"

using namespace Qt::StringLiterals;

std::vector<GiftPanelReward> TournamentMemberHelper::PrizesOf(const board &shown, int place)
{
    using enum GiftRewardType;
    std::vector<GiftPanelReward> prizes;
    const auto add = [&](GiftRewardType type, const std::vector<int> &amounts) {
        if (const int amount = board::At(amounts, place); amount > 0)
            prizes.push_back({ type, QString::number(amount) });
    };
    add(coin, shown.reward_list);
    add(ticket, shown.ticket_list);
    add(diamond, shown.diamond_list);
    if (place < int(shown.customRewards.size())) {
        const auto &custom = shown.customRewards[place];
        if (custom && custom->rewardType != none && !custom->rewardValue.isEmpty())
            prizes.push_back({ custom->rewardType, custom->rewardValue });
    }
    return prizes;
}

void TournamentMemberHelper::Init(const board &shown, int place)
{
    const BoardItem &item = shown.Items.at(place);
    Show(place, item.score, UILeaderBoardItem::LookOf(item.data));
    const QString note = place < int(shown.note_list.size()) ? shown.note_list[place] : QString();
    noteReward->SetWords({ note.section(u'_', -1), note.section(u'_', 0, 0) });
    rewards->Show(note.isEmpty() ? PrizesOf(shown, place) : std::vector<GiftPanelReward>());
}

// Uses the player's current look, because the server's may be old.
void TournamentMemberHelper::InitOwn(const board &shown)
{
    Show(shown.pos, shown.client.GetScore(TournamentManager::Board), PlayerPanels::instance->OwnLook());
    noteReward->SetWords(shown.ToNextPlace(TournamentManager::Board));
    rewards->Show({});
}

void TournamentMemberHelper::Show(int place, int score, const PlayerLook &look)
{
    rank = place + 1;
    playerScoreTxt->SetText(NumberExtensionsUtil::Grouped(score));
    basePlayer->PlayerSetup(look, { .particles = false });
}

#include "moc_TournamentMemberHelper.cpp"

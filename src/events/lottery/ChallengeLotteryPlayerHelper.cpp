#include "ChallengeLotteryPlayerHelper.h"

#include "ChallengeWinners.h"
#include "events/leaderboards/HonorCupHelper.h"
#include "look/Rows.h"

void ChallengeLotteryPlayerHelper::Init(const ChallengeParticipant &player, bool isLocalPlayer)
{
    basePlayer->PlayerSetup(player.look, { .particles = false });
    hasNoCups = isLocalPlayer && player.ChallengeRewardsWithChance.empty();
    for (const auto &old : honorCupsParent->Children())
        Destroy(old);
    if (isLocalPlayer) {
        for (const auto &[id, chances] : player.ChallengeRewardsWithChance)
            AddCup(id, chances);
    } else {
        for (const int id : player.ChallengeRewardsId)
            AddCup(id, 0);
    }
}

void ChallengeLotteryPlayerHelper::AddCup(int id, int chances)
{
    const auto made = Instantiate<HonorCupHelper>(cup, honorCupsParent);
    made->Init(id);
    made->chances = chances;
}

#include "moc_ChallengeLotteryPlayerHelper.cpp"

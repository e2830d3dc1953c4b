#include "Screens.h"

#include "core/config/Authored.h"
#include "events/challenges/ChallengeManager.h"
#include "events/challenges/UIChallenge.h"
#include "events/lottery/ChallengeLotteryUIHelper.h"
#include "events/lottery/ChallengeWinners.h"
#include "platform/Clock.h"
#include "platform/Scenes.h"
#include "platform/services/Preferences.h"
#include "player/AvatarUtil.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

namespace {

// Shows a configured challenge as if it had just started.
void Begin(int which)
{
    Preferences::SetInt(u"level"_s, 23);
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    auto &events = GameManager::instance->EventData;
    events = Challenge::ReadAll(Authored(u"event_data"_s));
    std::swap(events.at(0), events.at(which));
    events.at(0).active = true;
    events.at(0).start_date = int(Clock::Milliseconds() / 1000) - 1000;
    events.at(0).end_date = events.at(0).start_date + 200'000;
    const auto challenges = ChallengeManager::instance;
    challenges->Init();
    challenges->challeng_level = 2;
}

}

SCREEN(ChallengeSteps)
{
    Begin(0);
    const auto challenges = ChallengeManager::instance;
    challenges->CheckChallengeWinConditions(u"play_14"_s, 7);
    challenges->challengeUI->Open();
    TestProgram::Step(60);
}

SCREEN(ChallengeWithRaffle)
{
    Begin(1);
    ChallengeManager::instance->challengeUI->Open();
    TestProgram::Step(60);
}

SCREEN(ChallengeWaits)
{
    Begin(0);
    auto &challenge = *ChallengeManager::instance->activeChallenge;
    challenge.new_price = u"50"_s;
    ChallengeManager::instance->challengeUI->OnClickChallengeButton();
    TestProgram::Step(60);
}

SCREEN(Raffle)
{
    Begin(1);
    const std::pair<const char *, int> people[] = {
        { "Mahsa", 2 }, { "Farhad", 28 }, { "Nasim", 3 }, { "Arman", 31 }, { "Laleh", 5 }
    };
    ChallengeWinners winners{ .TotalLotteryParticipants = 48, .TotalParticipants = 312 };
    for (const auto &[name, avatar] : people) {
        ChallengeParticipant player{ .ClientID = QString::fromLatin1(name) };
        player.look.name = player.ClientID;
        player.look.avatar = AvatarUtil::GetAvatarSpriteById(avatar);
        player.look.normalBorder = Sprite(u"borders/level3"_s);
        player.ChallengeRewardsId = { 3, 2, 1 };
        player.ChallengeRewardsId.resize(1 + winners.Participants.size() % 3);
        winners.Participants.push_back(player);
    }
    winners.CurrentPlayer = ChallengeParticipant{ .look = UIManager::instance->OwnLook(),
                                                  .ChallengeRewardsWithChance = { { 1, 3 }, { 2, 1 } } };
    const auto raffle = ChallengeManager::instance->challengeUI->challengeLotteryUIHelper;
    UIManager::instance->OpenPanel(raffle->challengeLotteryPanelObj);
    raffle->Show(winners);
    TestProgram::Step(60);
}

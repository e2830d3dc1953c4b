#include "Screens.h"

#include "core/config/Authored.h"
#include "events/challenges/ChallengeManager.h"
#include "events/challenges/UIChallenge.h"
#include "platform/Clock.h"
#include "platform/Scenes.h"
#include "platform/services/Preferences.h"
#include "player/GameManager.h"

using namespace Qt::StringLiterals;

SCREEN(ChallengeSteps)
{
    Preferences::SetInt(u"level"_s, 23);
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    auto &events = GameManager::instance->EventData;
    events = Challenge::ReadAll(Authored(u"event_data"_s));
    events.at(0).start_date = int(Clock::Milliseconds() / 1000) - 1000;
    events.at(0).end_date = events.at(0).start_date + 200'000;
    const auto challenges = ChallengeManager::instance;
    challenges->Init();
    challenges->challeng_level = 2;
    challenges->CheckChallengeWinConditions(u"play_14"_s, 7);
    challenges->challengeUI->Open();
    TestProgram::Step(60);
}

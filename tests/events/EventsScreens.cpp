#include "Screens.h"

#include "events/NewbieOfferManager.h"
#include "events/daily/DailyReward.h"
#include "events/daily/DailyRewardManager.h"
#include "events/piggy/PiggyBankManager.h"
#include "events/wheel/UISpin.h"
#include "look/Countdown.h"
#include "platform/Scenes.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

SCREEN(NewbieOffer)
{
    Preferences::SetInt(u"level"_s, 6);
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    NewbieOfferManager::instance->OnClickWelcomeOfferBtn();
    TestProgram::Step(40);
}

SCREEN(DailyGifts)
{
    using enum GiftRewardType;
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    const auto daily = DailyRewardManager::instance;
    const std::pair<GiftRewardType, int> week[] = { { coin, 300 },  { lucky, 2 },   { coin, 1000 },
                                                    { ticket, 15 }, { avatar, 12 }, { vip, 2 },
                                                    { coin, 20000 } };
    daily->today = 4;
    daily->count = 7;
    for (const auto &[type, value] : week) {
        const int day = int(daily->days.size()) + 1;
        daily->days.push_back({ day, type, value, day < 4, day == 4, day > 4 });
    }
    daily->OpenDailyRewardPanel();
    daily->timeLeft->Start(29560);
    TestProgram::Step(60);
}

SCREEN(PiggyBank)
{
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    const auto piggy = PiggyBankManager::instance;
    piggy->CurrentPiggyBankTicket = 184;
    piggy->OpenPiggyBankPanel();
    piggy->timeText->Start(290000);
    TestProgram::Step(260);
}

SCREEN(Wheel)
{
    Preferences::SetInt(u"level"_s, 6);
    Preferences::SetText(u"spin"_s, u"1"_s);
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    UISpin::instance->OpenSpin();
    TestProgram::Step(60);
}

#include "BirthDayManager.h"

#include "BirthDayButton.h"
#include "BirthDayUIHelper.h"
#include "core/records/ReplyRecords.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "player/ChangeFee.h"
#include "player/OwnPlayer.h"
#include "player/SentPresents.h"
#include "server/api/Ask.h"
#include "server/api/ProfileOperations.h"
#include "server/api/Social.h"
#include "stage/StartStep.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int LevelToCelebrate = 5;

const StartStep start(StartAt::Birthdays, [] { BirthDayManager::Instance->Init(); });

}

void BirthDayManager::Init()
{
    On(OnlineUIManager::Instance, &OnlineUIManager::LobbyBuilt, [] {
        Instantiate<BirthDayButton>(BirthDayUIHelper::Instance->lobbyButton,
                                    OnlineUIManager::Instance->guests);
    });
    if (!Social::HasAccount())
        return;
    SentPresents::SendAgain();
    if (OwnPlayer::instance->Level < LevelToCelebrate)
        return;
    GetSendBirthDayMessageCostData();
    if (birthDayMessageCost != -1)
        StartTask(Fetch());
}

void BirthDayManager::GetSendBirthDayMessageCostData()
{
    const std::vector<int> costs = ChangeFee::All(u"birthday_message"_s);
    birthDayMessageCost = costs.empty() ? -1 : costs.back();
}

Task BirthDayManager::Fetch()
{
    const auto today = co_await Ask<BirthdayResponse>(Social::GetBirthdays);
    if (!today)
        co_return qWarning("BirthDayManager Init Err: %s", qPrintable(today.why.data));
    if (!today->Birthdays.empty())
        BirthDayUIHelper::Instance->InitPanel(today->Birthdays);
}

#include "moc_BirthDayManager.cpp"

#include "ChallengeLotteryUIHelper.h"

#include "ChallengeLotteryPlayerHelper.h"
#include "ChallengeLotteryPlayersController.h"
#include "core/store/PlayerData.h"
#include "core/util/EnumerableUtil.h"
#include "events/challenges/ChallengeManager.h"
#include "events/leaderboards/HonorCupHelper.h"
#include "look/Phrase.h"
#include "platform/services/OpenUrl.h"
#include "player/OwnPlayer.h"
#include "server/api/Ask.h"
#include "server/api/EventOperations.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;

namespace {

auto AskWinners(int page)
{
    return Ask<QString>(Social::DoChallengeProgressAction, ChallengeProgressAction::GetWinners,
                        ChallengeManager::instance->activeChallenge.value().uid, 0, 0, page, page);
}

// Returns nothing if the request has failed, or if the response can't be read.
std::optional<ChallengeWinners> ReadWinners(const Reply<QString> &told)
{
    std::optional<ChallengeWinners> winners;
    if (told)
        Guarded("The raffle", [&] { winners = ChallengeWinners::Read(*told); });
    else
        qWarning().noquote() << "DoChallengeProgressAction Err :" << told.why.data;
    return winners;
}

}

void ChallengeLotteryUIHelper::Init()
{
    StartTask(Open());
}

Task ChallengeLotteryUIHelper::Open()
{
    const LoadingPage loading;
    const auto winners = ReadWinners(co_await AskWinners(0));
    if (!winners)
        co_return Panels::instance->OpenErrorPanel(Phrase::WentWrong);
    Panels::instance->OpenPanel(challengeLotteryPanelObj);
    if (!std::exchange(isListening, true))
        On(challengeLotteryPlayersController->list, &VirtualList::ListEnded, [this] {
            if (!nextPage && !_isParticipantsDataEnded)
                StartTask(nextPage, ShowNextPage());
        });
    StopTask(nextPage);
    _isParticipantsDataEnded = false;
    page = 0;
    Show(*winners);
}

void ChallengeLotteryUIHelper::Show(const ChallengeWinners &winners)
{
    const QString name = ChallengeManager::instance->activeChallenge.value().name;
    titleEn = name.section(u'_', 0, 0) + u": raffle"_s;
    titleFa = u"قرعه‌کشی "_s + name.section(u'_', -1);
    participants = winners.TotalParticipants;
    lotteryParticipants = winners.TotalLotteryParticipants;
    isDrawn = !winners.Winners.empty();
    canClaim = !OwnPlayer::AdminTelegramUrl().isEmpty() &&
               EnumerableUtil::First(winners.Winners, &ChallengeParticipant::ClientID, PlayerData::OwnId());
    ShowPrizes();
    playerInfo->SetActive(winners.CurrentPlayer.has_value());
    if (winners.CurrentPlayer)
        playerInfo->Init(*winners.CurrentPlayer, true);
    challengeLotteryPlayersController->LoadLastData(isDrawn ? winners.Winners : winners.Participants);
}

// Starts with the cup of the last step.
void ChallengeLotteryUIHelper::ShowPrizes()
{
    const auto manager = ChallengeManager::instance;
    std::vector<int> cups;
    for (int step = int(manager->activeChallenge.value().steps.size()) - 1; step >= 0; --step) {
        if (manager->HasChance(step))
            cups.push_back(ChallengeManager::LotteryIdOf(manager->activeChallenge.value().steps[step]));
    }
    for (size_t place = 0; place < cupRewards.size(); ++place) {
        cupRewards[place]->SetActive(place < cups.size());
        if (place < cups.size())
            cupRewards[place]->Init(cups[place]);
    }
}

Task ChallengeLotteryUIHelper::ShowNextPage()
{
    const LoadingPage loading;
    const auto winners = ReadWinners(co_await AskWinners(page + 1));
    if (!winners)
        co_return; // requested again at the next end of the list
    const auto &players = isDrawn ? winners->Winners : winners->Participants;
    _isParticipantsDataEnded = players.empty();
    if (players.empty())
        co_return;
    ++page;
    challengeLotteryPlayersController->AddData(players);
}

void ChallengeLotteryUIHelper::OnClickRequestToAdminButton()
{
    AudioManager::instance->PlayAudioEffect(AudioManager::buttonClickDown);
    OpenUrl::Open(QUrl(OwnPlayer::AdminTelegramUrl()));
}

#include "moc_ChallengeLotteryUIHelper.cpp"

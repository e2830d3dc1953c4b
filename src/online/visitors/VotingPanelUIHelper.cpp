#include "VotingPanelUIHelper.h"

#include "platform/ui/Clips.h"
#include "stage/LazyScreen.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

void VotingPanelUIHelper::OpenPanel(int seconds, const QString &newQuestion,
                                    std::function<void(bool)> newVote)
{
    if (std::exchange(isOpened, true))
        return;
    question = newQuestion;
    onVote = std::move(newVote);
    AudioManager::instance->PlayAudioEffect(AudioManager::votingOpenPanel);
    panelObj->SetActive(true);
    timerTxt = QString();
    StartTask(counting, CountDown(seconds));
}

Task VotingPanelUIHelper::CountDown(int seconds)
{
    for (int left = seconds; left >= 0; --left) {
        timerTxt = QString::number(left);
        co_await Seconds(1);
    }
}

void VotingPanelUIHelper::Vote(bool like)
{
    if (isVoted)
        return;
    AudioManager::instance->PlayAudioEffect(like ? AudioManager::votingLike : AudioManager::votingDisLike);
    SetVoteState(like);
    if (onVote)
        onVote(like);
}

void VotingPanelUIHelper::SetVoteState(bool isAccepted)
{
    isVoted = true;
    panelAnimator->PlayFromStart(isAccepted ? u"Like"_s : u"DisLike"_s);
}

void VotingPanelUIHelper::ShowResult(bool isAccepted, std::function<void()> onDone)
{
    isOpened = true;
    panelObj->SetActive(true);
    accepted = isAccepted;
    AudioManager::instance->PlayAudioEffect(AudioManager::votingShowResult);
    panelAnimator->PlayFromStart(u"Result"_s);
    StartTask(AwaitResult(std::move(onDone)));
}

Task VotingPanelUIHelper::AwaitResult(std::function<void()> onDone)
{
    co_await Until([this] { return !panelAnimator->IsPlaying(u"Result"_s); });
    ClosePanel();
    if (onDone)
        onDone();
}

void VotingPanelUIHelper::ClosePanel()
{
    StopTask(counting);
    panelObj->SetActive(false);
    isOpened = isVoted = false;
}

#include "moc_VotingPanelUIHelper.cpp"

#include "ReactionHelper.h"

#include "events/challenges/ChallengeManager.h"
#include "feed/CinemaManager.h"
#include "feed/CinemaReactionUtil.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

void ReactionHelper::Init(int contentId, std::function<void(bool liked)> onReactionDone)
{
    _contentId = contentId;
    _onReactionDone = std::move(onReactionDone);
    panel->SetActive(true);
}

void ReactionHelper::OnClickLike()
{
    if (!sending)
        StartTask(Like());
}

Task ReactionHelper::Like()
{
    sending = true;
    const int liked = _contentId;
    const auto done = co_await CinemaReactionUtil::Do(u"like"_s, liked);
    sending = false;
    if (liked == _contentId) // otherwise the prompt is for another video by now
        Answer(bool(done));
    if (!done)
        co_return CinemaManager::TellFailure(done.why);
    ChallengeManager::instance->CheckChallengeWinConditions(u"cinema_video_like"_s, 1);
}

void ReactionHelper::Answer(bool liked)
{
    panel->SetActive(false);
    if (const auto done = std::exchange(_onReactionDone, nullptr))
        done(liked);
}

#include "moc_ReactionHelper.cpp"

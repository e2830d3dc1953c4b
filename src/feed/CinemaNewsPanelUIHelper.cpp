#include "CinemaNewsPanelUIHelper.h"

#include "CinemaManager.h"
#include "CinemaReactionUtil.h"
#include "comments/CommentController.h"
#include "core/util/StringExtensionsUtil.h"
#include "events/challenges/ChallengeManager.h"
#include "platform/ui/ScrollView.h"
#include "player/IOSFeatureManager.h"
#include "social/comments/LikeItem.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/pictures/RawImageHelper.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;

void CinemaNewsPanelUIHelper::Created()
{
    instance = this;
    On(CommentController::instance, &CommentThread::Refreshed, [this](const QString &answer) {
        const auto news = FromDocument<VexaCinemaNews>(answer);
        if (!likeBtn || news.Content.Id != _vexaCinemaNews.Content.Id)
            return; // other news are open by now
        _vexaCinemaNews = news;
        ShowCounts();
    });
}

Task CinemaNewsPanelUIHelper::Fetch(int contentId)
{
    const LoadingPage page;
    const auto news = co_await CinemaReactionUtil::Do<VexaCinemaNews>(u"get_news"_s, contentId);
    if (!news)
        co_return CinemaManager::TellFailure(news.why);
    Init(*news);
    ChallengeManager::instance->CheckChallengeWinConditions(u"news_open"_s, 1);
}

void CinemaNewsPanelUIHelper::Init(const VexaCinemaNews &news)
{
    _vexaCinemaNews = news;
    const VexaCinemaContent &post = news.Content;
    titleEn = post.TitleEn;
    titleFa = post.TitleFa;
    descriptionEn = post.DescriptionEn;
    descriptionFa = post.DescriptionFa;
    Panels::instance->OpenPanel(panel);
    ShowCounts();
    postImage->SetImage(post.ContentURL, CachedContent::News);
    panelScroller->SetVerticalPosition(1);
}

void CinemaNewsPanelUIHelper::ShowCounts()
{
    const VexaCinemaContent &post = _vexaCinemaNews.Content;
    views = StringExtensionsUtil::FormatNumber(post.SeenCount);
    if (!IOSFeatureManager::isCinemaCommentDisableForIOS)
        comments = StringExtensionsUtil::FormatNumber(post.CommentCount);
    likeBtn->Init(CinemaReactionUtil::IsSendReactionBefore(post.Id), post.LikeCount);
}

void CinemaNewsPanelUIHelper::OnClickLike()
{
    if (!likeBtn->usable)
        return;
    likeBtn->usable = false;
    StartTask(Like());
}

// Tapping again removes the like.
Task CinemaNewsPanelUIHelper::Like()
{
    const LoadingPage page;
    const int id = _vexaCinemaNews.Content.Id;
    const bool isBack = CinemaReactionUtil::IsSendReactionBefore(id);
    const auto done = co_await CinemaReactionUtil::Do(isBack ? u"dislike"_s : u"like"_s, id);
    likeBtn->usable = true;
    if (!done)
        co_return CinemaManager::TellFailure(done.why);
    if (isBack) {
        CinemaReactionUtil::RemoveReactionFromHistory(id);
    } else {
        CinemaReactionUtil::SaveReactionInHistory(id);
        ChallengeManager::instance->CheckChallengeWinConditions(u"news_like"_s, 1);
    }
    if (const auto news = co_await CinemaReactionUtil::Do<VexaCinemaNews>(u"get_news"_s, id))
        _vexaCinemaNews = *news;
    ShowCounts();
}

void CinemaNewsPanelUIHelper::OnClickComment()
{
    CommentController::instance->Open(_vexaCinemaNews.Content.Id);
    ChallengeManager::instance->CheckChallengeWinConditions(u"news_open_comments"_s, 1);
}

#include "moc_CinemaNewsPanelUIHelper.cpp"

#include "CityCommentController.h"

#include "city/CityManager.h"
#include "city/CityUIManager.h"
#include "look/Phrase.h"
#include "server/api/CityOperations.h"
#include "social/chat/ChatManager.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;

namespace {

const Words Closed{ u"Comments are closed in this city"_s, u"نظرهای این شهر بسته است"_s };

}

void CityCommentController::OpenCity()
{
    const auto city = CityManager::instance;
    isOwner = !city->isVisitor;
    ShowLock(city->shown.City->GetMetaData()->CommentsEnabled);
    Open(city->shown.City->Id);
}

bool CityCommentController::CanRemove() const
{
    return isOwner || CommentThread::CanRemove();
}

Ask<QString> CityCommentController::Do(const QString &action, int comment, const QString &text, int page,
                                       const QString &key) const
{
    return Ask<QString>([&](const auto &done, const auto &failed) {
        Social::CommentSouvenirCity(action, owner, comment, text, page, done, failed, {}, key);
    });
}

void CityCommentController::CloseFor(const Words &reason)
{
    closedEn = reason.en;
    closedFa = reason.fa;
}

// The owner and chat admins can write even if comments are closed.
void CityCommentController::ShowLock(bool commentsEnabled)
{
    isOpen = commentsEnabled;
    CloseFor(commentsEnabled || isOwner || ChatManager::instance->IsChatAdmin() ? Words() : Closed);
}

Task CityCommentController::ToggleLock()
{
    const LoadingPage page;
    const bool on = !isOpen;
    co_await Run(CityManager::instance->SetCommentsState(on, [this, on](bool saved) {
        if (saved)
            ShowLock(on);
        else
            CityUIManager::instance->ShowNotificationPopupUI(Phrase::WentWrong);
    }));
}

Words CityCommentController::WhyClosed(const QString &reason)
{
    const Words closed = reason == u"comments_disabled"_s ? Closed
                         : reason == u"chat_muted"_s      ? Phrase::Banned
                                                          : Words();
    if (closed != Words())
        CloseFor(closed);
    return closed;
}

#include "moc_CityCommentController.cpp"

#include "CommentController.h"

#include "events/challenges/ChallengeManager.h"
#include "server/api/CityOperations.h"

using namespace Qt::StringLiterals;

Ask<QString> CommentController::Do(const QString &action, int comment, const QString &text, int page,
                                   const QString &key) const
{
    return Ask<QString>([&](const auto &done, const auto &failed) {
        Social::DoVexaCinemaAction(action, owner, action == u"get_comments"_s ? 0 : comment, text, page, done,
                                   failed, {}, key);
    });
}

void CommentController::Sent()
{
    ChallengeManager::instance->CheckChallengeWinConditions(u"news_write_comment"_s, 1);
}

#include "moc_CommentController.cpp"

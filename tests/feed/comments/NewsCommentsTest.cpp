#include "MainSceneTest.h"

#include "feed/comments/CommentController.h"
#include "look/Caption.h"
#include "platform/Clock.h"
#include "platform/records/AnyJson.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

class NewsCommentsTest : public MainSceneTest {
protected:
    QString Ask(const QString &action, int content, const QString &text = {}) const
    {
        return sara.Ask(u"vexa_cinema_action"_s, { { u"action"_s, action },
                                                   { u"content_id"_s, QString::number(content) },
                                                   { u"comment_id"_s, u"-1"_s },
                                                   { u"comment_text"_s, text },
                                                   { u"comment_page"_s, u"0"_s } });
    }

    const OtherPlayer sara{ u"sara"_s };
};

TEST_F(NewsCommentsTest, NewsShowTheNumberOfComments)
{
    Start();
    const int news = AnyJson(Ask(u"get"_s, -1))["contents"][0]["contents"][0]["id"];
    EXPECT_EQ(Ask(u"new_comment"_s, news, u"Good"_s + QString(900, u'\n') + u"news"_s), QString());
    EXPECT_EQ(Ask(u"new_comment"_s, 987654), u"not_found"_s);

    const auto thread = CommentController::instance;
    QString told;
    thread->On(thread, &CommentThread::Refreshed, [&](const QString &answer) { told = answer; });
    thread->Open(news);
    Settle();
    Step(2);
    ASSERT_EQ(thread->Listed().size(), 1u);
    EXPECT_EQ(thread->Listed().at(0).CommentData.Message, u"Good\n\nnews"_s) << "long gaps are shortened";
    thread->newComment = u"Indeed"_s;
    server.Fail(u"vexa_cinema_action"_s, Fault::Drop); // he sends it again, and it appears once
    for (const char *left : { "Indeed", "" }) {
        thread->OnClickSendNewComment();
        PopupManager::instance->OnSubmit(true);
        Settle();
        Step(2);
        EXPECT_EQ(thread->newComment.value(), QLatin1StringView(left));
    }
    EXPECT_EQ(thread->Listed().size(), 2u);
    EXPECT_EQ(AnyJson(told)["content"]["comment_count"], 2);
    EXPECT_FALSE(thread->CanRemove());

    const auto thank = [&] {
        thread->newComment = u"Thanks"_s;
        thread->OnClickSendNewComment();
        PopupManager::instance->OnSubmit(true);
        Settle();
        Step(2);
    };
    server.Fail(u"vexa_cinema_action"_s, Fault::Drop);
    thank();
    thread->OpenReplyPanel(thread->Listed().back()); // a comment of another player
    thank();
    EXPECT_EQ(thread->Listed().size(), 4u);

    for (int i = 0; i < 30; ++i)
        Server::Database::Run("INSERT INTO comments (place, owner, player, message, created, edited)"
                              " VALUES ('feed', ?, ?, 'more', ?, 0)",
                              news, Mine().id, Clock::Milliseconds() / 1000);
    thread->newComment = u"And more"_s;
    thread->OnClickSendNewComment();
    PopupManager::instance->OnSubmit(true);
    Settle();
    EXPECT_EQ(ui->errorText->en.value(), u"That's a lot at once. Try again later"_s);
}

TEST_F(NewsCommentsTest, FloodingCantHideTheCommentsOfOthers)
{
    const int news = AnyJson(Ask(u"get"_s, -1))["contents"][0]["contents"][0]["id"];
    const auto written = [&](int comments) {
        for (; comments > 0; --comments)
            Ask(u"new_comment"_s, news, u"spam"_s);
        return *Server::Database::One<int>("SELECT count(*) FROM comments WHERE player = ?", sara.id);
    };
    EXPECT_EQ(written(100), 30);
    Clock::Set(Clock::Now().addSecs(3601));
    EXPECT_EQ(written(1), 31);
}

TEST_F(NewsCommentsTest, LateCommentsDontAppearBelowOtherNews)
{
    Start();
    const auto all = AnyJson(Ask(u"get"_s, -1))["contents"][0]["contents"];
    const int first = all[0]["id"], second = all[1]["id"];
    const auto thread = CommentController::instance;
    std::vector<int> told;
    thread->On(thread, &CommentThread::Refreshed,
               [&](const QString &answer) { told.push_back(AnyJson(answer)["content"]["id"]); });
    thread->Open(first);
    thread->Open(second);
    Settle();
    Step(2);
    EXPECT_EQ(told, std::vector{ second });
}

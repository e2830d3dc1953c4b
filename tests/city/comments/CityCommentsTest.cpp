#include "MainSceneTest.h"

#include "city/CityManager.h"
#include "city/CityUIManager.h"
#include "city/comments/CityCommentController.h"
#include "look/Caption.h"
#include "look/Phrase.h"
#include "platform/records/Record.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

namespace {

class CityCommentsTest : public MainSceneTest {
protected:
    CityCommentsTest() { Start(); }

    void CreateCity()
    {
        const auto made = sara.Ask(u"create_souvenir_city"_s,
                                   { { u"name"_s, u"Shiraz"_s }, { u"background_id"_s, u"0"_s } });
        city = FromDocument<CityCreateResponse>(made).CityId;
    }
    QString Say(const QString &action, const QString &text, int comment = -1) const
    {
        return sara.Ask(u"comment_souvenir_city"_s, { { u"action"_s, action },
                                                      { u"map_id"_s, QString::number(city) },
                                                      { u"comment_id"_s, QString::number(comment) },
                                                      { u"comment_text"_s, text },
                                                      { u"comment_page"_s, u"0"_s } });
    }
    void Visit()
    {
        const QString told = sara.Ask(u"get_souvenir_city"_s, { { u"client_id"_s, sara.id } });
        CityManager::instance->OpenCity(FromDocument<CityMapResponse>(told), true);
        thread = CityCommentController::instance;
        Open();
    }
    void Open()
    {
        CityUIManager::instance->OnClickOpenComments();
        Settle();
        Step(2);
    }
    void Write(const QString &text)
    {
        thread->newComment = text;
        thread->OnClickSendNewComment();
        Agree();
    }
    void Agree()
    {
        PopupManager::instance->OnSubmit(true);
        Settle();
        Step(2);
    }
    const VexaCinemaComment &First() const { return thread->Listed().at(0); }

    const OtherPlayer sara{ u"sara"_s };
    int city = 0;
    Ref<CityCommentController> thread;
};

}

TEST_F(CityCommentsTest, AVisitorWritesRepliesAndEditsAComment)
{
    CreateCity();
    EXPECT_EQ(Say(u"new_comment"_s, u"Welcome to my city"_s), QString());
    Visit();
    ASSERT_EQ(thread->Listed().size(), 1u);
    EXPECT_EQ(First().PlayerData.Name, u"sara"_s);
    thread->Report(First());
    Agree();
    EXPECT_EQ(Server::Database::All<QString>("SELECT note FROM reports WHERE reported = ?", sara.id),
              std::vector{ u"Welcome to my city"_s });

    thread->newComment = u"  "_s; // isn't sent
    thread->OnClickSendNewComment();
    EXPECT_FALSE(PopupManager::instance->IsOpen());
    Write(u"<b></b>"_s);
    EXPECT_EQ(thread->Listed().size(), 1u);
    thread->OpenReplyPanel(First());
    EXPECT_EQ(thread->replyText.value(), u"Welcome to m..."_s);
    Write(u"<b>Lovely</b> fountain"_s);
    ASSERT_EQ(thread->Listed().size(), 2u);
    EXPECT_EQ(First().CommentData.Message, u"Lovely fountain"_s);
    EXPECT_EQ(First().Answered()->CommentData.Message, u"Welcome to my city"_s);
    EXPECT_FALSE(thread->replyFlag);
    EXPECT_EQ(thread->newComment.value(), QString());

    thread->OpenEditPanel(First());
    thread->editComment = u"Lovely cypresses"_s;
    thread->OnClickEditComment();
    Agree();
    EXPECT_EQ(First().CommentData.Message, u"Lovely cypresses"_s);
    EXPECT_TRUE(bool(First().CommentData.EditedTime));
    EXPECT_FALSE(thread->isEditing);
    EXPECT_EQ(Say(u"edit_comment"_s, u"mine now"_s, First().Id()), u"not your comment"_s);
    Write(u"What an idiot"_s);
    EXPECT_EQ(ui->errorText->en.value(), u"Please use polite words"_s);
    EXPECT_EQ(thread->Listed().size(), 2u);

    thread->Remove(First().Id()); // as if the city were his
    Agree();
    EXPECT_EQ(ui->errorText->en.value(), Phrase::WentWrong.en);
    EXPECT_EQ(thread->Listed().size(), 2u);
}

TEST_F(CityCommentsTest, ALikeReplacesADislike)
{
    CreateCity();
    Say(u"new_comment"_s, u"Welcome"_s);
    Visit();
    const int id = First().Id();
    const auto counts = [&] {
        Settle();
        Step(2);
        const CommentLikes::Mark mark = thread->MarkOf(id);
        return std::vector<qint64>{ mark.like, mark.dislike, First().CommentData.LikeCount,
                                    First().CommentData.DislikeCount };
    };
    thread->Dislike(id);
    EXPECT_EQ(counts(), (std::vector<qint64>{ 0, 1, 0, 1 }));
    thread->Like(id);
    EXPECT_EQ(counts(), (std::vector<qint64>{ 1, 0, 1, 0 }));
    thread->Like(id);
    EXPECT_EQ(counts(), (std::vector<qint64>{ 0, 0, 0, 0 }));
    Preferences::SetText(u"city_comment_like_history"_s, u"no list"_s);
    thread->Like(id); // his own likes are unknown now
    EXPECT_EQ(counts(), (std::vector<qint64>{ 0, 0, 0, 0 }));
    EXPECT_EQ(Preferences::Text(u"city_comment_like_history"_s), u"no list"_s);
    TakeLog();
}

TEST_F(CityCommentsTest, TheOwnerCanCloseAThreadAndRemoveComments)
{
    CreateCity();
    Visit();
    Write(u"Mine is nicer"_s);
    const int id = First().Id();
    EXPECT_FALSE(thread->CanRemove());
    thread->Remove(id); // there is no button for it
    Agree();
    EXPECT_EQ(thread->Listed().size(), 1u);
    thread->OpenReplyPanel(First());
    EXPECT_EQ(Say(u"delete_comment"_s, {}, id), QString()); // deleted meanwhile
    Write(u"No, it is"_s);
    EXPECT_EQ(ui->errorText->en.value(), u"This comment is gone"_s);
    EXPECT_TRUE(thread->Listed().empty());
    EXPECT_FALSE(thread->replyFlag);
    EXPECT_EQ(thread->newComment.value(), u"No, it is"_s);

    CityMetaData closed;
    closed.CommentsEnabled = false;
    EXPECT_EQ(sara.Ask(u"update_souvenir_city"_s,
                       { { u"city_id"_s, QString::number(city) }, { u"meta_data"_s, ToDocument(closed) } }),
              QString());
    Write(u"Hello?"_s);
    EXPECT_EQ(thread->closedEn.value(), u"Comments are closed in this city"_s);
    EXPECT_EQ(Say(u"new_comment"_s, u"I still can"_s), QString());

    CityManager::instance->OnClickOpenMyCityInMainMenu();
    ASSERT_TRUE(WaitUntil([] { return !CityUIManager::instance->visiting; }));
    Open();
    EXPECT_TRUE(thread->CanRemove());
    EXPECT_TRUE(thread->isOpen);
    thread->OnClickCommentsLockToggle();
    Settle();
    Step(2);
    EXPECT_FALSE(thread->isOpen);
    EXPECT_EQ(thread->closedEn.value(), QString());
}

TEST_F(CityCommentsTest, ALongThreadIsLoadedInPages)
{
    CreateCity();
    for (int i = 0; i < 45; ++i)
        Say(u"new_comment"_s, QString::number(i));
    Visit();
    EXPECT_EQ(thread->Listed().size(), 20u);
    Say(u"new_comment"_s, u"meanwhile"_s); // moves the last comment to the next page
    EXPECT_TRUE(WaitUntil([&] {
        thread->rows->list->JumpTo(int(thread->Listed().size()) - 1);
        return thread->Listed().size() == 45u;
    }));
    for (int i = 0; i < 45; ++i)
        EXPECT_EQ(thread->Listed().at(size_t(i)).CommentData.Message, QString::number(44 - i));
}

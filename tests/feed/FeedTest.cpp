#include "MainSceneTest.h"
#include "WindowTest.h"

#include "feed/CinemaManager.h"
#include "feed/CinemaNewsPanelUIHelper.h"
#include "feed/CinemaReactionUtil.h"
#include "feed/ContentModeHelper.h"
#include "feed/film/ReactionHelper.h"
#include "feed/preview/CinemaSnapScroll.h"
#include "look/Caption.h"
#include "look/Phrase.h"
#include "platform/Clock.h"
#include "platform/services/Bundles.h"
#include "platform/ui/RawImage.h"
#include "platform/ui/ScrollView.h"
#include "server/settings/ServerAddress.h"
#include "social/comments/LikeItem.h"
#include "stage/LazyScreen.h"
#include "stage/film/VideoController.h"
#include "stage/film/VideoHelper.h"
#include "stage/pictures/RawImageHelper.h"
#include "stage/popup/LoadingPanelHelper.h"

#include <QResource>

using namespace Qt::StringLiterals;

namespace {

constexpr int Lesson = 12, News = 21;

class FeedTest : public MainSceneTest {
protected:
    FeedTest()
    {
        Video::library = QCoreApplication::applicationDirPath() + u"/../src/sounddevice"_s;
        static const bool isAwake = LetDecoderWake(); // logs missing sound and graphics cards once
        EXPECT_TRUE(isAwake);
    }
    bool LetDecoderWake()
    {
        bool isPictured = false;
        Video film(
            { .prepared = [&] { film.Play(); }, .pictured = [&](const QImage &) { isPictured = true; } });
        film.Open(ServerAddress(u"films/kot.mp4"_s));
        return WaitUntil([&] { return isPictured; });
    }

    ~FeedTest() override { EXPECT_EQ(Logged(), QStringList()); }

    // Without Qt's messages about missing sound and graphics cards.
    QStringList Logged()
    {
        QStringList lines = TakeLog();
        lines.removeIf(
            [](const QString &line) { return line.contains(u"PulseAudio"_s) || line.contains(u"RHI"_s); });
        return lines;
    }
    void Open()
    {
        AppData::Load(u"{\"cinema_status\": 1}"_s);
        Start();
        feed = CinemaManager::Instance;
        feed->OpenCinemaPanel();
        Settle();
        Step(2);
    }
    std::vector<Ref<ContentModeHelper>> Blocks()
    {
        return feed->contentsParent->FindAll<ContentModeHelper>();
    }
    void Drag(QWindow &window, QPoint from, QPoint way)
    {
        QTest::mousePress(&window, Qt::LeftButton, {}, from);
        for (int i = 1; i <= 8; ++i) {
            QTest::mouseMove(&window, from + way * i / 8);
            Step();
        }
        QTest::mouseRelease(&window, Qt::LeftButton, {}, from + way);
        Step();
    }
    // The content with the server's counts.
    VexaCinemaContent Counted(int id)
    {
        if (!nasim)
            nasim.emplace(u"Nasim"_s);
        return FromDocument<VexaCinemaNews>(
                   nasim->Ask(u"vexa_cinema_action"_s,
                              { { u"action"_s, u"get_news"_s }, { u"content_id"_s, QString::number(id) } }))
            .Content;
    }

    Ref<CinemaManager> feed;
    std::optional<OtherPlayer> nasim;
};

}

TEST_F(FeedTest, ShowsEachListAndMarksNewItems)
{
    AppData::Load(u"{\"cinema_status\": 1}"_s);
    Start();
    feed = CinemaManager::Instance;
    EXPECT_TRUE(feed->available);
    EXPECT_TRUE(feed->hasNewVideo);
    feed->OnClickCinema();
    EXPECT_FALSE(feed->cinemaPanel->ActiveSelf()) << "from level 5 on";
    Preferences::SetInt(u"level"_s, 5);
    feed->CheckCanUnlockCinema();
    feed->OnClickCinema();
    Settle();
    EXPECT_FALSE(feed->hasNewVideo);

    QStringList titles;
    for (const auto &block : Blocks()) {
        titles += block->titleEn;
        EXPECT_FALSE(block->noContent);
    }
    EXPECT_EQ(titles, (QStringList{ u"Films"_s, u"News"_s }));
    EXPECT_EQ(feed->carousel->children.size(), 3u);
}

TEST_F(FeedTest, TheCarouselAdvancesByItselfAndRepeats)
{
    Open();
    const auto carousel = feed->carousel;
    carousel->SetActive(false);
    carousel->SetActive(true); // restarts it
    std::vector<int> shown;
    for (int i = 0; i < 4; ++i) {
        Pass(i ? 3 : 3.6); // plus the time that it moves
        shown.push_back(carousel->shown);
        if (i == 1) // pulling it back doesn't change the order
            carousel->ScrollTo(carousel->children.at(0), true, false, false);
    }
    EXPECT_EQ(shown, (std::vector{ 1, 2, 0, 1 }));
}

TEST_F(FeedTest, IsRefreshedWhileOpenButNotTooOften)
{
    Open();
    server.TakeRequested();
    const auto pull = [&](int seconds) {
        Clock::Set(Clock::Now().addSecs(seconds));
        feed->Refresh(true);
        Settle();
        return server.TakeRequested().count(u"vexa_cinema_action"_s);
    };
    EXPECT_EQ(pull(11), 1);
    EXPECT_EQ(pull(4), 0);
    EXPECT_EQ(pull(7), 1);
    feed->CloseCinemaPanel();
    EXPECT_EQ(pull(60), 0);
}

TEST_F(FeedTest, IsRequestedOnceIfItIsInvalid)
{
    server.RespondWith(u"vexa_cinema_action"_s, 200, R"({"data":"[1]"})");
    AppData::Load(u"{\"cinema_status\": 1}"_s);
    Start();
    Settle();
    server.TakeRequested();
    Pass(30);
    Settle();
    EXPECT_FALSE(server.TakeRequested().contains(u"vexa_cinema_action"_s));
    EXPECT_FALSE(CinemaManager::Instance->available);
    TakeLog();
}

TEST_F(FeedTest, PullingDownRefreshesIt)
{
    TestWindow window;
    Open();
    const auto pull = [&](int way) {
        Clock::Set(Clock::Now().addSecs(11));
        server.TakeRequested();
        Drag(window, { 360, 600 }, { 0, way });
        Settle();
        return server.TakeRequested().count(u"vexa_cinema_action"_s);
    };
    EXPECT_EQ(pull(60), 0);
    EXPECT_EQ(pull(-300), 0);
    feed->page->SetVerticalPosition(1);
    EXPECT_EQ(pull(400), 1);
}

TEST_F(FeedTest, AfterAVideoItsLikeIsRequestedOnce)
{
    Open();
    feed->ShowTutorial();
    const auto film = VideoHelper::instance;
    EXPECT_TRUE(film->loading);
    ASSERT_TRUE(WaitUntil([&] { return film->controller->playing && !film->controller->screen->IsEmpty(); }));
    EXPECT_FALSE(film->loading);
    EXPECT_EQ(film->controller->Duration(), 9);
    film->controller->Seek(0.95f);
    const auto reaction = ReactionHelper::instance;
    ASSERT_TRUE(WaitUntil([&] { return reaction->panel->ActiveSelf(); }));
    EXPECT_FALSE(film->panel->ActiveSelf());
    EXPECT_FALSE(film->controller->IsPrepared()) << "it doesn't play in the background";
    reaction->OnClickLike();
    ASSERT_TRUE(WaitUntil([&] { return !reaction->panel->ActiveSelf(); }));
    EXPECT_TRUE(CinemaReactionUtil::IsSendReactionBefore(Lesson));
    EXPECT_EQ(Counted(Lesson).LikeCount, 1);
    EXPECT_EQ(Counted(Lesson).SeenCount, 1);

    film->OnVideoDone(Lesson);
    EXPECT_FALSE(reaction->panel->ActiveSelf());
}

TEST_F(FeedTest, AnInvalidVideoClosesThePlayer)
{
    Open();
    const auto film = VideoHelper::instance;
    for (const QString &address : { u"films/none.mp4"_s, u"films/kot.jpg"_s, u"http://127.0.0.1:1/a.mp4"_s,
                                    u"file:///etc/passwd"_s, QString() }) {
        ui->OpenErrorPanel({});
        film->LoadVideo(address, 5);
        EXPECT_TRUE(film->panel->ActiveSelf());
        EXPECT_TRUE(WaitUntil([&] { return !film->panel->ActiveSelf(); })) << address.toStdString();
        EXPECT_FALSE(film->loading);
        EXPECT_EQ(ui->errorText->en.value(), Phrase::WentWrong.en);
        EXPECT_EQ(Logged().size(), 1) << "it isn't requested again";
    }
}

TEST_F(FeedTest, AVideoFromABundleNeedsNoServer)
{
    Open();
    const auto film = VideoHelper::instance;
    film->LoadVideo(u"films/none.mp4"_s, 5); // creates the player
    EXPECT_TRUE(WaitUntil([&] { return !film->panel->ActiveSelf(); }));
    Bundles::Add(u"films/own"_s, QResource(u":/assets/films/kot.mp4"_s).uncompressedData());
    server.TakeRequested();
    film->controller->PrepareForClip(u"films/own"_s);
    EXPECT_TRUE(WaitUntil([&] { return film->controller->playing.value(); }));
    film->controller->Stop();
    film->controller->Play(); // from the start
    EXPECT_TRUE(WaitUntil([&] { return film->controller->playing.value(); }));
    EXPECT_EQ(server.TakeRequested(), QStringList());
    film->ClosePlayer();
    TakeLog();
}

TEST_F(FeedTest, NewsCanBeLikedAndUnliked)
{
    Open();
    feed->ShowContent(News);
    const auto news = CinemaNewsPanelUIHelper::instance;
    ASSERT_TRUE(WaitUntil([&] { return news->panel->ActiveSelf(); }));
    const auto isLoading = [] { return LoadingPanelHelper::instance->ActiveSelf(); };
    const auto tap = [&] {
        news->OnClickLike();
        news->OnClickLike(); // a double tap
        EXPECT_TRUE(WaitUntil([&] { return !isLoading(); }));
        EXPECT_TRUE(news->likeBtn->usable);
        return news->likeBtn->on && CinemaReactionUtil::IsSendReactionBefore(News);
    };
    EXPECT_TRUE(tap());
    EXPECT_EQ(news->likeBtn->count, u"1"_s);
    EXPECT_FALSE(tap());
    EXPECT_EQ(news->likeBtn->count, u"0"_s);
    server.RespondWith(u"vexa_cinema_action"_s, 500);
    EXPECT_FALSE(tap());
    EXPECT_EQ(ui->errorText->en.value(), Phrase::WentWrong.en);
    TakeLog();
    feed->ShowContent(99); // from an old message
    EXPECT_TRUE(WaitUntil([this] { return ui->errorText->en.value() == u"This isn't here any more"_s; }));

    feed->OpenCinemaPanel();
    Settle();
    for (const QByteArray &answer : { QByteArray(), QByteArray("{\"data\":\"[1]\"}") }) {
        server.RespondWith(u"vexa_cinema_action"_s, answer.isEmpty() ? 500 : 200, answer);
        ui->OpenErrorPanel({});
        news->Open(News);
        EXPECT_TRUE(isLoading());
        EXPECT_TRUE(WaitUntil([&] { return !isLoading(); }));
        EXPECT_FALSE(news->panel->ActiveSelf());
        EXPECT_EQ(ui->errorText->en.value(), Phrase::WentWrong.en);
        TakeLog();
    }
}

TEST_F(FeedTest, EachPictureIsDownloadedOnce)
{
    Start();
    const auto cache = VexaCacheManager::Instance;
    const Sprite missing = Sprite::FromImage(u"missing"_s, QImage(2, 2, QImage::Format_RGB32));
    cache->SetNotFoundImages(missing, {}, {});
    server.TakeRequested();
    Sprite picture;
    const auto ask = [&](const QString &url, CachedContent kind = CachedContent::Image) {
        return cache->GetTextureFromCache(url, kind, picture);
    };
    EXPECT_EQ(ask({}), CacheState::Invalid);
    EXPECT_EQ(ask(u"films/kot.jpg"_s), CacheState::Miss);
    EXPECT_EQ(ask(u"films/kot.jpg"_s), CacheState::Miss);
    ASSERT_TRUE(WaitUntil([&] { return ask(u"films/kot.jpg"_s) == CacheState::Hit; }));
    EXPECT_EQ(picture.Image().size(), QSize(576, 324));
    EXPECT_EQ(server.TakeRequested(), QStringList{ u"feedFilm"_s });

    ask(u"films/none.jpg"_s);
    ask(u"films/kot.mp4"_s, CachedContent::None); // not a picture
    Settle();
    Step(2);
    EXPECT_EQ(ask(u"films/none.jpg"_s), CacheState::Hit);
    EXPECT_EQ(picture, missing);
    const auto photo = SceneObject::Create<RawImageHelper>(cache);
    photo->SetImage(u"films/neither.jpg"_s);
    EXPECT_TRUE(photo->loading);
    EXPECT_TRUE(WaitUntil([&] { return !photo->loading; })) << "a missing picture ends the loading state";
    EXPECT_FALSE(photo->IsEmpty());
    EXPECT_EQ(ask(u"films/kot.mp4"_s, CachedContent::None), CacheState::Miss);
    cache->ClearCaches();
    EXPECT_EQ(ask(u"films/kot.jpg"_s), CacheState::Miss);
    Settle();
    TakeLog();
}

TEST_F(FeedTest, ReactionsAreStoredUnlessTheyAreInvalid)
{
    const QString kept = u"cinema_reaction_history"_s;
    CinemaReactionUtil::SaveReactionInHistory(12);
    CinemaReactionUtil::SaveReactionInHistory(12);
    EXPECT_EQ(Preferences::Text(kept), u"[{\"id\":12},{\"id\":12}]"_s);
    CinemaReactionUtil::RemoveReactionFromHistory(12);
    EXPECT_TRUE(CinemaReactionUtil::IsSendReactionBefore(12));
    CinemaReactionUtil::RemoveReactionFromHistory(12);
    EXPECT_FALSE(CinemaReactionUtil::IsSendReactionBefore(12));
    Preferences::SetText(kept, u"{12"_s);
    CinemaReactionUtil::SaveReactionInHistory(13);
    EXPECT_FALSE(CinemaReactionUtil::IsSendReactionBefore(13));
    EXPECT_EQ(Preferences::Text(kept), u"{12"_s);
    TakeLog();
}

TEST_F(FeedTest, DragsScrollAListSidewaysAndThePageVertically)
{
    TestWindow window;
    Open();
    const auto films = Blocks().at(0)->list;
    const auto pull = [&](QPoint from, QPoint way) {
        Drag(window, from, way);
        return QVector2D(films->ScrollPosition().x(), feed->page->ScrollPosition().y());
    };
    EXPECT_EQ(pull({ 600, 700 }, { 0, -40 }).x(), 1) << "in Persian, the first is on the right";
    EXPECT_LT(feed->page->ScrollPosition().y(), 1);
    feed->page->SetVerticalPosition(1);
    EXPECT_LT(pull({ 200, 640 }, { 300, 0 }).x(), 1);
    EXPECT_FALSE(VideoHelper::instance->panel->ActiveSelf());
    EXPECT_LT(pull({ 300, 300 }, { 10, -40 }).y(), 1) << "from the carousel, too";

    feed->page->SetVerticalPosition(0);
    Step();
    window.Tap(660, 55); // the back button, above scrolled content
    EXPECT_FALSE(feed->cinemaPanel->ActiveSelf());
}

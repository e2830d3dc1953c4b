#include "FeedServer.h"
#include "Screens.h"

#include "feed/CinemaManager.h"
#include "feed/CinemaNewsPanelUIHelper.h"
#include "feed/ContentHelper.h"
#include "feed/film/ReactionHelper.h"
#include "platform/Scenes.h"
#include "stage/LazyScreen.h"
#include "stage/film/VideoController.h"
#include "stage/film/VideoHelper.h"
#include "stage/pictures/RawImageHelper.h"

#include <QCoreApplication>

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

void Open()
{
    FeedServer::Serve();
    Video::library = QCoreApplication::applicationDirPath() + u"/../src/sounddevice"_s;
    Scenes::Load(u"MainGame"_s);
    TestProgram::Step(60);
    CinemaManager::Instance->OpenCinemaPanel();
    FeedServer::RunUntil([] {
        const auto &feed = *CinemaManager::Instance;
        const auto cells = feed.contentsParent->FindAll<ContentHelper>();
        return !cells.empty() &&
               std::ranges::none_of(cells, [](const auto &cell) { return bool(cell->image->loading); });
    });
}

}

SCREEN(FeedPage)
{
    Open();
}
SCREEN(FeedNews)
{
    Open();
    CinemaManager::Instance->ShowContent(21);
    const auto &news = *CinemaNewsPanelUIHelper::instance;
    FeedServer::RunUntil([&] { return news.panel->ActiveSelf() && !news.postImage->loading; });
}
SCREEN(FeedLiked)
{
    Open();
    ReactionHelper::instance->Init(11, nullptr);
    TestProgram::Step(30);
}
SCREEN(FeedFilm)
{
    Open();
    CinemaManager::Instance->ShowTutorial();
    const auto &film = *VideoHelper::instance;
    FeedServer::RunUntil([&] { return film.controller->NormalizedTime() > 0.7f; });
}

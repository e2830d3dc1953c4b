#include "CinemaManager.h"

#include "CinemaRandomRoomHelper.h"
#include "CinemaReactionUtil.h"
#include "ContentHelper.h"
#include "ContentModeHelper.h"
#include "ads/AdsManager.h"
#include "ads/NativeBanner.h"
#include "core/config/AppData.h"
#include "core/util/EnumerableUtil.h"
#include "look/FetchedList.h"
#include "look/Phrase.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/visitors/LiveRoomHelper.h"
#include "platform/Clock.h"
#include "platform/services/Preferences.h"
#include "platform/ui/ScrollView.h"
#include "player/ExpManager.h"
#include "player/IOSFeatureManager.h"
#include "player/OwnPlayer.h"
#include "preview/CinemaSnapScroll.h"
#include "preview/PreviewHelper.h"
#include "stage/BackStack.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/Route.h"
#include "stage/StartStep.h"
#include "stage/WhyRefused.h"
#include "stage/pictures/VexaCacheManager.h"

#include <QPainter>

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::Cinema, [] { CinemaManager::Instance->Init(); });
const Route film(Route::Film, [](const QString &id, const QString &) {
    const auto feed = CinemaManager::Instance;
    BackStack::Open(feed->cinemaPanel, [&] { feed->ShowContent(id.toInt()); });
});

constexpr int TutorialItem = 12;
const QString SeenItems = u"VexaCinemaData"_s;

// Positions of the blocks with news and live games on the page.
constexpr int NewsPlace = 2, LivePlace = 1;

// Shown instead of a picture that can't be loaded.
Sprite Missing(const QString &icon)
{
    constexpr int Width = 480, Height = 270, Mark = 120;
    QImage image(Width, Height, QImage::Format_RGB32);
    image.fill(QColor(0x14474A));
    QPainter painter(&image);
    painter.drawImage((Width - Mark) / 2, (Height - Mark) / 2,
                      Sprite(u"icons/"_s + icon).Image({ Mark, Mark }, QColor(0x9CC7BE)));
    painter.end();
    return Sprite::FromImage(u"feed/missing_"_s + icon, image);
}

void AskForPage(const Post::Callback &onDone, const Post::Callback &onError)
{
    Social::DoVexaCinemaAction(u"get"_s, -1, -1, u""_s, 0, onDone, onError);
}

bool IsAll(const VexaCinemaContentScroller &strip, VexaCinemaContentType type)
{
    return std::ranges::all_of(strip.Contents,
                               [=](const VexaCinemaContent &each) { return each.ContentType == type; });
}

}

void CinemaManager::Created()
{
    Instance = this;
    On(cinemaPanel, &SceneObject::ActiveChanged, [this] {
        StopTask(refreshing);
        if (cinemaPanel->ActiveSelf())
            StartTask(refreshing, AutoRefresh());
    });
}

VexaCinemaStatus CinemaManager::CinemaStatus()
{
    return VexaCinemaStatus(AppData::Int("cinema_status"));
}

void CinemaManager::Init()
{
    mayRefreshAt = Clock::Deadline(delayBetweenRefresh);
    CheckCanUnlockCinema();
    On(ExpManager::instance, &ExpManager::LevelReached, [this](int) { CheckCanUnlockCinema(); });
    OnlineUIManager::ShowsLiveRooms = [] { return Instance->available && !Instance->locked; };
    On(OnlineUIManager::Instance, &OnlineUIManager::LiveRoomsAsked, [this](const QString &map) {
        const auto open = [&] {
            OpenCinemaPanel();
            ShowLiveRooms(map);
        };
        map.isEmpty() ? open() : BackStack::Open(liveRoomsPanel, open);
    });
    if (CinemaStatus() == VexaCinemaStatus::NotActive)
        return;
    VexaCacheManager::Instance->SetNotFoundImages(Missing(u"eye"_s), Missing(u"video"_s), Missing(u"news"_s));
    StartTask(GetData(true));
}

void CinemaManager::TellFailure(const Post::Respond &why)
{
    Panels::instance->OpenErrorPanel(WhyRefused(why, Phrase::WentWrong));
    if (Reply<QString>(why).IsRefused()) // the item has been removed from the feed
        Instance->Reload();
}

void CinemaManager::CheckCanUnlockCinema()
{
    locked = OwnPlayer::instance->Level < LevelNeeded;
}

void CinemaManager::OnClickCinema()
{
    if (locked)
        return Panels::instance->OpenErrorPanel(
            { u"Films open at level %1"_s.arg(LevelNeeded),
              u"تماشاخانه از سطح %1 باز می‌شود"_s.arg(LevelNeeded) });
    OpenCinemaPanel();
    SetData();
}

// --- the page

// The main menu only opens the feed once its first page has been loaded.
Task CinemaManager::GetData(bool canCheckNewData)
{
    const auto answer = std::make_shared<Reply<QString>>();
    if (canCheckNewData)
        co_await Run(AskUntilAnswered(AskForPage, answer));
    else
        *answer = co_await Ask<QString>(AskForPage);
    std::optional<VexaCinemaMainPageResponse> page;
    if (*answer)
        Guarded("Reading the feed", [&] { page = FromDocument<VexaCinemaMainPageResponse>(**answer); });
    if (!page) {
        available = available && main;
        co_return;
    }
    main = std::move(*page);
    if (canCheckNewData)
        hasNewVideo = Preferences::Int(SeenItems) != ItemCount();
    available = true;
    ShowPage();
}

int CinemaManager::ItemCount() const
{
    size_t count = main->PreviewScroller.Contents.size();
    for (const auto &strip : main->ContentsScroller)
        count += strip.Contents.size();
    return int(count);
}

// Creates the blocks once; later responses only update them.
void CinemaManager::ShowPage()
{
    if (!main || !contentsParent) // the page hasn't been opened yet
        return;
    if (!isBuilt)
        InitPreview();
    InitScrollerLiveGameContents();
    InitScrollerContents();
    isBuilt = true;
}

void CinemaManager::InitPreview()
{
    if (!main->PreviewScroller.Contents.empty())
        carousel->FindAncestor<PreviewModeHelper>()->Init(main->PreviewScroller);
}

std::vector<Ref<ContentModeHelper>> CinemaManager::Blocks() const
{
    return contentsParent ? contentsParent->FindAll<ContentModeHelper>()
                          : std::vector<Ref<ContentModeHelper>>();
}

void CinemaManager::InitScrollerContents()
{
    for (const VexaCinemaContentScroller &strip : main->ContentsScroller) {
        if (!isBuilt) {
            if (IOSFeatureManager::isCinemaGridDisableForIOS && IsAll(strip, VexaCinemaContentType::Video))
                continue;
            const bool isNews = IsAll(strip, VexaCinemaContentType::News);
            const auto block =
                Instantiate<ContentModeHelper>(isNews ? newsBlock : videoBlock, contentsParent);
            if (isNews)
                block->SetSiblingIndex(NewsPlace);
            block->InitContent(strip);
            continue;
        }
        for (const auto &block : Blocks()) {
            if (!block->IsLiveCategory() && block->id == strip.TitleEn)
                block->InitContent(strip);
        }
    }
}

// Only shows games of Zize, on maps that this version knows.
void CinemaManager::InitScrollerLiveGameContents()
{
    auto maps = main->VisitorGameModesData[MapType::Zize];
    std::erase_if(maps, [](const VexaCinemaGameModeData &entry) {
        return !OnlineUIManager::Instance->MapOf(entry.Name);
    });
    Ref<ContentModeHelper> block;
    for (const auto &each : Blocks()) {
        if (each->IsLiveCategory())
            block = each;
    }
    if (maps.empty()) {
        if (block)
            Destroy(block);
        return;
    }
    if (!block) {
        block = Instantiate<ContentModeHelper>(liveBlock, contentsParent);
        block->SetSiblingIndex(LivePlace);
    }
    block->InitLiveGameMap(MapType::Zize, maps);
    if (!introducing && !teaserPlayers->IsIntroducing())
        StartTask(introducing, IntroduceLiveRoom(maps));
}

void CinemaManager::OpenCinemaPanel()
{
    Panels::instance->OpenPanel(cinemaPanel);
    ShowPage();
    page->SetVerticalPosition(1);
    for (const auto &block : Blocks())
        block->GoToStart();
    StartTask(GetData(false));
}

void CinemaManager::CloseCinemaPanel()
{
    if (cinemaPanel->ActiveSelf() || liveRoomsPanel->ActiveSelf())
        Panels::instance->OpenPanel(Panels::instance->mainMenu);
}

Task CinemaManager::AutoRefresh()
{
    for (;;) {
        co_await Seconds(refreshTime);
        Refresh(false); // which also restarts this task
    }
}

void CinemaManager::Refresh(bool clearCache)
{
    if (!refreshing || Clock::SecondsUntil(mayRefreshAt) > 0)
        return;
    mayRefreshAt = Clock::Deadline(delayBetweenRefresh);
    if (clearCache)
        VexaCacheManager::Instance->ClearCaches();
    StartTask(GetData(false));
    StartTask(refreshing, AutoRefresh());
}

void CinemaManager::SetData()
{
    if (!main)
        return;
    hasNewVideo = false;
    if (carousel && !carousel->children.empty())
        carousel->ScrollTo(carousel->children.front(), true, true, true);
    Preferences::SetInt(SeenItems, ItemCount());
    if (AdsManager::Instance->cinemaBanner)
        AdsManager::Instance->NativeBannerAd(u"cinema"_s, NativeBanner::Cinema);
}

// --- single items

const VexaCinemaContent *CinemaManager::Find(int contentId) const
{
    if (!main)
        return nullptr;
    for (const auto &strip : main->ContentsScroller) {
        if (const auto *found = EnumerableUtil::First(strip.Contents, &VexaCinemaContent::Id, contentId))
            return found;
    }
    return nullptr;
}

void CinemaManager::ShowTutorial()
{
    const auto *item = Find(TutorialItem);
    if (!item)
        return TellFailure();
    const VexaCinemaContent tutorial = *item;
    if (!cinemaPanel->ActiveSelf())
        OpenCinemaPanel();
    SetData();
    StartTask(ContentHelper::SendSeen(tutorial.Id, nullptr));
    ContentHelper::Open(tutorial);
}

void CinemaManager::ShowContent(int contentId)
{
    if (!cinemaPanel->ActiveSelf())
        OpenCinemaPanel();
    StartTask(ShowWhenThere(contentId));
}

Task CinemaManager::ShowWhenThere(int contentId)
{
    constexpr float Opening = 0.5f, MaxWait = 10;
    co_await Seconds(Opening);
    const double limit = GameTime::Now() + MaxWait;
    co_await Until([=, this] { return isBuilt || GameTime::Now() > limit; });
    if (OpenContent(contentId))
        co_return;
    co_await Run(GetData(false)); // the item may be newer than the page
    if (!OpenContent(contentId))
        TellFailure({ .data = isBuilt ? u"not_found"_s : QString() });
}

bool CinemaManager::OpenContent(int contentId)
{
    if (main && std::ranges::count(main->PreviewScroller.Contents, contentId, &VexaCinemaContent::Id))
        return true; // in the carousel at the top, which is visible
    for (const auto &block : Blocks()) {
        if (!block->OpenContent(contentId))
            continue;
        const float above = float(block->y()), most = float(contentsParent->height() - page->height());
        page->SetVerticalPosition(most > 0 ? std::clamp(1 - above / most, 0.0f, 1.0f) : 1);
        return true;
    }
    return false;
}

#include "moc_CinemaManager.cpp"

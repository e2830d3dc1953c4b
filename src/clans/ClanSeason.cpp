#include "ClanSeason.h"

#include "ClanSeasonBank.h"
#include "ClansManager.h"
#include "SlideShow.h"

#include "ads/LoadBanner.h"
#include "ads/VideoAddHelper.h"
#include "events/leaderboards/HonorCupUtil.h"
#include "look/Countdown.h"
#include "look/FetchedList.h"
#include "player/TimeManager.h"
#include "server/api/Ask.h"
#include "server/settings/ServerAddress.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

#include <array>
#include <cmath>
#include <numeric>

using namespace Qt::StringLiterals;

namespace {

const QString CountingDown = u"ClanSeason"_s;

double Until(qint64 date)
{
    return std::max(double(date) - double(TimeManager::ServerTime().toMSecsSinceEpoch()) / 1000, 0.0);
}

}

double ClanSeason::seasonRemainedSeconds() const
{
    return Until(seasonStatus == nextSeason ? clanSeasons.start_date : clanSeasons.end_date);
}

void ClanSeason::GetClanSeasons()
{
    StartTask(Fetch());
}

Task ClanSeason::Fetch()
{
    const auto season = co_await Ask<ClanSeasons>(
        [](auto done, auto failed) { Social::GetClanSeasons(done, failed, std::chrono::seconds(60)); });
    if (!season)
        co_return;
    clanSeasons = *season;
    seasonName = season->name;
    firstPrize = season->rewards.empty() ? 0 : season->rewards.front().coin;
    ShowBanners();
}

// --- its status

void ClanSeason::SetSeasonStatus()
{
    seasonStatus = Until(clanSeasons.start_date) > 0 ? nextSeason
                   : Until(clanSeasons.end_date) > 0 ? active
                                                     : reward;
}

void ClanSeason::Timer()
{
    TimeManager::instance->RemoveTimer(CountingDown, false, false);
    if (clanSeasons.start_date < 1 || clanSeasons.end_date < 1)
        return;
    SetSeasonStatus();
    ChangeEndSeasonBanner();
    const int left = int(std::ceil(seasonRemainedSeconds()));
    if (seasonTimerText)
        seasonTimerText->Start(left);
    if (left > 0)
        TimeManager::instance->AddTimer(
            { .timerName = CountingDown, .timerDuration = left, .onComplete = [this] { Timer(); } });
}

// After a season, the creators of the winning clans can share out the prizes.
void ClanSeason::ChangeEndSeasonBanner()
{
    const auto clans = ClansManager::instance;
    const int place = clans->PlaceOf(clans->OwnClan());
    hasPrize = seasonStatus == reward && clans->isCreator && place > 0 &&
               place <= int(clanSeasons.rewards.size()) && !clans->OwnClan().season_reward_received;
    if (hasPrize)
        ClanSeasonBank::instance->Load(clanSeasons.rewards.at(place - 1));
}

// --- its banners

void ClanSeason::StartBannerShow()
{
    VideoAddHelper::Instance->ClansNativeBannerAd();
    if (seasonStatus == reward || clanSeasons.end_date == 0)
        GetClanSeasons(); // a new season may have been announced
    ShowBanners();
}

void ClanSeason::ShowBanners()
{
    Timer();
    SetGlobalBanner();
    if (!show && bannerSlideShow && bannerSlideShow->images.size() > 1)
        StartTask(show, bannerSlideShow->BannerShowMove());
}

// The first slide is never shown, and the second is the season's own banner.
void ClanSeason::SetGlobalBanner()
{
    if (!bannerSlideShow || bannerSlideShow->images.size() > 1)
        return;
    const auto &slides = clanSeasons.slider;
    const auto fill = [](LoadBanner &banner, const ClanSlider &slide) {
        banner.url = slide.image_url.isEmpty() ? QString() : ServerAddress(slide.image_url).toString();
        banner.link = slide.image_link;
        banner.GetImage();
    };
    if (slides.size() > 1)
        fill(*seasonTimerBanner, slides[1]);
    for (size_t i = 2; i < slides.size(); ++i) {
        const auto banner = Instantiate<LoadBanner>(clanGlobalBanner, bannerSlideShow->grid);
        fill(*banner, slides[i]);
        bannerSlideShow->images.push_back(banner);
    }
}

void ClanSeason::OpenBanner()
{
    if (hasPrize)
        return ClanSeasonBank::instance->ShowClanSeasonBank();
    Panels::instance->OpenPanel(clanSeasonRewardPanel);
    std::vector<int> places(clanSeasons.rewards.size());
    std::iota(places.begin(), places.end(), 0);
    rewardsGrid->Show<ClanRewardsObj>(
        places, [this](ClanRewardsObj &row, int index) { row.InitUi(clanSeasons.rewards.at(index), index); });
}

void ClanRewardsObj::InitUi(const ClanSeasonRewards &prize, int index)
{
    static const std::array<Words, 10> titles{ {
        { u"Prizes for 1st place"_s, u"جوایز اکیپ اول"_s },
        { u"Prizes for 2nd place"_s, u"جوایز اکیپ دوم"_s },
        { u"Prizes for 3rd place"_s, u"جوایز اکیپ سوم"_s },
        { u"Prizes for 4th place"_s, u"جوایز اکیپ چهارم"_s },
        { u"Prizes for 5th place"_s, u"جوایز اکیپ پنجم"_s },
        { u"Prizes for 6th place"_s, u"جوایز اکیپ ششم"_s },
        { u"Prizes for 7th place"_s, u"جوایز اکیپ هفتم"_s },
        { u"Prizes for 8th place"_s, u"جوایز اکیپ هشتم"_s },
        { u"Prizes for 9th place"_s, u"جوایز اکیپ نهم"_s },
        { u"Prizes for 10th place"_s, u"جوایز اکیپ دهم"_s },
    } };
    place = index + 1;
    ticket = prize.gem;
    coin = prize.coin;
    cup = prize.cup < 0 ? QString() : HonorCupUtil::GetHonorCupSpriteById(prize.cup).Name();
    const Words title =
        index < int(titles.size()) ? titles[index] : Words{ u"Clan prizes"_s, u"جوایز اکیپ"_s };
    titleTextEn = title.en;
    titleTextFa = title.fa;
}

#include "moc_ClanSeason.cpp"

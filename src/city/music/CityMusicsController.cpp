#include "CityMusicsController.h"

#include "MusicPlayerHelper.h"
#include "city/CityManager.h"
#include "city/CityPrice.h"
#include "city/CityUIManager.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/NumberExtensionsUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "events/leaderboards/ProfileStrip.h"
#include "look/FetchedList.h"
#include "look/Phrase.h"
#include "platform/ui/Clips.h"
#include "player/OwnPlayer.h"
#include "server/api/CityOperations.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/pictures/RawImageHelper.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

void ShowNotice(const Words &words)
{
    CityUIManager::instance->ShowNotificationPopupUI(words);
}

struct Order {
    QStringView en, fa;
    int Music::*by;
};
const Order Orders[]{ { u"", u"", &Music::id },
                      { u"Most played", u"پرشنونده‌ترین", &Music::listenCount },
                      { u"Bestsellers", u"پرفروش‌ترین", &Music::purchaseCount } };

}

void CityMusicCategoriesCellViewRow::SetData(const MusicCategory &category)
{
    en = category.nameEn;
    fa = category.nameFa;
    image->SetImage(category.imageUrl);
    listens = StringExtensionsUtil::FormatNumber(category.listenCount);
    purchases = StringExtensionsUtil::FormatNumber(category.purchaseCount);
    fresh = category.hasNewMusic;
}

void CityMusicsCellViewRow::SetData(const Music &music)
{
    const auto city = CityManager::instance;
    const auto &news = MusicManager::instance->newMusicIDs;
    const CityPrice asked{ music.price, music.priceType };
    tune = music.id;
    en = music.nameEn;
    fa = music.nameFa;
    byEn = music.artistNameEn;
    byFa = music.artistNameFa;
    image->SetImage(music.imageUrl);
    price = NumberExtensionsUtil::Grouped(music.price);
    currency = asked.Currency();
    fromSupport = asked.IsFromSupport();
    listens = StringExtensionsUtil::FormatNumber(music.listenCount);
    purchases = StringExtensionsUtil::FormatNumber(music.purchaseCount);
    owned = MusicManager::IsOwned(music.id);
    chosen = music.id == city->selectedMusicID;
    playing = music.id == city->playingMusicPreviewID;
    fresh = std::ranges::find(news, music.id) != news.end();
}

Task CityMusicsController::Open()
{
    const LoadingPage page;
    const auto counts = co_await Ask<MusicStatisticsResponse>(Social::GetMusicStatistics);
    if (!counts)
        co_return ShowNotice(Phrase::WentWrong);
    MusicManager::instance->SetMusicsStatistics(counts->MusicStatistics);
    sortType = MusicSortType::Normal;
    category = 0;
    panel->SetActive(true);
    ShowCategories();
    SelectMusicCategory(0);
}

// Leaves out empty categories.
void CityMusicsController::ShowCategories()
{
    if (!panel->ActiveSelf())
        return;
    shownCategories.clear();
    std::vector<int> places;
    for (const MusicCategory &each : MusicManager::instance->musicCategories) {
        if (MusicUtil::GetCategoryAllMusics(each.id).empty())
            continue;
        places.push_back(int(shownCategories.size()));
        shownCategories.push_back(each.id);
    }
    categories->ShowFrom<CityMusicCategoriesCellViewRow>(
        places,
        [this](CityMusicCategoriesCellViewRow &cell, int place) {
            cell.place = place;
            cell.SetData(*MusicUtil::GetMusicCategoryByID(shownCategories.at(size_t(place))));
        },
        category);
}

void CityMusicsController::SelectMusicCategory(int index)
{
    category = index;
    ShowTunes();
}

// Sorts them only here, so that a tune stays in its place while new counts arrive.
void CityMusicsController::ShowTunes()
{
    const size_t index = size_t(category);
    const auto tunes = index < shownCategories.size()
                           ? MusicUtil::GetCategoryAllMusics(shownCategories.at(index))
                           : std::vector<Music>();
    const Order &order = Orders[int(sortType)];
    sortEn = order.en.toString();
    sortFa = order.fa.toString();
    shownTunes.clear();
    for (const Music &each :
         EnumerableUtil::SortedDown(EnumerableUtil::SortedDown(tunes, &Music::id), order.by))
        shownTunes.push_back(each.id);
    ReloadMusicsController(VirtualList::Begin);
}

void CityMusicsController::ReloadMusicsController(VirtualList::Place place)
{
    if (!panel->ActiveSelf())
        return;
    std::vector<Music> tunes;
    for (const int id : shownTunes) {
        if (const Music *music = MusicUtil::GetMusicByID(id))
            tunes.push_back(*music);
    }
    list->Show<CityMusicsCellViewRow>(
        std::move(tunes), [](CityMusicsCellViewRow &row, const Music &music) { row.SetData(music); }, place);
}

void CityMusicsController::OnClickSortMusics()
{
    sortType = MusicSortType((int(sortType) + 1) % int(std::size(Orders)));
    ShowTunes();
}

// A tune is no longer new once it has been played or selected.
void CityMusicsController::LookAt(int id)
{
    if (MusicManager::instance->CanRemoveThisMusicFromNewMusicsList(id))
        ShowCategories();
}

void CityMusicsController::OnClickSelectMusic(int id)
{
    if (!MusicUtil::GetMusicByID(id))
        return;
    LookAt(id);
    StartTask(Choose(id));
}

// -1 selects the default music.
Task CityMusicsController::Choose(int id)
{
    const auto page = std::make_shared<LoadingPage>();
    const auto city = CityManager::instance;
    CityMetaData meta = *city->shown.City->GetMetaData();
    meta.MusicID = id;
    co_await Run(city->SaveMeta(meta, [this, id, page](bool saved) {
        if (!saved)
            return ShowNotice(Phrase::NoServer);
        CityManager::instance->selectedMusicID = id;
        CityManager::instance->PlayCityMusic();
        SetupPlayingMusic();
        if (id < 0)
            ReloadMusicsController();
        else
            panel->SetActive(false);
    }));
}

// The server must know about the purchase first, otherwise it refuses the selection.
Task CityMusicsController::ChooseBought(int id)
{
    const LoadingPage page;
    co_await Run(CountAtServer(u"purchase"_s, id));
    OnClickSelectMusic(id);
}

void CityMusicsController::OnClickBuyMusic(int id)
{
    PopupManager::instance->Confirm({ u"Buy this tune?"_s, u"این آهنگ را می‌خری؟"_s },
                                    [this, id] {
                                        const Music *music = MusicUtil::GetMusicByID(id);
                                        if (!music || !TryBuyThisMusic(*music))
                                            return;
                                        MusicManager::instance->BuyMusicByID(id);
                                        ReloadMusicsController(); // shows it as bought
                                        StartTask(ChooseBought(id));
                                    });
}

bool CityMusicsController::TryBuyThisMusic(const Music &music)
{
    static const std::map<SouvenirPriceType, Words> refusals{
        { SouvenirPriceType::DonateTicket, Phrase::NotEnoughDonationTickets },
        { SouvenirPriceType::DonateCoin, Phrase::NotEnoughDonationCoins },
        { SouvenirPriceType::Ticket, Phrase::NotEnoughTickets },
        { SouvenirPriceType::Coin, Phrase::NotEnoughCoins }
    };
    const auto refusal = refusals.find(music.priceType);
    if (refusal == refusals.end())
        return false;
    const CityPrice price{ music.price, music.priceType };
    if (!price.CanPay()) {
        ShowNotice(refusal->second);
        return false;
    }
    const QString id = QString::number(music.id);
    price.Pay(u"BuyMusic_"_s + id, u"Music_"_s + id);
    return true;
}

void CityMusicsController::OnclickPlayPreview(int id)
{
    if (!MusicUtil::GetMusicByID(id))
        return;
    LookAt(id);
    CityManager::instance->PlayMusic(id, true);
    StartTask(CountListen(id));
    StartTask(CountAtServer(u"listen"_s, id));
}

Task CityMusicsController::CountListen(int id)
{
    const LoadingPage page;
    co_await Until([] { return !MusicPlayerHelper::instance->isLoading; });
    if (Music *music = MusicUtil::GetMusicByID(id))
        ++music->listenCount;
    ReloadMusicsController();
}

Task CityMusicsController::CountAtServer(QString what, int id)
{
    const auto told = co_await Ask<QString>(Social::SetMusicStatistics, what, id);
    if (told)
        qInfo("SetMusicStatistics Done, MID: [%d]", id);
    else
        qWarning("SetMusicStatistics Err, MID: [%d] - Err: [%s]", id, qPrintable(told.why.data));
}

void CityMusicsController::OnclickStopPreview()
{
    CityManager::instance->BackToPlayingFromPreview();
    ReloadMusicsController();
}

void CityMusicsController::SetupPlayingMusic()
{
    const Music *music = MusicUtil::GetMusicByID(CityManager::instance->selectedMusicID);
    const Music shown = music ? *music : Music();
    const MusicCategory *kind = MusicUtil::GetMusicCategoryByID(shown.categoryID);
    playingEn = shown.nameEn;
    playingFa = shown.nameFa;
    playingByEn = shown.artistNameEn + (kind ? u" · "_s + kind->nameEn : QString());
    playingByFa = shown.artistNameFa + (kind ? u" · "_s + kind->nameFa : QString());
    heard = 0;
    playingCover.Do([&](RawImageHelper &cover) { cover.SetImage(shown.imageUrl); });
    if (music)
        playingBlock.Do([](Clips &block) { block.PlayFromStart(u"MusicPlayerinfo"_s); });
}

void CityMusicsController::ShowMusicInfo()
{
    playingBlock.Do([](Clips &block) {
        block.Play(block.IsPlaying(u"MusicPlayerinfo"_s) ? u"MusicPlayerClose"_s : u"MusicPlayerinfo"_s);
    });
}

#include "moc_CityMusicsController.cpp"

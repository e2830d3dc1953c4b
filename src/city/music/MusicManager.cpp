#include "MusicManager.h"

#include "core/config/Challenge.h"
#include "core/store/StoredRecord.h"
#include "core/util/EnumerableUtil.h"
#include "platform/records/Record.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"
#include "shop/GiftKind.h"
#include "shop/ShopManager.h"
#include "stage/StartStep.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr char OwnedMusic[] = "MB";

const StartStep start(StartAt::Music, [] { MusicManager::instance->Init(); });

bool Give(int id, const GrantSource &)
{
    MusicManager::instance->BuyMusicByID(id);
    return true;
}

QString CoverOf(int id)
{
    const Music *known = MusicUtil::GetMusicByID(id);
    return known ? known->imageUrl : QString();
}

const GiftKind gift(GiftItem::music, GiftKind::Number(0, Give),
                    { .picture = [](int) { return Sprite(u"icons/music"_s); }, .cover = CoverOf });

QString Text(const ChallengeStep &step, QStringView key)
{
    return ChallengeStepUtil::TryGetWinConditionItemValue(step, key).value_or(QString());
}

int Number(const ChallengeStep &step, QStringView key)
{
    return ChallengeStepUtil::TryGetWinConditionItemIntValue(step, key).value_or(0);
}

}

void MusicStatistics::Fields(FieldList &list)
{
    list("music_id", MusicID)("listen_count", ListenCount)("purchase_count", PurchaseCount);
}

void MusicStatisticsResponse::Fields(FieldList &list)
{
    list("music_statistics", MusicStatistics);
}

void MusicManager::Init()
{
    try {
        GetConfigs();
        InitNewMusicsList();
    } catch (const std::exception &failure) {
        qWarning("MusicManager Err : %s", failure.what());
        musicCategories.clear();
        musics.clear();
        newMusicIDs.clear();
    }
    MarkCategories();
}

void MusicManager::GetConfigs()
{
    const auto &data = OwnPlayer::instance->GameData;
    musicCategories.clear();
    musics.clear();
    for (const ChallengeStep &step : Challenge::StepsOf(data, u"music_category"))
        musicCategories.push_back({ .id = step.name,
                                    .nameEn = Text(step, u"name_en"),
                                    .nameFa = Text(step, u"name_fa"),
                                    .imageUrl = Text(step, u"image_url") });
    for (const ChallengeStep &step : Challenge::StepsOf(data, u"music_data")) {
        bool isPrice = false;
        musics.push_back({ .id = Number(step, u"item_id"),
                           .price = step.price.toInt(&isPrice),
                           .nameEn = Text(step, u"name_en"),
                           .nameFa = Text(step, u"name_fa"),
                           .artistNameEn = Text(step, u"title_en"),
                           .artistNameFa = Text(step, u"title_fa"),
                           .priceType = SouvenirPriceType(Number(step, u"price_type")),
                           .categoryID = Text(step, u"category_type"),
                           .imageUrl = Text(step, u"image_url"),
                           .fileUrl = Text(step, u"file_url"),
                           .previewFileUrl = Text(step, u"preview_file_url"),
                           .linkUrl = Text(step, u"link_url") });
        if (!isPrice)
            throw std::runtime_error("a tune's price isn't a number");
    }
}

// At the very first start, no tune counts as new.
void MusicManager::InitNewMusicsList()
{
    std::vector<int> all;
    for (const Music &music : musics)
        all.push_back(music.id);
    newMusicIDs.clear();
    if (Preferences::Has(u"all_music"_s)) {
        const auto known = StoredRecord<std::vector<int>>(u"all_music"_s);
        std::ranges::copy_if(all, std::back_inserter(newMusicIDs),
                             [&](int id) { return std::ranges::find(known, id) == known.end(); });
    }
    Preferences::SetText(u"all_music"_s, ToDocument(all));
}

void MusicManager::MarkCategories()
{
    news = int(newMusicIDs.size());
    for (MusicCategory &category : musicCategories)
        category.hasNewMusic = std::ranges::any_of(newMusicIDs, [&](int id) {
            const Music *music = MusicUtil::GetMusicByID(id);
            return music && music->categoryID == category.id;
        });
}

bool MusicManager::CanRemoveThisMusicFromNewMusicsList(int id)
{
    const bool wasNew = std::erase(newMusicIDs, id) > 0;
    if (wasNew)
        MarkCategories();
    return wasNew;
}

void MusicManager::SetMusicsStatistics(const std::vector<MusicStatistics> &counts)
{
    for (Music &music : musics) {
        const auto *count = EnumerableUtil::First(counts, &MusicStatistics::MusicID, music.id);
        music.listenCount = count ? count->ListenCount : 0;
        music.purchaseCount = count ? count->PurchaseCount : 0;
    }
    for (MusicCategory &category : musicCategories) {
        category.listenCount = category.purchaseCount = 0;
        for (const Music &music : MusicUtil::GetCategoryAllMusics(category.id)) {
            category.listenCount += music.listenCount;
            category.purchaseCount += music.purchaseCount;
        }
    }
}

void MusicManager::BuyMusicByID(int id)
{
    ShopManager::instance->KeepOwned(OwnedMusic, id);
}

bool MusicManager::IsOwned(int id)
{
    const auto owned = ShopManager::instance->OwnedIn(OwnedMusic);
    return std::ranges::find(owned, id) != owned.end();
}

const MusicCategory *MusicUtil::GetMusicCategoryByID(const QString &id)
{
    return EnumerableUtil::First(MusicManager::instance->musicCategories, &MusicCategory::id, id);
}

Music *MusicUtil::GetMusicByID(int id)
{
    return EnumerableUtil::First(MusicManager::instance->musics, &Music::id, id);
}

std::vector<Music> MusicUtil::GetCategoryAllMusics(const QString &id)
{
    std::vector<Music> found = MusicManager::instance->musics;
    std::erase_if(found, [&](const Music &music) { return music.categoryID != id; });
    return found;
}

#include "moc_MusicManager.cpp"

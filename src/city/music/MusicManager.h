#pragma once

#include "core/records/ModelTypes.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class FieldList;

// A tune for a city.
struct Music {
    int id = 0;
    int price = 0;
    int listenCount = 0; // by all players
    int purchaseCount = 0;
    QString nameEn, nameFa;
    QString artistNameEn, artistNameFa;
    SouvenirPriceType priceType = SouvenirPriceType::None;
    QString categoryID;
    QString imageUrl;
    QString fileUrl;
    QString previewFileUrl;
    QString linkUrl;
};

struct MusicCategory {
    QString id;
    QString nameEn, nameFa;
    QString imageUrl;
    int listenCount = 0;
    int purchaseCount = 0;
    bool hasNewMusic = false;
};

struct MusicStatistics {
    int MusicID = 0;
    int ListenCount = 0;
    int PurchaseCount = 0;

    void Fields(FieldList &list);
};

struct MusicStatisticsResponse {
    std::vector<::MusicStatistics> MusicStatistics;

    void Fields(FieldList &list);
};

// All tunes for cities, and which of them the player owns.
class MusicManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, news, 0) // new tunes that the player hasn't tried yet

public:
    static inline Ref<MusicManager> instance;
    using SceneObject::SceneObject;

    std::vector<MusicCategory> musicCategories;
    std::vector<Music> musics;
    std::vector<int> newMusicIDs;

    void Init();
    bool CanRemoveThisMusicFromNewMusicsList(int id); // returns whether it was new
    void SetMusicsStatistics(const std::vector<MusicStatistics> &counts);
    void BuyMusicByID(int id); // after the payment, or as a gift
    static bool IsOwned(int id);

protected:
    void Created() override { instance = this; }

private:
    void GetConfigs();
    void InitNewMusicsList();
    void MarkCategories();
};

class MusicUtil {
public:
    static const MusicCategory *GetMusicCategoryByID(const QString &id);
    static Music *GetMusicByID(int id);
    static std::vector<Music> GetCategoryAllMusics(const QString &id);
};

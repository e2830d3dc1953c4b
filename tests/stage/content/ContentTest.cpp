#include "ServerTest.h"

#include "platform/services/Bundles.h"
#include "platform/services/Files.h"
#include "platform/ui/Picture.h"
#include "shell/boot/Startup.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "shop/stickers/StickerHelper.h"
#include "stage/content/AssetBundleManager.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

// Files that the server offers in addition to its responses.
class ContentTest : public ServerTest {
protected:
    // Starts the game, and returns how many bundles it has downloaded.
    int Start()
    {
        server.TakeRequested();
        Scenes::Load(u"BootScene"_s);
        Step();
        EXPECT_TRUE(
            WaitUntil([] { return UIManager::instance && UIManager::instance->mainMenu->ActiveInScene(); }));
        Step(3);
        return int(server.TakeRequested().count(u"contentBundle"_s));
    }

    static size_t Portraits() { return AssetBundleManager::assetBundlePack.avatars.size(); }
};

TEST_F(ContentTest, IsDownloadedOnceAtTheFirstStart)
{
    EXPECT_EQ(Start(), 5);
    EXPECT_EQ(Portraits(), 6u);
    EXPECT_TRUE(Sprite::Exists(u"avatars/100"_s));
    EXPECT_TRUE(Files::Exists(u"DLC/portraits.asset"_s));
    EXPECT_EQ(Preferences::Text(u"splash_dlc"_s), u"season"_s);

    EXPECT_EQ(Start(), 0);
    EXPECT_EQ(Portraits(), 6u);
    Scenes::Load(u"BootScene"_s);
    Step();
    EXPECT_EQ(Startup::instance->splash.value(), u"season/splash"_s);
}

TEST_F(ContentTest, MapsUseDownloadedPictures)
{
    AssetBundleManager::assetBundlePack.mapIconHotSprites = { { u"from_afar"_s, u"tokens/cup"_s } };
    AssetBundleManager::assetBundlePack.mapParticles = { { u"from_afar"_s, u"particles/heart"_s } };
    Load<UIManager>(u"MainGame"_s);
    Step(3);
    EXPECT_EQ(AssetBundleManager::hotIcons.Find(u"from_afar"_s).Name(), u"tokens/cup"_s);
    EXPECT_EQ(AssetBundleManager::mapParticles.Find(u"from_afar"_s).Name(), u"particles/heart"_s);
    EXPECT_EQ(AssetBundleManager::mapParticles.Find(u"unknown"_s).Name(), u"particles/spark"_s);
    AssetBundleManager::assetBundlePack.Reset();
}

TEST_F(ContentTest, CardsCanHaveTheirOwnSuits)
{
    Start();
    Preferences::SetInt(u"selectedfrontcardid"_s, 2);
    GameManager::instance->StartNewGAme(0);
    Step(200);
    const auto view = HokmGameManger::Instance->hokmUIHelper;
    view->ShowHokm(KhalType::Pik);
    EXPECT_EQ(view->headerChosenKhal->Source(), "suits/night/1");
    EXPECT_TRUE(Sprite::Exists(u"suits/night/1"_s));
    view->ShowHokm(KhalType::Saras);
    EXPECT_EQ(view->headerChosenKhal->Source(), "suits/saras");
}

TEST_F(ContentTest, DamagedAndMissingBundlesAreDownloadedAgain)
{
    server.RespondWith(u"contentBundle"_s, 503);
    EXPECT_EQ(Start(), 5);
    EXPECT_EQ(Portraits(), 0u);
    EXPECT_EQ(Start(), 1);
    EXPECT_EQ(Portraits(), 6u);

    const QByteArray whole = *Files::Read(u"DLC/portraits.asset"_s);
    Files::Write(u"DLC/portraits.asset"_s, whole.first(whole.size() / 2));
    EXPECT_EQ(Start(), 0);
    EXPECT_EQ(Portraits(), 0u);
    EXPECT_FALSE(Files::Exists(u"DLC/portraits.asset"_s));
    EXPECT_EQ(Start(), 1);
    TakeLog();
}

TEST_F(ContentTest, APathInABundlesNameIsRefused)
{
    Json steps = Json::array();
    for (const char *name : { "", ".", "..", "../out", "a/b", "a\\b" })
        steps.push_back(
            { { "name", name },
              { "win_conditions", { { { "item", "android_url" }, { "item_count", "bundles/cups" } } } } });
    const Json data = { { { "name", "asset_bundles" }, { "steps", steps } } };
    const Json config = {
        { "version", "1.0.0" }, { "active", true }, { "data", "{}" }, { "game_data", data.dump() }
    };
    server.RespondWith(u"getConfig"_s, 200,
                       QByteArray::fromStdString(Json{ { "data", config.dump() } }.dump()));
    EXPECT_EQ(Start(), 0);
    EXPECT_EQ(Files::In(u"DLC"_s), QStringList());
    TakeLog();
}

TEST_F(ContentTest, AnInvalidBundleIsRefused)
{
    EXPECT_THROW(Bundles::Open("oh"), std::runtime_error);
    EXPECT_THROW(Bundles::Open({}), std::runtime_error);
}

TEST_F(ContentTest, LaterPacksOverrideEarlierOnes)
{
    AssetBundlePack pack;
    pack.Merge({ .avatars = { { .avatarId = 7, .avatarPrice = 1 }, { .avatarId = 8 } },
                 .mainGameMusic = u"spring"_s });
    pack.Merge({ .avatars = { { .avatarId = 9 },
                              { .avatarId = 7, .avatarPrice = 2 },
                              { .avatarId = 7, .avatarPrice = 3 } } });
    std::string ids;
    for (const auto &avatar : pack.avatars)
        ids += std::to_string(avatar.avatarId) + ' ';
    EXPECT_EQ(ids, "7 8 9 ");
    EXPECT_EQ(pack.avatars[0].avatarPrice, 3);
    EXPECT_EQ(pack.mainGameMusic, u"spring"_s);
}

TEST_F(ContentTest, AStickerPackIsDownloadedWhenNeededOrDamaged)
{
    Start();
    const auto stickers = StickerHelper::Instance;
    EXPECT_EQ(stickers->GetSticker(10, 1).sprite, AssetBundleManager::missingStickerIcon.Name());
    EXPECT_TRUE(WaitUntil([&] { return stickers->IsStickerPackLoaded(10); }));
    EXPECT_EQ(stickers->GetSticker(10, 1).sprite, u"stickers/taraneh_love"_s);

    const QByteArray whole = *Files::Read(u"StickerDLC/10.asset"_s);
    Files::Write(u"StickerDLC/10.asset"_s, whole.first(100));
    Start();
    StickerHelper::Instance->QueueDownloadStickerPack(10);
    EXPECT_TRUE(WaitUntil([] { return !StickerHelper::Instance->IsStickerPackDownloaded(10); }));
    StickerHelper::Instance->QueueDownloadStickerPack(10);
    EXPECT_TRUE(WaitUntil([] { return StickerHelper::Instance->IsStickerPackLoaded(10); }));
    TakeLog();
}

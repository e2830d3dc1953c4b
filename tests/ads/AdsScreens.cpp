#include "Screens.h"

#include "ScriptedNetwork.h"
#include "ads/AdsManager.h"
#include "ads/HouseAds.h"
#include "ads/NativeBanner.h"
#include "ads/VideoAddHelper.h"
#include "core/config/AppData.h"
#include "look/TextLabel.h"
#include "offline/cities/Cities.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "platform/Scenes.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Button.h"
#include "platform/ui/Picture.h"
#include "shell/main/UIManager.h"
#include "shop/ShopPanel.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

namespace {

void Begin()
{
    Preferences::SetInt(u"level"_s, 4);
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    AdsManager::Instance->available = true;
}

}

SCREEN(AdvertOfTheHouse)
{
    Begin();
    HouseAds::Instance->Show(AdNetwork::Rewarded, { .shown = [] {}, .rewarded = [] {}, .closed = [] {} });
    TestProgram::Step(40);
}

SCREEN(AdvertBetweenGames)
{
    Begin();
    HouseAds::Instance->shown = 2; // its first picture follows
    HouseAds::Instance->Show(AdNetwork::Interstitial, { .shown = [] {}, .closed = [] {} });
    TestProgram::Step(40);
}

SCREEN(AdvertForAWonGame)
{
    Begin();
    UIManager::instance->OpenPanel(UIManager::instance->table);
    UIManager::instance->WinGame(120, 50, 1, 40, false, false, false, 0);
    TestProgram::Step(60);
}

SCREEN(AdvertForTheWheel)
{
    Begin();
    VideoAddHelper::Instance->ShowPopupAds(GiftType::SmallGold, false, nullptr);
    TestProgram::Step(40);
}

SCREEN(AdvertForTheFee)
{
    Begin();
    Preferences::SetInt(u"level"_s, 8);
    const auto map = Cities::instance->offlineGameModeInfo.at(2);
    map->adCount = 3;
    map->pay = 500;
    const auto videos = VideoAddHelper::Instance;
    videos->lastGame = { map->pay, true, map->adCount, map->xpRewardMultiplier, 0 };
    videos->CheckCanShowRefundAdOrDoubleXpAd(false, true);
    TestProgram::Step(40);
}

SCREEN(AdvertInTheShop)
{
    Begin();
    ShopPanel::instance->Open();
    TestProgram::Step(40);
}

SCREEN(AdvertOfFriends)
{
    Begin();
    VexaAds::Reset();
    AppData::Load(uR"({"house_ads":1})"_s);
    AdsManager::Instance->mediationConfigs = {
        { .providerType = AdProviderType::Adivery, .timeout = 9, .isEnabled = true }
    };
    AdsManager::Instance->Init();
    TestProgram::Step(60);
    VideoAddHelper::Instance->OpenSpecialOfferAdsPanel();
    TestProgram::Step(60);
    ScriptedNetwork::Close();
}

// Two of the places where ads of other companies appear.
SCREEN(AdvertAmongTheCities)
{
    Begin();
    ScriptedNetwork::Close();
    UIManager::instance->OpenPanel(UIManager::instance->gameMode);
    TestProgram::Step(40);
    for (const auto &row : Scenes::Stage().FindAll<NativeBanner>()) {
        if (row->index == NativeBanner::SelectGame) {
            row->SetActive(true);
            AdUtil::SetText(row->adsTitle.OrNull(), u"چای کوهستان"_s);
            AdUtil::SetText(row->adsDescription.OrNull(), u"Fresh from Lahijan"_s);
            AdUtil::SetButtonText(row->btn.OrNull(), u"بخر"_s);
        }
    }
    TestProgram::Step(10);
}

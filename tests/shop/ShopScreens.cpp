#include "Screens.h"

#include "ads/AdsManager.h"
#include "core/config/AppData.h"
#include "events/tournaments/TournamentManager.h"
#include "platform/Clock.h"
#include "platform/Scenes.h"
#include "platform/services/Preferences.h"
#include "shell/main/UIManager.h"
#include "shop/GiftManager.h"
#include "shop/ShopManager.h"
#include "shop/ShopPanel.h"
#include "shop/VipManager.h"
#include "shop/clothes/ClothesShop.h"
#include "shop/gift/GiftCard.h"
#include "shop/offers/DailyOffer.h"
#include "shop/offers/SpecialOffer.h"
#include "stage/LazyScreen.h"

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;

namespace {

void Load()
{
    Preferences::SetInt(u"level"_s, 23);
    Scenes::Load("MainGame");
    TestProgram::Step(60);
}

void Open(int tab)
{
    Load();
    ShopPanel::instance->tab = tab;
    ShopPanel::instance->Open();
    TestProgram::Step(40);
}

void OpenOffer(const char *id)
{
    auto shop = nlohmann::json::parse(AppData::Text("shop").toStdString());
    for (auto &each : shop["items"])
        each["offer"] = each["id"] == id;
    for (auto &thing : shop["items"][0]["data"]) {
        if (thing["item"] == "sticker_pack")
            thing["item_count"] = 2; // already downloaded
    }
    AppData::Load(QString::fromStdString(nlohmann::json{ { "shop", shop } }.dump()));
    SpecialOffer::instance->Init();
    SpecialOffer::instance->OpenSpecialOffer();
    TestProgram::Step(200);
}
}

SCREEN(Shop)
{
    Open(0);
}

// One portrait is bought and in use, one border is sold out and one is in use.
SCREEN(ShopClothes)
{
    Open(1);
    const auto shop = ShopManager::instance;
    shop->Give(ShopItemType::Avatar, ClothesShop::Today(ShopItemType::Avatar).at(1));
    shop->borderInfos.at(4).itemCount = 0;
    shop->SelectRewardedBorder(1);
    TestProgram::Step(20);
}

// Purchases earn points while a tournament is running.
SCREEN(ShopInTournament)
{
    Open(0);
    TournamentManager::instance->tournamentState = TournamentState::Running;
    emit ShopManager::instance->TournamentChanged();
    TestProgram::Step(20);
}

SCREEN(ShopVip)
{
    Open(2);
}

// VIP+ replaces VIP, and all videos that give coins have been watched.
SCREEN(ShopVipPlus)
{
    Open(2);
    Preferences::SetInt(u"VIP"_s, 1);
    VipManager::creditTime = 12;
    VipManager::SetVipUI();
    TestProgram::Step(20);
}

SCREEN(ShopVipInfo)
{
    Open(2);
    ShopPanel::instance->LookAtVip(true);
    TestProgram::Step(30);
}

SCREEN(ShopFreeCoins)
{
    Load();
    AdsManager::Instance->available = true;
    ShopManager::instance->FreeCoinEndTimer = Clock::Now().addSecs(5 * 60 * 60);
    ShopPanel::instance->CheckFreeCoinTime();
    ShopPanel::instance->Open();
    TestProgram::Step(40);
}

SCREEN(HomeWaitsForFreeCoins)
{
    Load();
    ShopManager::instance->FreeCoinEndTimer = Clock::Now().addSecs(23 * 60 * 60);
    ShopPanel::instance->CheckFreeCoinTime();
    TestProgram::Step(40);
}

SCREEN(ShopBorder)
{
    Open(1);
    ShopPanel::instance->LookAtBorder(5);
    TestProgram::Step(30);
}

SCREEN(ShopNotEnough)
{
    Open(1);
    UIManager::instance->OpenPopup(UIManager::instance->notEnoughTickets);
    TestProgram::Step(30);
}

SCREEN(ShopDailyOffer)
{
    Load();
    if (!DailyOffer::instance->offerPanel->ActiveSelf())
        UIManager::instance->OpenPopup(DailyOffer::instance->offerPanel);
    TestProgram::Step(40);
}

SCREEN(ShopOffer)
{
    Load();
    TestProgram::Step(60);
    TournamentManager::instance->tournamentState = TournamentState::Running; // the offer has points
    SpecialOffer::instance->OpenSpecialOffer();
    SpecialOffer::instance->chosen = 0;
    TestProgram::Step(90);
}

// One offer with stickers and one with two card backs.
SCREEN(ShopOfferStickers)
{
    Load();
    OpenOffer("vexaoffer");
}

SCREEN(ShopOfferBacks)
{
    Load();
    OpenOffer("vexaoffer5");
}

SCREEN(ShopOfferBorder)
{
    Load();
    OpenOffer("vexaoffer3");
}

SCREEN(GiftCode)
{
    Load();
    UIManager::instance->OpenPopup(GiftManager::Instance->codePanel);
    TestProgram::Step(40);
}

SCREEN(GiftCard)
{
    Load();
    GiftCard::Instance->lastCode = u"NOWROZ2GOL"_s;
    GiftCard::Instance->OpenGiftCardPanel();
    TestProgram::Step(40);
}

SCREEN(GiftCardCode)
{
    Load();
    GiftCard::Instance->lastCode = u"NOWROZ2GOL"_s;
    UIManager::instance->OpenPopup(GiftCard::Instance->codePanel);
    TestProgram::Step(40);
}

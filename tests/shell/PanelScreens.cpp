#include "Screens.h"

#include "core/records/RewardRecords.h"
#include "core/text/LanguageManager.h"
#include "guide/rules/GameRulesManager.h"
#include "look/Phrase.h"
#include "online/play/table/OnlineUIHelper.h"
#include "platform/Scenes.h"
#include "platform/services/Preferences.h"
#include "shell/boot/Startup.h"
#include "shell/main/UIManager.h"
#include "shop/gift/GiftPanelUIHelper.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"
#include "stage/popup/UIPopup.h"

using namespace Qt::StringLiterals;

namespace {

void Open()
{
    Scenes::Load("MainGame");
    TestProgram::Step(60);
}

void Give(const std::vector<GiftPanelReward> &rewards)
{
    Open();
    GiftPanelUIHelper::instance->Init(rewards, { u"Your rewards"_s, u"جایزه‌های تو"_s });
    TestProgram::Step(180);
}

}

SCREEN(Rules)
{
    Open();
    GameRulesManager::instance->ShowRules();
    TestProgram::Step(30);
}

SCREEN(Gift)
{
    using enum GiftRewardType;
    Give({ { coin, u"5000"_s }, { ticket, u"20"_s } });
}

SCREEN(ManyGifts)
{
    using enum GiftRewardType;
    Give({ { coin, u"5000"_s },
           { ticket, u"20"_s },
           { xp, u"150"_s },
           { vip, u"7"_s },
           { lucky, u"3"_s },
           { green_verification, u"30"_s },
           { border, u"2"_s },
           { avatar, u"12"_s },
           { double_avatar, u"12-40"_s },
           { back_card, u"1"_s },
           { front_card, u"1"_s },
           { sticker_pack, u"2"_s },
           { profile_visitor, u"7"_s },
           { souvenir, u"1"_s } });
}

SCREEN(WonWithVip)
{
    Open();
    Preferences::SetInt(u"VIP"_s, 1);
    UIManager::instance->WinGame(500, 250, 12, 40, false, false, false, 0);
    Preferences::Remove(u"VIP"_s);
    TestProgram::Step(60);
}

SCREEN(Question)
{
    Open();
    PopupManager::instance->CreatePopup(
        { u"Do you want to move your account to this device?"_s,
          u"حسابت را به این دستگاه منتقل می‌کنی؟"_s },
        PopupManager::Question, nullptr);
    TestProgram::Step(30);
}

SCREEN(Message)
{
    Open();
    PopupManager::instance->CreatePopup({ u"A new city has opened. Good luck!"_s,
                                          u"شهر تازه‌ای باز شد. موفق باشی!"_s },
                                        PopupManager::Msg, nullptr);
    TestProgram::Step(30);
}

SCREEN(Loading)
{
    Open();
    LoadingPanelHelper::instance->OpenLoadingPage({ u"Connecting ..."_s, u"در حال ارتباط ..."_s });
    TestProgram::Step(30);
}

SCREEN(Notice)
{
    Open();
    OnlineUIHelper::Instance->ShowPopupUI(Phrase::WentWrong);
    TestProgram::Step(40);
}

SCREEN(BootUpdate)
{
    Scenes::Load("BootScene");
    TestProgram::Step(3);
    Startup::instance->popup->Show(
        LanguageManager::Choose(
            u"\n\n\nThis version is not available!\nPlease update the game."_s,
            u"\n\n\nاین نسخه در دسترس نیست!\nبازی را به‌روز کن."_s),
        UIPopup::Ballon, nullptr, false, LanguageManager::Choose(u"Download"_s, u"دریافت"_s),
        LanguageManager::Choose(u"Update"_s, u"به‌روزرسانی"_s));
    TestProgram::Step(20);
}

SCREEN(BootQuestion)
{
    Scenes::Load("BootScene");
    TestProgram::Step(3);
    Startup::instance->popup->Show(
        LanguageManager::Choose(
            u"A better version is there: new cities, new cards, and faster."_s,
            u"نسخه بهتری آماده است: شهرهای تازه، کارت‌های تازه و سرعت بیشتر."_s),
        UIPopup::Question, nullptr, true);
    TestProgram::Step(20);
}
